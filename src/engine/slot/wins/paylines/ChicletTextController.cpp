/*
 * Writes the current bet per line on a set of labels. One forwarder supplies the index of the bet
 * stop and the other the list of bets by stop. Either may come first, so each handler stores its
 * part and then calls SetDisplay, which writes only when the index fits the list.
 */
#include "engine/slot/wins/paylines/ChicletTextController.h"

#include "model/NumberAbbreviationUtility.h"
#include "runtime/text/NumberFormat.h"
#include "runtime/text/TextPattern.h"

namespace Pelzo::Games {

PELZO_REGISTER(ChicletTextController);

void ChicletTextController::TextFormat::Describe(Description<TextFormat>& d) {
  d.Field("useCommas", &TextFormat::useCommas)
      .Field("useShortAbbreviation", &TextFormat::useShortAbbreviation)
      .Field("abbreviatedDigits", &TextFormat::abbreviatedDigits)
      .Field("parameterizedDisplay", &TextFormat::parameterizedDisplay);
}

std::string ChicletTextController::TextFormat::Display(std::int64_t betPerLine) const {
  const std::string value = ValueDisplay(betPerLine);
  // A pattern of "BET {0}" with the value 25 gives "BET 25".
  return parameterizedDisplay.empty() ? value : FillPattern(parameterizedDisplay, {{"{0}", value}});
}

std::string ChicletTextController::TextFormat::ValueDisplay(std::int64_t betPerLine) const {
  using namespace Casino::NumberAbbreviationUtility;
  // With 0 digits or fewer the number is written in full, and useShortAbbreviation has no effect.
  if (abbreviatedDigits <= 0) return FormatNumber(betPerLine, useCommas ? "n0" : "");
  const Casino::Abbreviation how{abbreviatedDigits, useShortAbbreviation};
  if (!useCommas) return GetAbbreviatedNumber(betPerLine, how);
  const auto [value, modifier] = GetAbbreviatedNumberWithSeperation(betPerLine, how);
  return FormatNumber(value, "") + modifier;
}

void ChicletTextController::Describe(Description<ChicletTextController>& d) {
  d.Field("betInfoForwarder", &ChicletTextController::betInfoForwarder)
      .Field("betStopsForwarder", &ChicletTextController::betStopsForwarder)
      .Field("textFormat", &ChicletTextController::textFormat)
      .Field("chicletDisplays", &ChicletTextController::chicletDisplays);
}

void ChicletTextController::StartStep() {
  if (betInfoForwarder) betInfoForwarder->ForwardBetInfo += {this, &ChicletTextController::BetInfoHandler};
  if (betStopsForwarder) betStopsForwarder->BetStopsReceived += {this, &ChicletTextController::BetStopsHandler};
}

void ChicletTextController::BetInfoHandler(const IBetInfo& betInfo) {
  betStop = betInfo.CurrentBetStop;
  SetDisplay();
}

void ChicletTextController::BetStopsHandler(const std::vector<std::int64_t>& betsPerLine) {
  betMultipliers = betsPerLine;
  SetDisplay();
}

void ChicletTextController::SetDisplay() const {
  // The index starts at -1 and the list empty, so nothing is written until both have come. With
  // bets 1, 5 and 10, stop 2 writes 10, while stop 3 leaves the old text.
  if (betStop < 0 || betStop >= std::ssize(betMultipliers)) return;
  for (const auto& label : chicletDisplays) SetText(label, textFormat.Display(betMultipliers[betStop]));
}

}  // namespace Pelzo::Games
