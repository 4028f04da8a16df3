#pragma once

#include <string>

#include "model/player/VIPTier.h"

// What the lobby asks of a few of its views besides showing. The view of that `LobbyView` implements the interface.

namespace Pelzo::Casino {

enum class GiftingTab { AskForHelp, CollectGifts, InviteFriends, SendGifts };

class IGiftingPopup {
 public:
  virtual ~IGiftingPopup() = default;
  virtual void SetTabState(GiftingTab tab) = 0;
};

enum class SettingsTab { Contact, Settings, Social };

class ISettingsPopup {
 public:
  virtual ~ISettingsPopup() = default;
  virtual void SetTabState(SettingsTab tab) = 0;
};

enum class AccountScreen {
  None,
  AddEmail,
  AddPassword,
  EmailLogin,
  ForgotPassword,
  SwitchAccounts,
  UpdateEmail,
  UpdatePassword,
  VerifyEmail,
};

class IAccountManagement {
 public:
  virtual ~IAccountManagement() = default;
  virtual void SetScreen(AccountScreen screen) = 0;
};

class IDealPopup {
 public:
  virtual ~IDealPopup() = default;
  virtual bool DealAvailable() const = 0;
  /// The current deal's product.
  virtual std::string Id() const = 0;
  virtual void SetVipLevel(VIPTier::Tiers tier) = 0;
};

/// A view that keeps something about the player from one message to the next.
class IPlayerKeeper {
 public:
  virtual ~IPlayerKeeper() = default;
  /// Another player has logged in. What the server has to say about them follows.
  virtual void ForgetPlayer() = 0;
};

/// The host of a promotion that the player can open from its tile or widget, without an event.
class IPromotionHost {
 public:
  virtual ~IPromotionHost() = default;
  /// Makes the popup that tells of the promotion, or of the player's progress in it, the next to be shown.
  virtual void CreateInfoPopup() = 0;
};

}  // namespace Pelzo::Casino
