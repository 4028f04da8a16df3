#include "casino/tournaments/TournamentPanelController.h"

#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerEvents.h"
#include "host/network/messages/ServerUpdates.h"
#include "model/utils/ProfileImageManager.h"
#include "runtime/base/Relay.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {
namespace {

constexpr int PodiumPlaces = 3;

bool IsRunning(const Ref<CountdownClock>& clock) { return clock->CurrentState == CountdownClock::ClockState::Running; }

/// The next tournament has other players.
void ForgetPictures() {
  if (auto* pictures = ProfileImageManager::Instance()) pictures->ClearImageCache();
}

}  // namespace

PELZO_REGISTER(TournamentPanelController);

void TournamentPanelController::Describe(Description<TournamentPanelController>& d) {
  using Self = TournamentPanelController;
  d.Base<AnimatedComponent>()
      .Field("activeContainer", &Self::activeContainer, Required)
      .Field("intermissionContainer", &Self::intermissionContainer, Required)
      .Field("calculatingResultsContainer", &Self::calculatingResultsContainer, Required)
      .Field("tournamentEndClock", &Self::tournamentEndClock, Required)
      .Field("tournamentStartClock", &Self::tournamentStartClock, Required)
      .Field("entrantsText", &Self::entrantsText)
      .Field("levelRangeText", &Self::levelRangeText)
      .Field("prizePoolText", &Self::prizePoolText)
      .Field("tournamentActiveLogo", &Self::tournamentActiveLogo, Required)
      .Field("defaultActiveTournamentLogo", &Self::defaultActiveTournamentLogo)
      .Field("partyActiveTournamentLogo", &Self::partyActiveTournamentLogo)
      .Field("leaderboard", &Self::leaderboard, Required)
      .Field("paytableButton", &Self::paytableButton, Required)
      .Field("paytableDrawer", &Self::paytableDrawer, Required)
      .Field("notice", &Self::notice, Required);
}

void TournamentPanelController::UpdateData(const INetworkData& message) {
  using Self = TournamentPanelController;
  static const CommandTable<Self> commands{
      {ServerUpdates::TournamentUpdate, &Self::TournamentUpdateHandler},
      {ServerUpdates::TournamentPositionChanged, &Self::PositionChangedHandler},
      {ServerEvents::TournamentComplete, [](Self& panel) { panel.NotePosition(false); }},
  };
  commands.Dispatch(*this, message);
}

void TournamentPanelController::Show() {
  AnimatedComponent::Show();
  notice->Reset();
  // The drawer may have gone with the panel, without a word.
  if (paytableDrawer->HiddenOrHiding()) paytableButton->SetButtonSkin(PaytableButtonSkin::Open);
  // The next tournament has begun while the pause still had the screen, and that pause's clock is left behind.
  if (tournamentState == TournamentState::Active && intermissionContainer->IsActive())
    tournamentStartClock->StopCountdown();
  ShowFaceOfState();
}

void TournamentPanelController::WakeStep() {
  using Self = TournamentPanelController;
  leaderboard->ViewChangedEvent += {this, &Self::RenderLeaderboard};
  tournamentEndClock->TimeExpiredEvent += {this, &Self::EndClockExpiredHandler};
  tournamentStartClock->TimeExpiredEvent += {this, &Self::StartClockExpiredHandler};
  paytableButton->ClickEvent += {this, &Self::PaytableClickHandler};
  paytableDrawer->ComponentHidingEvent += {this, [this] { paytableButton->SetButtonSkin(PaytableButtonSkin::Open); }};
  paytableDrawer->ComponentHiddenEvent += {this, &Self::DrawerHiddenHandler};
  paytableDrawer->InfoClickEvent += Relay(this, ShowTournamentInfoEvent);
  AnimatedComponent::WakeStep();
}

void TournamentPanelController::ComponentHidden() {
  ForgetPictures();
  AnimatedComponent::ComponentHidden();
}

void TournamentPanelController::TournamentUpdateHandler(const INetworkData& message) {
  const INetworkData data = message["data"];
  if (data["endTime"]) return ReadActiveTournament(data);
  ReadIntermission(data);
}

