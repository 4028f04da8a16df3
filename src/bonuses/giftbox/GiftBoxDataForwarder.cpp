/*
 * Turns network messages into the GiftBoxData that the other gift-box components read, and tells
 * them by events when it has changed. A message is searched first for the machine's info and then
 * for the parameters of a spin, and both update the same data object in place. Answers to the
 * player's choice come through PendingChoice and are passed on as answered or refused.
 */
#include "bonuses/giftbox/GiftBoxDataForwarder.h"

namespace Pelzo::Games {

namespace {

// A value that cannot be read exactly as the field's type leaves the field as it was.
template <class T>
void ReadExactly(const INetworkData& node, T& field) {
  field = Exactly<T>(node).value_or(field);
}

}  // namespace

PELZO_REGISTER(GiftBoxDataForwarder);

bool GiftBoxData::WinHasMultipliers() const {
  return Wins && std::ranges::any_of(*Wins, [](const std::string& win) { return win.find_first_of("Xx") != win.npos; });
}

void GiftBoxDataForwarder::Describe(Description<GiftBoxDataForwarder>& d) {
  d.Operation("FireDataReceived", &GiftBoxDataForwarder::FireDataReceived)
      .Operation("FireGiftBoxParametersReceived", &GiftBoxDataForwarder::FireGiftBoxParametersReceived);
}

GiftBoxDataForwarder::GiftBoxDataForwarder() {
  choice.AnsweredEvent += {this, &GiftBoxDataForwarder::ChoiceAnsweredHandler};
  choice.RefusedEvent += {this, [this] { ChoiceRefusedEvent(); }};
}

void GiftBoxDataForwarder::ForwardData(const INetworkData& node) {
  ExtractMachineInfo(node.At("machineInfo.GiftBoxBonus"));
  // The spin result is looked for at the top, then under the last spin. If neither is there, the
  // node itself is taken as the result.
  const INetworkData result = node["SpinResult"] ? node["SpinResult"] : node.At("lastSpin.SpinResult");
  ExtractGiftBoxParameters(result ? result : node);
}

void GiftBoxDataForwarder::ExtractMachineInfo(const INetworkData& bonus) {
  ReadExactly(bonus["MaxReplays"], data.MaxReplays);
  const INetworkData boxes = bonus["GiftBoxes"];
  boxes.Read("PickList", data.PickList);
  boxes.Read("MultiplierList", data.MultiplierList);
  // The values are announced once a pick list is known and the multiplier list is either absent or
  // filled. An empty multiplier list holds the event back.
  if (boxes && data.PickList && (!data.MultiplierList || data.GameHasMultipliers())) FireDataReceived();
}

void GiftBoxDataForwarder::ExtractGiftBoxParameters(const INetworkData& spinResult) {
  const INetworkData parameters = spinResult["GiftBoxParameters"];
  if (!parameters) return;
  // The next bonus may begin without the values that are zero, so those of the last one must not stand in for them. No
  // other value ever is, and one that is missing has not changed.
  if (std::exchange(data.BonusComplete, false)) data.TotalBaseGameWin = data.ReplaysUsed = 0;
  parameters.Read("Wins", data.Wins);
  ReadExactly(parameters["NumPicksWon"], data.NumPicksWon);
  ReadExactly(parameters["OfferHistory"], data.OfferHistory);
  ReadExactly(parameters["BetMultiplier"], data.BetMultiplier);
  ReadExactly(parameters["CurrentOffer"], data.CurrentOffer);
  ReadExactly(parameters["TotalBaseGameWin"], data.TotalBaseGameWin);
  ReadExactly(parameters["BonusComplete"], data.BonusComplete);
  ReadExactly(parameters["ReplaysUsed"], data.ReplaysUsed);
  if (data.Wins) FireGiftBoxParametersReceived();
}

void GiftBoxDataForwarder::ChoiceAnsweredHandler(const SpinReply& spin) {
  // A reply that does not say whether the bonus goes on leaves BonusComplete unchanged. It is set
  // before the event, because the offer screen's handler reads it to choose between the summary
  // and another round.
  if (const auto goesOn = spin.GoesOn()) data.BonusComplete = !*goesOn;
  ChoiceAnsweredEvent();
}

}  // namespace Pelzo::Games
