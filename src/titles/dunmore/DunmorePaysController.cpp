/*
 * Fills a pay table with coins for the current bet. The forwarder keeps the pay of each hand and
 * passes the bet stops on to its base; the controller multiplies the two. New bet stops and a
 * changed bet index both lead to Refresh, which reads everything afresh, so they may come in
 * either order.
 */
#include "titles/dunmore/DunmorePaysController.h"

#include "engine/flow/data/DataForwarderUtility.h"
#include "integration/ICabinetManager.h"
#include "model/NumberAbbreviationUtility.h"

namespace Pelzo::Games {

PELZO_REGISTER(DunmorePaysForwarder);
PELZO_REGISTER(DunmorePaysController);

/// The bet stops come last, as they are what its listeners hear of.
void DunmorePaysForwarder::ForwardData(const INetworkData& machineInfo) {
  // Hands from an earlier message do not linger if the new one lacks them.
  pokerPayTable.clear();
  for (const INetworkData& hand : machineInfo["PokerPaysTable"]) {
    // A pay that does not read as an int is left out, and the labels of that hand then keep their
    // text.
    if (const auto pay = Exactly<int>(hand)) pokerPayTable[hand.Name()] = *pay;
  }
  BetStopsForwarder::ForwardData(machineInfo["BetStops"]);
}

void DunmorePaysController::Describe(Description<DunmorePaysController>& d) {
  d.Field("dunmorePays", &DunmorePaysController::dunmorePays)
      .Field("betAmountChiclets", &DunmorePaysController::betAmountChiclets)
      .Field("dunmorePaysForwarder", &DunmorePaysController::dunmorePaysForwarder, Required);
}

void DunmorePaysController::WakeStep() {
  dunmorePaysForwarder->BetStopsReceived += {this, [this](const auto&) { Refresh(); }};
  Instance<ICabinetManager>().BetIndexChangedEvent += {this, [this](int index, bool) {
                                                         betIndex = index;
                                                         Refresh();
                                                       }};
}

void DunmorePaysController::Refresh() const {
  const auto& betStops = dunmorePaysForwarder->BetMultipliers();
  // The index may come before the stops, or lie beyond a shorter new list. The labels then stay as
  // they are until a later call finds a stop.
  if (betIndex < 0 || betIndex >= std::ssize(betStops)) return;
  const std::int64_t betPerLine = betStops[betIndex];
  Write(betAmountChiclets, Casino::NumberAbbreviationUtility::GetAbbreviatedNumber(
                               betPerLine, {.minimumDigitThreshold = 3, .shortenedIdentifier = true}));

  const auto& table = dunmorePaysForwarder->PokerPayTable();
  for (const auto& [hand, labels] : dunmorePays) {
    std::int64_t coins = 0;
    // A pay of 50 at a bet of 200 writes 10000 coins. A hand that the table lacks, or a product
    // too large for 64 bits, leaves its labels untouched.
    if (table.contains(hand) && !__builtin_mul_overflow(table.at(hand), betPerLine, &coins)) WriteCoins(labels, coins);
  }
}

}  // namespace Pelzo::Games
