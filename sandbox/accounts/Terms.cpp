#include "sandbox/accounts/Terms.h"

namespace Pelzo::Sandbox {

Terms::Terms(House& house) : house(house) {
  house.commands.Add({{"account/accept/gdrp", {.play = {this, &Terms::Accept}}}});
  if (house.rules.contains("terms")) house.LoggedIn += {this, &Terms::AskUnlessAccepted};
}

void Terms::AskUnlessAccepted(Call& call) {
  const Json& terms = house.rules.at("terms");
  if (TextAt(house.memory.Recall(call.player, "terms"), "accepted") == TextAt(terms, "id")) return;
  house.events.Push(call, {{"command", "GDRP"}, {"data", terms}});
}

void Terms::Accept(Call& call) { house.memory.Keep(call.player, "terms", {{"accepted", call.Text("id")}}); }

}  // namespace Pelzo::Sandbox
