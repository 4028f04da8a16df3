/*
 * Rotates a panel through its promotions and creates each item when its turn first comes.
 * ShowNextItem brings one on, the end of its show clip starts the timer through ScheduleSwitch,
 * and the timer calls ShowNextItem again. nextIndex is the promotion after the one on show, and
 * may equal the list's size until the next switch wraps it to 0. Removed items that are still
 * hiding are destroyed when the next show clip ends, or when the panel is enabled or gets new
 * data.
 */
#include "casino/lobby/carousel/promos/PromoPanelItem.h"

#include "runtime/core/Object.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PromoPanelItem);

void PromoPanelItem::Describe(Description<PromoPanelItem>& d) {
  d.Base<BaseItem>()
      .Field("PromosContainer", &PromoPanelItem::PromosContainer, Required)
      .Field("ItemSwitchTimeInterval", &PromoPanelItem::ItemSwitchTimeInterval);
}

void PromoPanelItem::SetDataModel(const ItemModelPointer& dataModel) {
  BaseItem::SetDataModel(dataModel);
  ClearItems();
  const auto* panel = dynamic_cast<const PromoPanelItemModel*>(dataModel.get());
  if (!panel) return;
  for (const PromoItemModel& model : panel->PromoItems)
    promotions.push_back({std::make_shared<PromoItemModel>(model), {}});
  ShowNextItem();
}

void PromoPanelItem::RemoveItem(const std::string& id) {
  const auto found = std::ranges::find_if(promotions, [&](const Promotion& each) { return each.model->Id == id; });
  if (found == promotions.end()) return;
  // Copied out of the entry, because the erase below ends the entry's life.
  const Ref<PromoItem> item = found->item;
  // Keeps nextIndex on the same promotion when an earlier one goes: with A, B, C and nextIndex 2,
  // removing A leaves B, C and nextIndex 1, which is still C.
  if (found < promotions.begin() + nextIndex) --nextIndex;
  promotions.erase(found);
  if (!item) return;

  pendingSwitch.Stop();
  if (item == currentItem && !promotions.empty()) {
    // It is not destroyed yet, because ShowNextItem plays its hide clip while the next one
    // appears.
    scheduledForDestruction.push_back(item);
    return ShowNextItem();
  }
  if (item == currentItem) currentItem = nullptr;
  item->Owner().Destroy();
}

void PromoPanelItem::PointerClicked(const PointerState&) {
  if (clicksSelect && currentItem) OnItemSelect(currentItem->Model());
}

void PromoPanelItem::EnableStep() {
  DestroyRemovedItems();
  // A lone promotion on show has nothing to switch to. With none on show, the timer gives
  // ShowNextItem another try, which does nothing if the list is empty.
  if (promotions.size() > 1 || !currentItem) ScheduleSwitch();
  // Its show clip may have been cut short, and it would take no tap until that ended.
  if (currentItem) currentItem->ShownOrIdle();
}

void PromoPanelItem::DisableStep() {
  pendingSwitch.Stop();
  for (const Promotion& promotion : promotions) {
    if (promotion.item) promotion.item->Owner().SetActive(false);
  }
}

PromoItem* PromoPanelItem::CreateItem(Promotion& promotion) {
  if (promotion.item) return promotion.item.Get();
  auto* item = InstantiateTemplate<PromoItem>(promotion.model->Asset, PromosContainer.Get());
  if (!item) return nullptr;
  promotion.item = item;
  item->SetDataModel(promotion.model);
  item->RemoveItemRequest += {this, [this](BaseItem& expired) { RemoveItem(expired.ID()); }};
  item->OnShowAnimationComplete += {this, [this](PromoItem&) {
                                      DestroyRemovedItems();
                                      ScheduleSwitch();
                                    }};
  return item;
}

void PromoPanelItem::ShowNextItem() {
  if (promotions.empty()) return;
  if (nextIndex >= promotions.size()) nextIndex = 0;
  const Ref<PromoItem> previous = std::exchange(currentItem, CreateItem(promotions[nextIndex]));
  // When only one promotion is left, CreateItem returns the item already on show, and the second
  // test keeps it from being hidden.
  if (previous && previous != currentItem) previous->Hide();
  if (!currentItem) {
    // A promotion whose item cannot be made is dropped from the list. nextIndex is not advanced,
    // as it now points to the one that followed, which comes on after the usual interval.
    promotions.erase(promotions.begin() + nextIndex);
    return ScheduleSwitch();
  }
  ++nextIndex;
  // It is uncovered as the one before it leaves.
  currentItem->Owner().SetSiblingIndex(0);
  currentItem->Show();
}

void PromoPanelItem::ScheduleSwitch() {
  pendingSwitch.Stop();
  pendingSwitch = After(ItemSwitchTimeInterval, {this, &PromoPanelItem::ShowNextItem});
}

void PromoPanelItem::DestroyRemovedItems() {
  for (const auto& item : std::exchange(scheduledForDestruction, {})) item->Owner().Destroy();
}

void PromoPanelItem::ClearItems() {
  pendingSwitch.Stop();
  DestroyRemovedItems();
  for (const Promotion& promotion : std::exchange(promotions, {})) {
    if (promotion.item) promotion.item->Owner().Destroy();
  }
  currentItem = nullptr;
  nextIndex = 0;
}

}  // namespace Pelzo::Casino
