#pragma once

#include "toolkit/panels/AnimatedComponent.h"
#include "toolkit/popups/EventSubComponentManager.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// The flourish for coins that were bought. All of it is one clip, "Show", at whose end it is gone.
class CoinPurchaseAnimation : public AnimatedComponent {
 public:
  static void Describe(Description<CoinPurchaseAnimation>& d);

  void SetData(const IEventData& data);

  /// At once, without a clip.
  void Hide() override;
  void AnimationComplete() override { Hide(); }
  /// The clip calls it as it fades, so that the backdrop fades along.
  void TriggerHiding() { ComponentHiding(); }

 private:
  PatternText coinsText;
  /// What the coins come out of.
  Ref<Object> chest, piggyBank;
};

class PurchaseAnimationController : public EventSubComponentManager<CoinPurchaseAnimation> {
 public:
  PurchaseAnimationController() : EventSubComponentManager("purchase animation") {}

 private:
  void SetupCurrentPopup(const IEventData& eventData) override { currentPopup->SetData(eventData); }
};

}  // namespace Pelzo::Casino
