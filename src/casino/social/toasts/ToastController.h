#pragma once

#include <deque>

#include "casino/lobby/Lobby.h"
#include "casino/social/toasts/ToastBase.h"
#include "toolkit/assets/TemplateCache.h"

namespace Pelzo::Casino {

/// Shows the server's short notices one at a time, in the order in which they came, below its own object.
class ToastController : public Component, public ILobbyFeature {
 public:
  static void Describe(Description<ToastController>& d);

  /// Once for a toast at most.
  Event<const ToastBaseModel&> ToastClickEvent;

  void Join(Lobby& lobby) override;
  void UpdateData(const INetworkData& message);
  void ForgetPlayer();
  void DropToasts();

  void HandleFacebookLogout();
  void RestrictCollectingGifts(bool limitReached);

 private:
  void SetGifting(const INetworkData& data);
  void GiftsSentHandler(const INetworkData& data);
  Routine ExecuteQueue();
  Routine Present();
  Routine AutoCloseToast();

  /// Seconds for which a toast stays.
  float TimeInterval = 2;
  /// Seconds that a toast gets to become ready, before it is dropped.
  int MaxProfileImageCheck = 10;

  std::deque<ToastBaseModel> toastQueue;
  TemplateCache<ToastBase> templates;
  /// The one that is up, or on its way.
  Ref<ToastBase> currentToast;
  std::optional<ToastBaseModel> current;
  RoutineHandle showing;
  Subscriptions untilClicked;
  /// No further toast starts, and the one that is up stays until it is tapped. Afterwards it gets its whole time anew.
  bool queuePaused = false;
  bool facebookConnected = false;
  bool restrictGiftCollection = false;
};

}  // namespace Pelzo::Casino
