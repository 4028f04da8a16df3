#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "runtime/base/Callback.h"

namespace Pelzo {

class INetworkData;
class UiRect;

/// The lobby, as the host sees it. The lobby knows nothing of the link, the cabinet or the games: it asks for what it
/// needs through these events.
class ICasinoController {
 public:
  virtual ~ICasinoController() = default;

  Event<const std::string&> LaunchGameEvent;
  Event<> CloseGameEvent;
  Event<const INetworkData&> SendServerRequestEvent;
  Event<> UserInitiatedReconnectEvent;
  /// The server is to tell the player's balance anew.
  Event<> AuthenticateEvent;
  /// With the product's id and its id in the platform's store.
  Event<const std::string&, const std::string&> PurchaseRequestEvent;
  /// With whether the permissions are to be updated.
  Event<bool> FacebookConnectEvent;
  Event<const std::vector<std::string>&> FacebookLoginWithPermissionsEvent;
  Event<> FacebookLogoutEvent;
  Event<> FacebookRedeemGiftCardEvent;
  Event<int> RateAppEvent;
  Event<> SendFeedbackEvent;
  Event<> SendEmailInvitesEvent;
  Event<> SendSmsInvitesEvent;
  Event<> PopupOpenedEvent;
  Event<> PopupQueueFinishedEvent;

  // Start-up.

  /// Where the cabinet builds its dash and its game window.
  virtual UiRect& DashContainer() = 0;
  virtual UiRect& GameWindowContainer() = 0;
  /// Builds the lobby and creates the casino model.
  virtual void Init() = 0;
  virtual bool IsInitialized() const = 0;
  virtual void StartLobbyMusic() = 0;

  // The server and the outside services.

  virtual void UpdateData(const INetworkData& message) = 0;
  /// The messages until now may have told somebody else's news.
  virtual void DoubtNews() = 0;
  virtual void HandleServerError(const INetworkData& errorData) = 0;
  virtual void ShowConnectingDialog() = 0;
  virtual void FacebookLoginFailed() = 0;
  virtual void UpdateFacebookPermissions(const std::vector<std::string>& permissions) = 0;
  virtual void HandleTransactionFailure(const std::string& productId, const std::string& error) = 0;

  // Popups.

  virtual void AllowEventQueueExecution() = 0;
  virtual void SuppressEventQueueExecution() = 0;

  // Games.

  virtual void GameLoaded(const std::string& gameId) = 0;
  virtual void GameUnloaded(const std::string& gameId) = 0;
  virtual void HandleGameLoadError(const std::string& gameId) = 0;
  virtual void HandleGameDeadEnd() = 0;
  virtual void HandleGameLeftBehind() = 0;
  /// Says whether it began to show a queued event.
  virtual bool GameTransitionComplete() = 0;

  // Spins.

  /// When it says no, the lobby has reacted already, with a queued popup or an offer of coins.
  virtual bool CheckSpinCanBePerformed(std::int64_t spinWager, bool freeGames) = 0;
  virtual void SpinSequenceStarted(std::int64_t spinWager, bool freeGames) = 0;
  /// The spin that led to a bonus counts as under way again, until the bonus's own roll-up completes it.
  virtual void SpinSequenceResumed() = 0;
  virtual void SpinSequenceComplete(bool enableInterface) = 0;
  virtual void UpdateBetIndex(int betIndex, bool maxBet) = 0;
  /// A roll-up of that duration has begun.
  virtual void UpdateCoinBalance(float duration) = 0;
  virtual void UpdateExperience() = 0;
  virtual void UpdateTournamentScore() = 0;
  virtual void WitholdCoinsFromPlayerBalance(std::int64_t coins) = 0;

  // The interface around a game.

  virtual void EnableTopHud() = 0;
  virtual void DisableTopHud() = 0;
  virtual void EnableWidgetPanel() = 0;
  virtual void DisableWidgetPanel() = 0;
  virtual void ShowInGameInterface() = 0;
  virtual void HideInGameInterface() = 0;
};

}  // namespace Pelzo
