#pragma once

#include "bonuses/shared/PendingChoice.h"
#include "engine/flow/data/IDataForwarder.h"

namespace Pelzo::Games {

/// What the server says of the gift boxes. Within a bonus, a value stays until a message brings another.
struct GiftBoxData {
  /// The current offer, as a multiple of the bet.
  std::int64_t TotalOfWins() const { return OfferHistory.empty() ? 0 : OfferHistory.back(); }
  int ReplaysRemaining() const { return MaxReplays - ReplaysUsed; }
  bool GameHasMultipliers() const { return MultiplierList && !MultiplierList->empty(); }
  bool WinHasMultipliers() const;

  // From the machine's info: the values on the boxes, in their order.
  std::optional<std::vector<std::string>> PickList;
  std::optional<std::vector<std::string>> MultiplierList;
  int MaxReplays = 0;

  /// The texts of the boxes that were won. That of a multiplier ends in "X".
  std::optional<std::vector<std::string>> Wins;
  int NumPicksWon = 0;
  /// Multiples of the bet, oldest first.
  std::vector<int> OfferHistory;
  /// The bet that an offer multiplies.
  std::int64_t BetMultiplier = 0;
  /// In coins.
  std::int64_t CurrentOffer = 0;
  /// Of the spin that started the bonus.
  std::int64_t TotalBaseGameWin = 0;
  bool BonusComplete = false;
  int ReplaysUsed = 0;
};

/// Reads the "data" of the machine's info and spins, and sends the player's answer to an offer.
class GiftBoxDataForwarder : public Component, public IDataForwarder {
 public:
  static void Describe(Description<GiftBoxDataForwarder>& d);
  GiftBoxDataForwarder();

  Event<> MachineInfoReceivedEvent;
  Event<> GiftBoxParametersReceivedEvent;
  /// The data says whether the bonus is complete, whatever else the reply lacked.
  Event<> ChoiceAnsweredEvent;
  /// The offer still stands.
  Event<> ChoiceRefusedEvent;

  const GiftBoxData& Data() const { return data; }
  bool DataReceived() const { return data.Wins.has_value(); }

  void ForwardData(const INetworkData& node) override;

  /// With "TakeOffer" or "TryAgain".
  void RequestNewData(std::string_view pick) { choice.SendPick(pick); }

 private:
  void ExtractMachineInfo(const INetworkData& bonus);
  void ExtractGiftBoxParameters(const INetworkData& spinResult);
  void FireDataReceived() { MachineInfoReceivedEvent(); }
  void FireGiftBoxParametersReceived() { GiftBoxParametersReceivedEvent(); }
  void ChoiceAnsweredHandler(const SpinReply& spin);

  GiftBoxData data;
  PendingChoice choice;
};

}  // namespace Pelzo::Games
