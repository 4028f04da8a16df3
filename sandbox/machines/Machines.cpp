#include "sandbox/machines/Machines.h"

namespace Pelzo::Sandbox {

Machines::Machines(House& house) : house(house) {
  house.commands.Add({
      {"machine/info", {}},
      {"machine/exit", {}},
      {"machine/powerHitData/set", {}},
      {"machine/spin", {.play = {this, &Machines::Spin}, .sample = "replies/spin", .playedOnce = true}},
      {"machine/spin/cheat", {.play = {this, &Machines::Spin}, .sample = "replies/spin", .playedOnce = true}},
  });
}

void Machines::Spin(Call& call) {
  // A free game's spin and a bonus pick carry no bet.
  if (call.params.contains("BetInformation")) {
    const std::int64_t wager = call.Count("BetInformation.CreditsPerLine") * call.Count("BetInformation.LinesPlayed");
    house.players.AddCoins(call.player, -wager);
  }
  call.data["player"] = house.players.CurrentRecord(call.player);
}

}  // namespace Pelzo::Sandbox
