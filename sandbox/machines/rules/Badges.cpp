/*
 * A paid spin gets its badges on shuffled reels and one drawn level, and the result goes to the
 * client as the overlay reply. The marks and the win are settled on the plain codes, and the
 * dimming for the client comes after that.
 */
#include "sandbox/machines/rules/Badges.h"

#include "sandbox/machines/rules/Nudge.h"

namespace Pelzo::Sandbox {

namespace {

constexpr int NoBadge = 0, FullBadge = 1, HalfBadge = 2;
/// Added to either badge at a bet that cannot win.
constexpr int Dimmed = 2;

}  // namespace

Badges::Badges(const Entry& entry) : counts(entry.at("counts")), halfStopOneIn(entry.at("halfStopOneIn")) {
  for (const auto& [level, weight] : entry.at("levels").items()) {
    levels.push_back(level);
    weights.push_back(weight);
  }
}

void Badges::Play(Spin& spin) const {
  if (!spin.paid) return;
  std::vector<int> presence = Draw(spin);
  // The level is drawn even when no badge lands, as the reply names one in either case.
  const std::string& level = levels[spin.chance.Weighted(weights)];
  Judge(spin, presence, level);
  // This has to follow Judge, which compares with the undimmed codes. At a bet too low, 1 becomes
  // 3 and 2 becomes 4, while an empty reel stays 0.
  for (int& code : presence) code += code == NoBadge || spin.IsEligible() ? 0 : Dimmed;
  spin.reply["Progressives"]["Overlays"] = {{"Presence", presence}, {"Level", level}};
}

std::vector<int> Badges::Draw(Spin& spin) const {
  std::vector<int> presence(spin.reels->Count(), NoBadge);
  const int count = spin.chance.Weighted(counts);
  for (int i = 0; i < count; ++i) presence.at(i) = spin.chance.OneIn(halfStopOneIn) ? HalfBadge : FullBadge;
  return spin.chance.Shuffled(presence);
}

void Badges::Judge(Spin& spin, const std::vector<int>& presence, const std::string& level) {
  const auto beside = [&](int left, int right) {
    return !std::ranges::search(presence, std::array{left, right}).empty();
  };
  for (int reel = 0; reel < std::ssize(presence); ++reel) {
    if (presence[reel] == FullBadge && Nudge::HasMoved(spin, reel)) spin.marks.insert("NudgedBadge");
  }
  if (beside(FullBadge, HalfBadge) || beside(HalfBadge, FullBadge)) spin.marks.insert("HalfStop");
  if (std::ranges::count(presence, FullBadge) < 2) return;

  const bool pair = beside(FullBadge, FullBadge);
  spin.marks.insert(pair ? level : "Miss");
  // The mark is set before the bet is looked at, but the jackpot is taken only for a spin that can
  // win it.
  if (!pair || !spin.IsEligible()) return;
  spin.wins.push_back(
      {.kind = Win::Kind::Scatter, .name = level, .basePay = spin.TakeJackpot(level), .jackpot = level});
}

}  // namespace Pelzo::Sandbox
