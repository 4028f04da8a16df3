#pragma once

#include "toolkit/popups/PopupCTAComponent.h"
#include "toolkit/text/PatternText.h"
#include "toolkit/widgets/CoinBalance.h"

namespace Pelzo::Casino {

/// The offer that lies over the popup of a jackpot that was won.
class JackpotPurchaseOverlay : public PopupCTAComponent {
 public:
  static void Describe(Description<JackpotPurchaseOverlay>& d);

  /// Takes a `ProgressiveJackpotHitEvent`.
  void SetData(const IEventData& data) override;
  using PopupCTAComponent::Show;
  /// Never closes by itself. The coins count up from 0.
  void Show() override;

 protected:
  void WakeStep() override;
  void EnableStep() override;

 private:
  Ref<CoinBalance> coinBalance;
  /// With the coins for "%DT1%" and the VIP points for "%DT2%".
  PatternText descriptionText;
  PatternText priceDollarsText;
  PatternText priceCentsText;
  PatternText priceCurrencyText;
  Ref<Pressable> dismissButton;
  std::int64_t coinAmount = 0;
};

}  // namespace Pelzo::Casino
