#pragma once

#include "toolkit/popups/PopupCTAComponent.h"
#include "toolkit/widgets/CoinBalance.h"

namespace Pelzo {

/// Makes a kind of popup present an amount of coins, counted up from 0 at every `Show`.
template <std::derived_from<PopupCTAComponent> Popup>
class CoinAward : public Popup {
 public:
  static void Describe(Description<CoinAward>& d) {
    d.template Base<Popup>()
        .Field("AnimateBalance", &CoinAward::AnimateBalance)
        .Field("CoinBalance", &CoinAward::CoinBalance, Required)
        .Field("WinAmount", &CoinAward::WinAmount);
  }

  /// Without it the amount stands there at once, in silence.
  bool AnimateBalance = false;
  Ref<Pelzo::CoinBalance> CoinBalance;
  std::int64_t WinAmount = 0;

  /// Takes the coins that the event awards, if any.
  void SetData(const Casino::IEventData& data) override {
    Popup::SetData(data);
    if (data.TotalCoinsAwarded > 0) WinAmount = data.TotalCoinsAwarded;
  }

  using Popup::Show;
  void Show(bool autoClose) override {
    Popup::Show(autoClose);
    PlayCoinBalanceAnimation();
  }

 protected:
  virtual void PlayCoinBalanceAnimation() {
    CoinBalance->SetBalance(0, false, false);
    CoinBalance->SetBalance(WinAmount, AnimateBalance, AnimateBalance);
  }
};

}  // namespace Pelzo
