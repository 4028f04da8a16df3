#pragma once

#include "casino/hud/footer/FooterRoles.h"
#include "casino/promotions/goodiebag/GoodieBagSchedule.h"
#include "runtime/animation/Animator.h"
#include "runtime/pointer/PointerTargets.h"
#include "toolkit/clocks/CountdownClock.h"
#include "toolkit/panels/AnimatedComponent.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// Shows the goodie bag, in the footer or in a side widget, and claims its coins when its time is up.
class PromoGoodieBagStatusModule : public Component, public IGoodieBagModule, public IClickTarget {
 public:
  enum class GoodieBagState {
    Inactive,  ///< No update has come yet.
    Active,    ///< The bag collects. A click tells its balance.
    Enabled,   ///< The promotion runs, and the bag waits for a purchase. A click leads to the store.
    Expired,
  };

  static void Describe(Description<PromoGoodieBagStatusModule>& d);

  void UpdateData(const INetworkData& message) override;
  GoodieBagState CurrentState() const { return state; }
  bool HasExpired() const override { return state == GoodieBagState::Expired; }

  /// It is off during a spin, so that the bag cheers for the spin's win only once the player has seen that.
  void EnableInteraction(bool enable);

 protected:
  void PointerClicked(const PointerState&) override;
  void EnableStep() override;
  void FrameStep() override;

 private:
  void ProgressHandler(const INetworkData& message);
  void RewardHandler();
  void Activate(const INetworkData& data);
  void Enter(GoodieBagState newState);
  bool PromotionIsOver() const;

  void ClaimReward();
  void ShowPercent();
  void PlayState();

  Ref<Animator> stateAnimator;
  Ref<CountdownClock> activeStateCountdownClock;
  PatternText bonusPercentText;
  Ref<AnimatedComponent> tooltip;
  PatternText tooltipText;

  GoodieBagState state = GoodieBagState::Inactive;
  GoodieBagSchedule schedule;
  std::optional<float> shownPercent;
  std::int64_t promotionExpiryTime = 0;
  bool enableInteraction = true;
  bool winningSpinQueued = false;
};

}  // namespace Pelzo::Casino
