#include "sandbox/house/Bulletin.h"

namespace Pelzo::Sandbox {

Bulletin::Bulletin(House& house, std::string command, Handler<Json&> compose)
    : house(house), command(std::move(command)), compose(std::move(compose)) {
  house.Authenticated += {this, &Bulletin::PushAnyway};
  house.Ticked += {this, &Bulletin::PushIfChanged};
}

void Bulletin::PushIfChanged(Call& call) {
  Json data;
  compose(call, data);
  if (data.is_null() || data == house.memory.Recall(call.player, topic)) return;
  house.memory.Keep(call.player, topic, data);
  call.Push({{"type", "UPDATE"}, {"command", command}, {"data", data}});
}

void Bulletin::PushAnyway(Call& call) {
  house.memory.Keep(call.player, topic, nullptr);
  PushIfChanged(call);
}

}  // namespace Pelzo::Sandbox
