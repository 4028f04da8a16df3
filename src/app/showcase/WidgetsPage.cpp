/*
 * Plays the part of a lobby for its widgets, with numbers made up on the spot. Connect ties the
 * buttons to small handlers, each of which moves a counter on and hands the result to a widget.
 * StartStep then calls some of the same handlers once, so the page opens with its widgets already
 * filled. The counters wrap or grow without end, so that a button can be clicked again and again.
 */
#include "app/showcase/WidgetsPage.h"

namespace Pelzo {

PELZO_REGISTER(WidgetsPage);

void WidgetsPage::Describe(Description<WidgetsPage>& d) {
  d.Base<ShowcasePage>()
      .Field("winButton", &WidgetsPage::winButton, Required)
      .Field("balance", &WidgetsPage::balance, Required)
      .Field("progressButton", &WidgetsPage::progressButton, Required)
      .Field("bar", &WidgetsPage::bar, Required)
      .Field("giftButton", &WidgetsPage::giftButton, Required)
      .Field("collectButton", &WidgetsPage::collectButton, Required)
      .Field("badge", &WidgetsPage::badge, Required)
      .Field("promoteButton", &WidgetsPage::promoteButton, Required)
      .Field("profile", &WidgetsPage::profile, Required)
      .Field("trophy", &WidgetsPage::trophy, Required)
      .Field("promotions", &WidgetsPage::promotions, Required)
      .Field("launchButton", &WidgetsPage::launchButton, Required)
      .Field("rocket", &WidgetsPage::rocket, Required);
}

void WidgetsPage::Connect() {
  // The sum is kept in coins and not read back from the display, so clicks add up even while the
  // balance still counts: 1,250,000, then 1,500,000.
  winButton->ClickEvent += {this, [this] { balance->SetBalance(coins += 250'000, true, true); }};
  // Comes before the event below is connected, so that nothing raised within this call is
  // reported.
  balance->SetBalance(coins, false, false);
  balance->BalanceSetEvent += {this, [this] { Report("The balance has caught up"); }};
  progressButton->ClickEvent += {this, &WidgetsPage::Progress};
  giftButton->ClickEvent += {this, [this] { SetGiftCount(badge->Count() + 1); }};
  collectButton->ClickEvent += {this, [this] { SetGiftCount(0); }};
  promoteButton->ClickEvent += {this, &WidgetsPage::Promote};
  launchButton->ClickEvent += {this, &WidgetsPage::Launch};
  rocket->OnAnimationComplete += {this, [this] { Report("The lobby may go on"); }};
  for (const auto& [name, widget] : promotions) {
    widget->ClickEvent += {this, [this, name = name] { Report("{} was clicked", name); }};
    widget->SwitchViewClickEvent += {this, &WidgetsPage::SwitchPromotion};
    widget->EnableSwitchViewButton();
  }
}

void WidgetsPage::StartStep() {
  ShowcasePage::StartStep();
  // These leave the bar at a quarter, two gifts on the badge and the player at level 1.
  Progress();
  SetGiftCount(2);
  Promote();
  promotions.at(promotion).second->Show();
}

void WidgetsPage::Progress() {
  constexpr int StepCount = 4;
  // Runs 1, 2, 3, 4 and then 1 again, so the bar goes from a quarter to full and never shows
  // empty.
  progressSteps = progressSteps % StepCount + 1;
  bar->SetBarProgress(1.f * progressSteps / StepCount, 0.5f);
}

void WidgetsPage::SetGiftCount(int count) {
  badge->SetCount(count);
  badge->UpdateVisualState();
}

void WidgetsPage::Promote() {
  namespace VIPTier = Casino::VIPTier;
  // Tier and rank come from the level before it is raised: 0 gives the first tier and rank 3, and
  // shows as level 1. The next ranks are 2, 1 and then 3 again.
  profile->SetPlayerVIPTier(static_cast<VIPTier::Tiers>(level % VIPTier::Count));
  trophy->SetRank(3 - level % 3);
  profile->SetPlayerLevel(++level);
}

void WidgetsPage::SwitchPromotion() {
  promotions.at(promotion).second->Hide();
  promotion = (promotion + 1) % promotions.size();
  promotions.at(promotion).second->Show();
}

void WidgetsPage::Launch() {
  rocket->animator->Play("Fly", 0);
  Report("The lobby would wait now");
}

}  // namespace Pelzo
