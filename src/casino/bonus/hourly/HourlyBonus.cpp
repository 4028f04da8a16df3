/*
 * Drives the hourly bonus button from server messages. The handlers store the login time, the due
 * time with its coins, and the booster, and each ends in UpdateChildren, which waits until it
 * knows enough and then picks a view and its state. Clicks read that state back from the current
 * view, which may have turned to Collect by itself in the meantime.
 */
#include "casino/bonus/hourly/HourlyBonus.h"

#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "host/network/messages/ServerUpdates.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {

using BonusState = DefaultView::State;

PELZO_REGISTER(HourlyBonus);
PELZO_REGISTER(HourlyBonusFooter);

void HourlyBonus::Describe(Description<HourlyBonus>& d) {
  d.Base<FooterButton>()
      .Field("DefaultView", &HourlyBonus::DefaultView)
      .Field("BoosterView", &HourlyBonus::BoosterView, Required)
      .Field("BonusRushIcon", &HourlyBonus::BonusRushIcon, Required)
      .Field("Faces", &HourlyBonus::Faces)
      .Field("AudioCollectReady", &HourlyBonus::AudioCollectReady)
      .Field("AudioCollectDown", &HourlyBonus::AudioCollectDown)
      .Field("AudioTimerDown", &HourlyBonus::AudioTimerDown);
}

void HourlyBonus::UpdateData(const INetworkData& message) {
  static const CommandTable<HourlyBonus> commands{
      {ServerCommands::Logins, &HourlyBonus::LoginHandler},
      {ServerUpdates::HourlyBonusUpdate, &HourlyBonus::BonusHandler},
      {ServerUpdates::StoreInventory, &HourlyBonus::InventoryHandler},
      {ServerEvents::TriggerPromoBonusRushInfoPopup,
       [](HourlyBonus& self, const INetworkData& m) { self.BonusRushIcon->SetExpiration(m.Long("data.expiryTime")); }},
  };
  commands.Dispatch(*this, message);
}

void HourlyBonus::Enable() {
  FooterButton::Enable();
  // FadeFaces reads the enabled state, so it has to follow the base call that changes it.
  FadeFaces();
}

void HourlyBonus::Disable() {
  FooterButton::Disable();
  FadeFaces();
}

void HourlyBonus::PointerPressed(const PointerState&) {
  if (EnabledState()) Press();
}

void HourlyBonus::PointerClicked(const PointerState& pointer) {
  if (EnabledState()) Click(pointer);
}

void HourlyBonus::StartStep() {
  FooterButton::StartStep();
  const auto buy = [this](const std::string& id, const std::string& storeId) {
    // The offer raises this event on its own, past the checks in PointerClicked and Click, so the
    // state is tested here as well.
    if (EnabledState()) PurchaseEvent(id, storeId);
  };
  BoosterView->Offer().PurchaseEvent += {this, buy};
}

void HourlyBonus::Press() {
  if (AnimatorComponent) AnimatorComponent->Play("DownMobile");
  // The sounds belong to the booster's view. A view without a state yet matches neither case and
  // stays silent.
  if (CurrentMode != Modes::Booster) return;
  if (BoosterView->CurrentState() == BonusState::Collect) AudioCollectDown.Play();
  if (BoosterView->CurrentState() == BonusState::Timer) AudioTimerDown.Play();
}

void HourlyBonus::Click(const PointerState& pointer) {
  // Sent before the test, so that a click on a disabled footer button is still reported.
  SendClickAnalytic();
  if (!EnabledState()) return;
  if (CurrentView().CurrentState() == BonusState::Collect) return CollectEvent();
  if (CurrentView().CurrentState() == BonusState::Timer) BoosterView->Offer().BuyWith(pointer);
}

void HourlyBonus::LoginHandler(const INetworkData& message) {
  serverTime = message.Long("data.serverTime");
  UpdateChildren();
}

void HourlyBonus::BonusHandler(const INetworkData& message) {
  collectTime = message.Long("data.collectTime");
  totalCoins = message.Long("data.total");
  UpdateChildren();
}

void HourlyBonus::InventoryHandler(const INetworkData& message) {
  // Cleared first, so an inventory without a booster takes the old one off sale.
  inventory.reset();
  if (const INetworkData record = message.At("data.hourlyBonus")) inventory.emplace(record);
  BoosterView->SetProduct(inventory);
  UpdateChildren();
}

void HourlyBonus::UpdateChildren() {
  // A booster view that already has a state counts too. Without a DefaultView it must stay up to
  // date after its booster is gone.
  const bool hasView = inventory || DefaultView || BoosterView->CurrentState();
  // The messages may come in any order, and 0 stands for a time not yet told. Whichever handler
  // completes the set brings up the view.
  if (serverTime == 0 || collectTime == 0 || !hasView) return;

  // Default is chosen only when there is a DefaultView and no booster, which lets CurrentView
  // dereference it.
  CurrentMode = inventory || !DefaultView ? Modes::Booster : Modes::Default;
  BoosterView->Owner().SetActive(CurrentMode == Modes::Booster);
  if (DefaultView) DefaultView->Owner().SetActive(CurrentMode == Modes::Default);

  // With a login at 1000, coins due at 5000 give Timer, and coins due at 1000 give Collect.
  const BonusState state = serverTime < collectTime ? BonusState::Timer : BonusState::Collect;
  // Must be worked out before SetDataModel, which overwrites the state it compares with. Coins
  // already shown as due don't sound again.
  const bool becomesDue = state == BonusState::Collect && CurrentView().CurrentState() != state;
  CurrentView().SetDataModel(state, totalCoins, collectTime);
  if (becomesDue && CurrentMode == Modes::Booster) AudioCollectReady.Play();
}

void HourlyBonus::FadeFaces() {
  for (const Ref<OpacityGroup>& face : Faces) face->opacity = EnabledState() ? 1 : 0.4f;
}

DefaultView& HourlyBonus::CurrentView() const { return CurrentMode == Modes::Booster ? *BoosterView : *DefaultView; }

}  // namespace Pelzo::Casino
