/*
 * Feeds the three pages of a popup from two sources: a rewards model that its owner sets, and
 * network messages with the player's tier and XP. The tier also decides whether the host page may
 * open, a flag that `ShowPage` consults at each switch. Enabling the popup first ties the clicks
 * to `ShowPage` and then opens the status page.
 */
#include "casino/vip/VipRewards.h"

#include "toolkit/controls/Tabs.h"

namespace Pelzo::Casino {

PELZO_REGISTER(VipRewards);

void VipRewards::Describe(Description<VipRewards>& d) {
  d.Base<PopupComponent>()
      .Field("CasinoHost", &VipRewards::CasinoHost, Required)
      .Field("CasinoHostTab", &VipRewards::CasinoHostTab, Required)
      .Field("CasinoHostTabLock", &VipRewards::CasinoHostTabLock, Required)
      .Field("Rewards", &VipRewards::Rewards, Required)
      .Field("RewardsTab", &VipRewards::RewardsTab, Required)
      .Field("Status", &VipRewards::Status, Required)
      .Field("StatusTab", &VipRewards::StatusTab, Required);
}

void VipRewards::SetVipRewardsData(const VipRewardsModel* model) {
  if (model) Rewards->SetVipRewardsData(*model);
  Status->SetVipRewardsData(model);
}

void VipRewards::UpdateData(const INetworkData& message) {
  const INetworkData data = message["data"];
  deal.UpdateData(message);
  // The nested id is tried only when the first read fails.
  if (!data.Read("accountId", CasinoHost->AccountId)) data.Read("player.accountId", CasinoHost->AccountId);

  const auto tierName = data.Try<std::string>("player.vipLevel");
  // Without a tier, the pages' standing, the lock and the flag stay as earlier messages left them.
  if (!tierName) return;
  const VIPTier::Tiers tier = VIPTier::EvalTier(*tierName);
  casinoHostAvailable = tier >= VIPTier::Tiers::Diamond;
  CasinoHostTabLock->Owner().SetActive(!casinoHostAvailable);
  Status->SetStanding(tier, data.Try<std::int64_t>("player.vipXP"));
  Rewards->SetVipLevel(tier);
  CasinoHost->SetVipLevel(tier);
}

void VipRewards::EnableStep() {
  PopupComponent::EnableStep();
  const auto open = [this](Page page) -> Callback<> { return {this, [this, page] { ShowPage(page); }}; };
  whileEnabled.Add(StatusTab->ClickEvent, open(Page::Status));
  whileEnabled.Add(RewardsTab->ClickEvent, open(Page::Rewards));
  whileEnabled.Add(CasinoHostTab->ClickEvent, open(Page::CasinoHost));
  whileEnabled.Add(Status->OnSeeYourBenefits, open(Page::Rewards));
  // Asks about the deal at the click, not when the popup is enabled, as it may start or end in
  // between.
  whileEnabled.Add(Status->OnCoinOffer, {this, [this] { OnCoinOffer(deal.IsRunning()); }});
  ShowPage(Page::Status);
}

void VipRewards::ShowPage(Page page) {
  if (page == Page::CasinoHost && !casinoHostAvailable) return;
  Pressable* hostTab = casinoHostAvailable || page == Page::Status ? CasinoHostTab.Get() : nullptr;
  // The entries must keep the order of `Page`, whose value picks one: `Rewards` is 1, the second
  // entry.
  ShowTab({{StatusTab.Get(), Status->Owner()}, {RewardsTab.Get(), Rewards->Owner()}, {hostTab, CasinoHost->Owner()}},
          static_cast<int>(page));
}

}  // namespace Pelzo::Casino