// A clock whose face is not on the screen would never run out, so it is stopped when its face gives way.
void TournamentPanelController::ReadActiveTournament(const INetworkData& data) {
  tournamentState = TournamentState::Active;
  if (const auto type = data.Try<std::string>("type")) {
    tournamentActiveLogo->sprite = type == PartyTournament ? partyActiveTournamentLogo : defaultActiveTournamentLogo;
  }
  tournamentEndClock->CountDownTo(data.Long("endTime"));
  entrantsText.Set(std::to_string(data.Int("numPlayers")));
  levelRangeText.Set(fmt::format("{} - {}", data.Int("minLevel"), data.Int("maxLevel")));
  prizePoolText.SetCoins(data.Long("prizePool"));
  paytableDrawer->SetPaytableData(data["currentPrizePools"]);
  standings.Read(data, Leaderboard::RowsOnScreen());

  if (IsRunning(tournamentStartClock) && ShownOrShowing()) return RenderLeaderboard();
  tournamentStartClock->StopCountdown();
  ShowFaceOfState();
}

void TournamentPanelController::ReadIntermission(const INetworkData& data) {
  tournamentStartClock->CountDownTo(data.Long("startTime"));
  if (IsRunning(tournamentEndClock) && ShownOrShowing()) return;
  tournamentEndClock->StopCountdown();
  tournamentState = TournamentState::Intermission;
  ShowFaceOfState();
}

void TournamentPanelController::PositionChangedHandler(const INetworkData& message) {
  NotePosition(message.Bool("data.inPayingPosition"));
  if (standings.InPayingPosition()) notice->Pause(true);
}

void TournamentPanelController::NotePosition(bool pays) {
  isNoticeDue = ShownOrShowing();
  standings.NotePosition(pays);
}

void TournamentPanelController::EndClockExpiredHandler() {
  if (IsRunning(tournamentStartClock)) {
    tournamentState = TournamentState::Intermission;
    standings.NotePosition(false);
    ShowFaceOfState();
  } else {
    ShowFace(calculatingResultsContainer);
  }
  standings.ClearNearby();
  leaderboard->HideRows();
  if (paytableDrawer->ShownOrShowing()) return paytableDrawer->Hide();
  if (ShownOrShowing()) ForgetPictures();
}

void TournamentPanelController::StartClockExpiredHandler() {
  if (IsRunning(tournamentEndClock)) tournamentState = TournamentState::Active;
  standings.NotePosition(false);
  notice->Reset();
  ShowFaceOfState();
}

void TournamentPanelController::PaytableClickHandler() {
  if (paytableDrawer->ShownOrShowing()) return;
  paytableButton->SetButtonSkin(PaytableButtonSkin::Close);
  paytableDrawer->Show();
}

void TournamentPanelController::DrawerHiddenHandler() {
  if (tournamentState == TournamentState::Intermission) ForgetPictures();
}

void TournamentPanelController::ShowFaceOfState() {
  if (tournamentState == TournamentState::Intermission) return ShowFace(intermissionContainer);
  if (tournamentState != TournamentState::Active) return;
  ShowFace(activeContainer);
  RenderLeaderboard();
}

void TournamentPanelController::ShowFace(const Ref<Object>& face) {
  for (const Ref<Object>& each : {activeContainer, intermissionContainer, calculatingResultsContainer}) {
    each->SetActive(each == face);
  }
}

void TournamentPanelController::RenderLeaderboard() {
  if (!ShownOrShowing() || SuppressLeaderboardUpdates) return;
  paytableDrawer->SetLeaderData(standings.Leaders(PodiumPlaces));
  const bool showsPlayer = leaderboard->Draw(standings);

  if (!std::exchange(isNoticeDue, false)) return;
  if (!standings.InPayingPosition()) return notice->Hide();
  notice->Show();
  if (showsPlayer) return;
  leaderboard->ToggleView();
  leaderboard->Draw(standings);
}

}  // namespace Pelzo::Casino
