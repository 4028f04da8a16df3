#pragma once

#include "casino/bonus/hourly/BonusRushIcon.h"
#include "casino/bonus/hourly/HourlyBonusViews.h"
#include "casino/hud/footer/FooterRoles.h"
#include "casino/lobby/ViewRoles.h"
#include "runtime/drawing/OpacityGroup.h"
#include "toolkit/buttons/FooterButton.h"

namespace Pelzo::Casino {

/// The button of the hourly bonus. A click collects the coins when they are due, and until then buys the booster.
class HourlyBonus : public FooterButton, public IHourlyBonusButton, public IDataUpdate, public IPlayerKeeper {
 public:
  static void Describe(Description<HourlyBonus>& d);

  void UpdateData(const INetworkData& message) override;
  void ForgetPlayer() override { BonusRushIcon->SetExpiration(0); }

  void Enable() override;
  void Disable() override;

 protected:
  void PointerPressed(const PointerState&) override;
  void PointerClicked(const PointerState&) override;
  void StartStep() override;

  void Press();
  void Click(const PointerState& pointer);

 private:
  void LoginHandler(const INetworkData& message);
  void BonusHandler(const INetworkData& message);
  void InventoryHandler(const INetworkData& message);
  void UpdateChildren();
  void FadeFaces();
  Casino::DefaultView& CurrentView() const;

  /// For when no booster is on sale. Without it the button shows nothing until the first is.
  Ref<Casino::DefaultView> DefaultView;
  Ref<Casino::BoosterView> BoosterView;
  Ref<Casino::BonusRushIcon> BonusRushIcon;
  /// What looks like a button on it, and fades while it is disabled.
  std::vector<Ref<OpacityGroup>> Faces;
  ClipLease AudioCollectReady{*this}, AudioCollectDown{*this}, AudioTimerDown{*this};

  /// That of the last login. Coins that fall due later show a countdown first, however short.
  std::int64_t serverTime = 0;
  std::int64_t collectTime = 0;
  std::int64_t totalCoins = 0;
  std::optional<ProductRecord> inventory;
};

/// It goes down and reports a click even while it is disabled.
class HourlyBonusFooter : public HourlyBonus {
  void PointerPressed(const PointerState&) override { Press(); }
  void PointerClicked(const PointerState& pointer) override { Click(pointer); }
};

}  // namespace Pelzo::Casino
