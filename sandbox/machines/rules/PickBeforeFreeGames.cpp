/*
 * The trigger leads to the pick scene, and the answer there deals the prizes, shows them all and
 * hands the picked one to the free games as their head start.
 */
#include "sandbox/machines/rules/PickBeforeFreeGames.h"

#include "sandbox/house/Call.h"
#include "sandbox/machines/rules/FreeGames.h"

namespace Pelzo::Sandbox {

PickBeforeFreeGames::PickBeforeFreeGames(const Entry& entry)
    : trigger(entry.at("trigger")),
      games(entry.at("games")),
      picks(entry.at("picks")),
      prizes(entry.at("prizes").get<std::vector<int>>()) {}

void PickBeforeFreeGames::Describe(Json& machineInfo) const { machineInfo[Home.scene]["PickValues"] = picks; }

void PickBeforeFreeGames::Play(Spin& spin) const {
  if (spin.location == Home) return Answer(spin);
  if (!spin.paid || !trigger.Fire(spin, "FreeGames")) return;
  spin.Trigger("FreeGames", Home);
  spin.DeferWins();
}

void PickBeforeFreeGames::Choose(const Round& round, Chance& chance, Json& choice) const {
  if (round.at == Home) choice["ClientResponse"]["pick"] = chance.OneOf(picks);
}

void PickBeforeFreeGames::Answer(Spin& spin) const {
  const auto picked = std::ranges::find(picks, spin.Pick());
  if (picked == picks.end()) throw Refused("There is no such pick.");
  // The prizes are dealt anew once the pick is known to be valid. There must be at least as many
  // as picks, and spare ones stay out of the reply.
  const std::vector<int> dealt = spin.chance.Shuffled(prizes);
  std::vector<std::int64_t> hidden;
  for (std::size_t i = 0; i < picks.size(); ++i) hidden.push_back(dealt.at(i) * spin.LineBet());
  spin.reply["SpinResult"]["BonusPickParameters"]["AvailablePickWins"] = hidden;
  // The pick's place in the list finds its prize: a 60 behind it at a line bet of 2 starts the
  // games with 120 coins.
  FreeGames::Award(spin, games, hidden[picked - picks.begin()]);
}

}  // namespace Pelzo::Sandbox
