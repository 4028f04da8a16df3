// How the gifting popup's looks follow from its lists, its tab and the social network.

#include "casino/social/gifting/GiftingPopup.h"
#include "model/CoinUtils.h"

namespace Pelzo::Casino {
namespace {

constexpr std::string_view InviteDisclaimerCopy =
    "*%DT% Free coin prize awarded after your friends spins at least once in the casino.";
constexpr std::string_view InviteRewardHeaderCopy = "%DT% FREE COINS Per Invite!";

struct GiftingTabLook {
  std::string_view name;
  ProcessAllButtonSkin skin;
  /// Gifts are collected here, so it shows the day's count and the way to the store.
  bool collects;
  /// An overlay covers all of it.
  bool needsFriends;
  std::string_view info;
};

const GiftingTabLook& LookOf(GiftingTab tab) {
  using enum ProcessAllButtonSkin;
  // In the order of the enumeration.
  static constexpr GiftingTabLook Looks[] = {
      {"AskForHelp", AskAll, true, true, "Only 1 ask per friend each day.\nYou can collect 30 gifts per day!"},
      {"CollectGifts", CollectAll, true, false, "You can collect 30 gifts per day!"},
      {"InviteFriends", InviteAll, false, false, "Only 1 invite per friend each day.\n$Disclaimer"},
      {"SendGifts", GiftAll, false, true, "Only 1 gift per friend each day."},
  };
  return Looks[static_cast<int>(tab)];
}

int CountOf(const FriendRows& rows, const auto& counts) {
  return static_cast<int>(std::ranges::count_if(rows, [&](const FriendRow& row) { return counts(*row); }));
}

bool IsAsk(const FriendListItemModel& row) { return row.Type == GiftListItemType::AskForHelp; }

}  // namespace

void GiftingPopup::Refresh() {
  UpdateTabs();
  UpdateOverlayState();
  UpdateButtonState();
  UpdateTexts();
  UpdateNotificationsState();
}

void GiftingPopup::RefreshAndRefill() {
  Refresh();
  Run(refill, Refill());
}

Routine GiftingPopup::Refill() {
  const bool showsList = IsSocialReady() || currentTab == GiftingTab::CollectGifts;
  // A row that moves from under a finger loses its tap, and the next row may get it.
  if (showsList && scrollList->IsTouched()) {
    scrollList->RefreshRows();
    co_await Until([this] { return !scrollList->IsTouched(); });
  }
  scrollContainer->SetActive(showsList);
  scrollList->SetData(showsList ? RowsOfTab() : FriendRows());
  SetActive(emptySign, currentTab != GiftingTab::InviteFriends && scrollList->RowCount() == 0);
}

void GiftingPopup::UpdateTabs() {
  const auto show = [this](GiftingTab tab, Pressable& button, Object& header) {
    button.SetEnabledState(tab != currentTab);
    header.SetActive(tab == currentTab && (IsSocialReady() || tab == GiftingTab::InviteFriends));
  };
  show(GiftingTab::AskForHelp, *askForHelpTab, *askForHelpHeader);
  show(GiftingTab::CollectGifts, *collectGiftsTab, *collectGiftHeader);
  show(GiftingTab::InviteFriends, *inviteFriendsTab, *inviteMobileHeader);
  show(GiftingTab::SendGifts, *sendGiftsTab, *sendGiftHeader);
  SetActive(plainHeader, !IsSocialReady() && currentTab != GiftingTab::InviteFriends);

  IClientAnalytic* const analytics[] = {GetOpenAnalytic(), GetCloseAnalytic(), processAllButton->GetClickAnalytic()};
  for (IClientAnalytic* analytic : analytics) {
    if (analytic) analytic->Description = AnalyticsManager::FormatNameString(LookOf(currentTab).name);
  }
}

void GiftingPopup::UpdateOverlayState() {
  const bool showsRewards =
      currentTab == GiftingTab::CollectGifts &&
      CountOf(lists.collectGiftList, [](const auto& row) { return IsInviteReward(row.Type); }) > 0;
  const auto show = [&](FriendListOverlay& overlay, bool needed) {
    overlay.SetShown(needed && !showsRewards);
    if (needed && !showsRewards) overlay.SetFullHeight(LookOf(currentTab).needsFriends);
  };
  show(*connectOverlay, !facebookConnected);
  show(*permissionsOverlay, facebookConnected && !facebookPermissionsGranted);
}

void GiftingPopup::UpdateButtonState() {
  processAllButton->SetActive(IsSocialReady());
  processAllButton->SetButtonSkin(LookOf(currentTab).skin);
  processAllButton->SetEnabledState(CanProcessAll());
  selectAllButton->SetActive(IsSocialReady() && currentTab == GiftingTab::SendGifts);
  selectAllButton->SetButtonSkin(AreAllSelected() ? SelectAllButtonSkin::DeselctAll : SelectAllButtonSkin::SelectAll);
  getCoinsButton->SetActive(IsSocialReady() && LookOf(currentTab).collects);
}

void GiftingPopup::UpdateTexts() {
  const std::string bonus = CoinUtils::ConvertNumberToCoinString(coinsPerInvite);
  const std::string disclaimer = FillPattern(InviteDisclaimerCopy, bonus);
  SetText(inviteReward, bonus);
  SetText(inviteRewardHeader, InviteRewardHeaderCopy, bonus);
  inviteInfoText->SetText(disclaimer);
  inviteInfoText->Owner().SetActive(!IsSocialReady());
  infoText->SetText(FillPattern(LookOf(currentTab).info, {{"$Disclaimer", disclaimer}}));
  infoText->Owner().SetActive(IsSocialReady());
  giftCounterText->SetText(fmt::format("{} / {}", lists.giftsCollected, lists.giftsCollectedLimit));
  SetActive(giftCounterText->Owner().Parent(), IsSocialReady() && LookOf(currentTab).collects);
}

// The badges pop in once the popup is at rest.
void GiftingPopup::UpdateNotificationsState() {
  const auto show = [this](NotificationCount& badge, int count) {
    badge.SetCount(count);
    badge.Owner().SetActive(count > 0 && VisualState() == ComponentState::Shown);
  };
  const auto canCollect = [this](const auto& row) {
    return row.CanSelect && (IsSocialReady() || row.NeedsNoFriends());
  };
  show(*giftsReceivedNotification, CountOf(lists.collectGiftList, canCollect));
  show(*helpReceivedNotification, IsSocialReady() ? CountOf(lists.helpList, std::not_fn(IsAsk)) : 0);
}

FriendRows GiftingPopup::RowsOfTab() const {
  if (currentTab == GiftingTab::AskForHelp) return lists.helpList;
  if (currentTab == GiftingTab::SendGifts) return lists.sendGiftList;
  if (currentTab == GiftingTab::InviteFriends) return {};
  FriendRows rows = lists.collectGiftList;
  if (!IsSocialReady()) GiftLists::LeaveFriendsOut(rows);
  return rows;
}

bool GiftingPopup::CanProcessAll() const {
  using Row = FriendListItemModel;
  if (currentTab == GiftingTab::AskForHelp) return CountOf(lists.helpList, IsAsk) > 0;
  if (currentTab == GiftingTab::CollectGifts) return std::ranges::any_of(lists.collectGiftList, &Row::CanSelect);
  return currentTab == GiftingTab::InviteFriends || std::ranges::any_of(lists.sendGiftList, &Row::Selected);
}

bool GiftingPopup::AreAllSelected() const {
  return std::ranges::all_of(lists.sendGiftList, [](const FriendRow& row) { return row->Selected || !row->CanSelect; });
}

}  // namespace Pelzo::Casino
