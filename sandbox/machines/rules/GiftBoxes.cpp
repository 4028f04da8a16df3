/*
 * A triggering spin defers its wins and draws a first offer, and each later request in the bonus
 * scene either takes the current offer or draws another. The notes keep the offers in order, with
 * the current one last, and the boxes of that one alone. Report runs after either path, so it
 * shows the state that the answer left behind.
 */
#include "sandbox/machines/rules/GiftBoxes.h"

#include "sandbox/house/Call.h"

namespace Pelzo::Sandbox {

namespace {

const Location GiftBoxScene{"GiftBoxBonus", "GiftBox"};
constexpr int BoxesInAnOffer = 3;

Json AsTexts(const std::vector<int>& values) {
  Json texts;
  for (const int value : values) texts.push_back(std::to_string(value));
  return texts;
}

// The first offer is no replay, so three offers mean two replays. There must be one offer at
// least.
int ReplaysUsed(const Json& notes) { return static_cast<int>(notes.at("offers").size()) - 1; }

int CurrentOffer(const Json& notes) { return notes.at("offers").back(); }

}  // namespace

GiftBoxes::GiftBoxes(const Entry& entry)
    : trigger(entry.at("trigger")),
      boxes(entry.at("boxes").get<std::vector<int>>()),
      multipliers(entry.value("multipliers", std::vector<int>())),
      multiplyOneIn(entry.value("multiplyOneIn", 5)),
      replays(entry.at("replays")),
      advice(entry.at("advice").get<std::vector<int>>()) {}

void GiftBoxes::Describe(Json& machineInfo) const {
  Json& bonus = machineInfo[GiftBoxScene.scene];
  bonus["MaxReplays"] = replays;
  bonus["GiftBoxes"]["PickList"] = AsTexts(boxes);
  if (!multipliers.empty()) bonus["GiftBoxes"]["MultiplierList"] = AsTexts(multipliers);
}

void GiftBoxes::Play(Spin& spin) const {
  const bool triggered = spin.paid && trigger.Fire(spin, "GiftBox");
  if (!triggered && spin.location != GiftBoxScene) return;
  Json& notes = spin.round.notes["GiftBox"];
  if (triggered) {
    spin.Trigger("GiftBox", GiftBoxScene);
    spin.DeferWins();
    // The result is kept because the replies to later requests show it again as the machine's
    // state.
    notes["trigger"] = spin.Result();
    DrawOffer(spin, notes);
  } else {
    spin.reply["NextLocation"]["MachineState"] = notes["trigger"];
    Answer(spin, notes);
  }
  Report(spin, notes);
}

void GiftBoxes::Answer(Spin& spin, Json& notes) const {
  const std::string pick = spin.Pick();
  // Once the replays are spent, "TryAgain" falls through to the refusal below, and the offer
  // stands.
  if (pick == "TryAgain" && ReplaysUsed(notes) < replays) return DrawOffer(spin, notes);
  if (pick != "TakeOffer") throw Refused("An offer can be taken, or tried again while replays are left.");
  // Offers are kept in total bets and become coins here: an offer of 16 at a total bet of 50 pays
  // 800.
  spin.prize += CurrentOffer(notes) * spin.round.bet.total;
  spin.round.at = {};
}

void GiftBoxes::DrawOffer(Spin& spin, Json& notes) const {
  // Shuffling and cutting takes three different entries of the list, so a value comes up twice
  // only if it is listed twice. A list shorter than three would be filled up with zeros.
  std::vector<int> won = spin.chance.Shuffled(boxes);
  won.resize(BoxesInAnOffer);
  int offer = 0;
  for (const int value : won) offer += value;
  notes["wins"] = AsTexts(won);
  if (!multipliers.empty() && spin.chance.OneIn(multiplyOneIn)) {
    const int multiplier = spin.chance.OneOf(multipliers);
    offer *= multiplier;
    // The multiplier is shown as one more box, and so counts as a pick won in the report. Boxes 3,
    // 5 and 8 with a 2 make an offer of 32 and the texts "3", "5", "8" and "2X".
    notes["wins"].push_back(std::to_string(multiplier) + "X");
    spin.marks.insert("Multiplier");
  }
  notes["offers"].push_back(offer);
}

void GiftBoxes::Report(Spin& spin, const Json& notes) const {
  spin.reply["SpinResult"]["GiftBoxParameters"] = {{"Wins", notes["wins"]},
                                                   {"NumPicksWon", notes["wins"].size()},
                                                   {"OfferHistory", notes["offers"]},
                                                   {"BetMultiplier", spin.round.bet.total},
                                                   {"CurrentOffer", CurrentOffer(notes) * spin.round.bet.total},
                                                   {"BonusComplete", spin.round.at != GiftBoxScene},
                                                   {"ReplaysUsed", ReplaysUsed(notes)},
                                                   {"TotalBaseGameWin", spin.round.deferred}};
}

void GiftBoxes::Choose(const Round& round, Chance&, Json& choice) const {
  if (round.at != GiftBoxScene) return;
  const Json& notes = round.notes.at("GiftBox");
  const int turn = ReplaysUsed(notes);
  // With 2 replays and the advice 15 and 12, an offer of 13 is swapped on the first turn and taken
  // on the second, and the third takes whatever comes. The advice is not read on that last turn,
  // so it needs one number for each replay.
  const bool takes = turn >= replays || CurrentOffer(notes) >= advice.at(turn);
  choice["ClientResponse"]["pick"] = takes ? "TakeOffer" : "TryAgain";
}

}  // namespace Pelzo::Sandbox
