#pragma once

#include "casino/tournaments/Leaderboard.h"
#include "casino/tournaments/PaytableDrawer.h"
#include "casino/tournaments/PositionNotice.h"
#include "host/network/messages/IDataUpdate.h"
#include "toolkit/clocks/CountdownClock.h"

namespace Pelzo::Casino {

/// The tournament beside a game. It has three faces: the running tournament, the wait for its results, and the pause
/// before the next. A face whose clock runs stays on the screen until that has run out, whatever the server says
/// meanwhile.
class TournamentPanelController : public AnimatedComponent, public IDataUpdate {
 public:
  enum class TournamentState { Idle, Active, Intermission };

  static constexpr auto PartyTournament = "CoinburstPartyQT";

  static void Describe(Description<TournamentPanelController>& d);

  Event<> ShowTournamentInfoEvent;

  void UpdateData(const INetworkData& message) override;
  void ForgetPlayer() { standings = {}; }
  using AnimatedComponent::Show;
  void Show() override;

  /// Draws the latest scores, and the notice that is due, if the panel is up and updates are allowed.
  void RenderLeaderboard();
  /// While the reels turn, a new score would give the win away.
  void AllowLeaderboardUpdates(bool allowed) { SuppressLeaderboardUpdates = !allowed; }
  void AllowInfoButton(bool allowed) { paytableButton->SetEnabledState(allowed); }
  void PauseNotification(bool paused) { notice->Pause(paused); }

 protected:
  void WakeStep() override;
  void ComponentHidden() override;

 private:
  void TournamentUpdateHandler(const INetworkData& message);
  void ReadActiveTournament(const INetworkData& data);
  void ReadIntermission(const INetworkData& data);
  void PositionChangedHandler(const INetworkData& message);
  void NotePosition(bool pays);

  void EndClockExpiredHandler();
  void StartClockExpiredHandler();
  void PaytableClickHandler();
  void DrawerHiddenHandler();

  void ShowFaceOfState();
  void ShowFace(const Ref<Object>& face);

  Ref<Object> activeContainer, intermissionContainer, calculatingResultsContainer;
  Ref<CountdownClock> tournamentEndClock, tournamentStartClock;
  PatternText entrantsText, levelRangeText, prizePoolText;
  Ref<Image> tournamentActiveLogo;
  AssetRef<Sprite> defaultActiveTournamentLogo, partyActiveTournamentLogo;
  Ref<Leaderboard> leaderboard;
  Ref<PaytableButton> paytableButton;
  Ref<PaytableDrawer> paytableDrawer;
  Ref<PositionNotice> notice;

  TournamentState tournamentState = TournamentState::Idle;
  Standings standings;
  bool SuppressLeaderboardUpdates = false;
  /// The notice is yet to follow the position. That changed while the panel was up, or is seen for the first time.
  bool isNoticeDue = true;
};

}  // namespace Pelzo::Casino
