#include "casino/tournaments/PaytableDrawer.h"

#include "model/CoinUtils.h"
#include "model/utils/CasinoUtils.h"
#include "runtime/core/Object.h"
#include "runtime/text/Label.h"

namespace Pelzo::Casino {
namespace {

std::string PayoutText(const PaytableItem& item) {
  return "<sprite name=\"Coin\">" + CoinUtils::ConvertNumberToCoinString(item.Payout);
}

Label* LabelNamed(Object& row, std::string_view name) {
  Object* child = row.FindChild(name);
  return child ? child->Find<Label>() : nullptr;
}

}  // namespace

PELZO_REGISTER(PaytableButton);
PELZO_REGISTER(PaytableLeaderboardEntry);
PELZO_REGISTER(PaytableScrollList);
PELZO_REGISTER(PaytableDrawer);

void PaytableButton::Describe(Description<PaytableButton>& d) {
  d.Base<ImageButton>().Field("CloseSkin", &PaytableButton::CloseSkin);
}

void PaytableLeaderboardEntry::Describe(Description<PaytableLeaderboardEntry>& d) {
  d.Field("headerText", &PaytableLeaderboardEntry::headerText)
      .Field("prizeText", &PaytableLeaderboardEntry::prizeText)
      .Field("profileImage", &PaytableLeaderboardEntry::profileImage, Required);
}

void PaytableLeaderboardEntry::SetPlayerData(const TournamentEntry* entry) {
  const std::string name = entry ? Markup::Inert(CasinoUtils::ShortenName(entry->DisplayName)) : "Player N.";
  headerText.Set({{"$Name", name}, {"$Score", CoinUtils::ConvertNumberToCoinString(entry ? entry->Score : 0)}});
  if (!entry) return profileImage->ResetImage();
  profileImage->SetPlayer(entry->ImageUrl, 0, entry->UserVIPTier);
}

void PaytableLeaderboardEntry::SetPayoutData(const PaytableItem* item) {
  if (!item) return prizeText.Clear();
  prizeText.Set(PayoutText(*item));
}

void PaytableScrollList::Describe(Description<PaytableScrollList>& d) {
  d.Base<RecyclingList>().Field("PaytableListItem", &PaytableScrollList::PaytableListItem, Required);
}

void PaytableScrollList::SetItems(std::vector<PaytableItem> items) {
  Data = std::move(items);
  if (RowCount() == std::ssize(Data)) return RefreshRows();
  ResetRows(static_cast<int>(Data.size()));
}

void PaytableScrollList::FillRow(Object& view, int index) {
  if (Label* rank = LabelNamed(view, "Rank")) rank->SetPlainText(Data[index].Rank);
  if (Label* payout = LabelNamed(view, "Payout")) payout->SetText(PayoutText(Data[index]));
}

void PaytableDrawer::Describe(Description<PaytableDrawer>& d) {
  d.Base<AnimatedComponent>()
      .Field("places", &PaytableDrawer::places)
      .Field("infoButton", &PaytableDrawer::infoButton, Required)
      .Field("scrollList", &PaytableDrawer::scrollList, Required);
}

void PaytableDrawer::SetLeaderData(Standings::Entries leaders) {
  for (std::size_t i = 0; i < places.size(); ++i) places[i]->SetPlayerData(i < leaders.size() ? &leaders[i] : nullptr);
}

void PaytableDrawer::SetPaytableData(const INetworkData& payoutBuckets) {
  std::vector<PaytableItem> items;
  for (const INetworkData& bucket : payoutBuckets) {
    items.push_back({bucket.Text("ranks"), bucket.Try<std::int64_t>("amount").value_or(0)});
  }
  for (std::size_t i = 0; i < places.size(); ++i) places[i]->SetPayoutData(i < items.size() ? &items[i] : nullptr);
  scrollList->SetItems(std::move(items));
}

void PaytableDrawer::EnableStep() {
  AnimatedComponent::EnableStep();
  whileEnabled.Add(infoButton->ClickEvent, {this, &PaytableDrawer::InfoClickHandler});
}

void PaytableDrawer::InfoClickHandler() {
  Hide();
  InfoClickEvent();
}

bool PaytableDrawer::IsPointerInside() const {
  const Object* hit = Pointer::Instance().HitAt(Pointer::Instance().Position());
  return hit && hit->FindInParents<PaytableDrawer>() == this;
}

}  // namespace Pelzo::Casino
