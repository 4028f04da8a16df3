#pragma once

#include <string>

#include "toolkit/buttons/ToggleControl.h"
#include "toolkit/popups/CoinAward.h"
#include "toolkit/popups/SharePopupCTAComponent.h"
#include "toolkit/text/PatternText.h"

// The popups that each tell of one server event. EventPopupHosts.h has the hosts that make them.
namespace Pelzo::Casino {

/// Counts a round's win up.
class BigWin : public CoinAward<SharePopupCTAComponent> {
 public:
  BigWin() { AnimateBalance = true; }
  void SetData(const IEventData& data) override;
};

class BonusGameShare : public SharePopupCTAComponent {};

/// Its call to action is to play the game.
class SlotUnlocks : public SharePopupCTAComponent {
 public:
  std::string MachineId;

  void SetData(const IEventData& data) override;

 protected:
  void CTAClickHandler() override;
};

/// The coins for connecting to Facebook.
class AccountMergedReward : public PopupCTAComponent {
 public:
  static void Describe(Description<AccountMergedReward>& d);
  void SetData(const IEventData& data) override;

 private:
  PatternText coinsAwardedText, coinsAwardedShadowText;
};

/// Tells what came of the link in a verification mail. Fill it before it is enabled, as that chooses its button.
class EmailVerifiedPopup : public PopupCTAComponent {
 public:
  static void Describe(Description<EmailVerifiedPopup>& d);
  void SetData(const IEventData& data) override;

 private:
  Ref<Object> alreadyVerified, error, verified, verifiedOtherAccount;
  Ref<Pressable> collectButton, dismissButton;
  PatternText coinsText;
};

/// Asks the player to like the fan page. Its close analytic tells how they left its switch.
class FacebookLikePopup : public PopupCTAComponent {
 public:
  static void Describe(Description<FacebookLikePopup>& d);

 protected:
  void CloseClickHandler() override;

 private:
  Ref<ToggleControl> Toggle;
};

/// The lobby keeps one, and fills it anew for each level.
class PlayerLevelUp : public PopupCTAComponent, public IEventComponent {
 public:
  static void Describe(Description<PlayerLevelUp>& d);
  void SetData(const IEventData& data) override;

 protected:
  void CTAClickHandler() override;

 private:
  PatternText coinsAwardedText, levelText, VIPLevelText, VIPPointsText, MaxBetAmountText;
  /// Shown only for a level that opens a higher bet.
  Ref<Object> MaxBetIncrease;
};

/// Only a notice: its button closes it, and raises nothing.
class AppUpdateAvailablePopup : public PopupCTAComponent, public IEventComponent {
 public:
  void SetData(const IEventData&) override {}

 protected:
  void CTAClickHandler() override;
};

}  // namespace Pelzo::Casino
