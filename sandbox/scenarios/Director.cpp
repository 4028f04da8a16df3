/*
 * Plays a scenario for each player. A new player gets its record and memory, and ticks then send
 * its pushes in the order of the list. The "scenario" topic in the player's memory holds the start
 * and how many were sent.
 */
#include "sandbox/scenarios/Director.h"

#include <cmath>

namespace Pelzo::Sandbox {

Director::Director(House& house) : house(house) {
  house.PlayerCreated += {this, &Director::SetUp};
  if (!house.scenario["pushes"].empty()) house.Ticked += {this, &Director::PushWhatIsDue};
}

void Director::Push(Call& call, const Json& push) {
  const std::string sample = TextAt(push, "sample");
  Json message = sample.empty() ? Json{{"data", Json::object()}} : house.Sample(sample);
  message.merge_patch(push.value("with", Json::object()));
  // Without a player there is no record to amend, so the message goes out as it is.
  if (call.player == Nobody) return call.Push(message);

  if (const Json& changes = At(message, "data.player"); changes.is_object()) {
    house.players.Amend(call.player, changes);
    message["data"]["player"] = house.players.CurrentRecord(call.player);
  }
  if (TextAt(message, "type") == "EVENT") return house.events.Push(call, message);
  call.Push(message);
}

void Director::SetUp(Call& call) {
  if (house.scenario["player"].is_object()) house.players.Amend(call.player, house.scenario["player"]);
  for (const auto& [topic, value] : house.scenario["memory"].items()) house.memory.Keep(call.player, topic, value);
  // Written last, so that the scenario's own memory cannot replace it.
  house.memory.Keep(call.player, "scenario", {{"start", house.clock()}, {"pushed", 0}});
}

void Director::PushWhatIsDue(Call& call) {
  const Json& pushes = house.scenario["pushes"];
  Json progress = house.memory.Recall(call.player, "scenario");
  // A player without this progress counts as having had all pushes.
  for (std::size_t next = progress.value("pushed", pushes.size()); next < pushes.size(); ++next) {
    const Json& push = pushes[next];
    // Stops at the first push that is not due, so a later entry with a smaller "after" waits
    // behind it.
    if (house.clock() - progress["start"].get<std::int64_t>() < std::llround(push.value("after", 0.0) * 1000)) return;
    Push(call, push);
    progress["pushed"] = next + 1;
    house.memory.Keep(call.player, "scenario", progress);
  }
}

}  // namespace Pelzo::Sandbox
