#include "casino/tournaments/TournamentPopups.h"

#include <array>

#include "host/errors/ErrorLogger.h"
#include "model/CoinUtils.h"
#include "model/events/ClientEvents.h"
#include "model/events/GameEvents.h"
#include "model/utils/CasinoUtils.h"
#include "toolkit/widgets/ShowOnly.h"

namespace Pelzo::Casino {

PELZO_REGISTER(TournamentComplete);
PELZO_REGISTER(TournamentPlace);
PELZO_REGISTER(TournamentWon);

void TournamentComplete::Describe(Description<TournamentComplete>& d) {
  d.Base<SharePopupCTAComponent>()
      .Field("rankText", &TournamentComplete::rankText)
      .Field("winningsText", &TournamentComplete::winningsText)
      .Field("places", &TournamentComplete::places);
}

void TournamentComplete::SetData(const IEventData& data) {
  SharePopupCTAComponent::SetData(data);
  const int rank = data.As<TournamentCompleteEvent>().Rank;
  rankText.Set(CasinoUtils::ConvertNumberToRankString(rank));
  winningsText.Set("<sprite name=\"Coin\">" + CoinUtils::ConvertNumberToCoinString(data.TotalCoinsAwarded));
  if (rank >= 1 && rank <= std::ssize(places)) ShowOnly(places, rank - 1);
}

void TournamentPopupController::CreateRulesPopup() { SetData(*TournamentInfoEvent()); }

// A loss names no template, and the loader would log an error of its own.
Template<PopupComponent> TournamentPopupController::CreateTemplate(const IEventData& event) {
  return event.Asset.TemplateId.empty() ? nullptr : EventSubComponentManager::CreateTemplate(event);
}

void TournamentPopupController::SetupCurrentPopup(const IEventData& event) {
  auto* result = dynamic_cast<TournamentComplete*>(currentPopup.Get());
  if (!result) return;
  result->CTAClickEvent += {this, &TournamentPopupController::Hide};
  result->SetData(event);
}

void TournamentPopupController::LogError(const IEventData& event) {
  constexpr std::array Results{"Win", "Place", "Lose"};
  std::string text = "Unable to find tournament popup asset " + event.Asset.Text;
  if (const auto* complete = dynamic_cast<const TournamentCompleteEvent*>(&event)) {
    text += std::string(", type ") + Results.at(static_cast<std::size_t>(complete->Result));
  }
  ErrorLogger::Log(text);
}

}  // namespace Pelzo::Casino
