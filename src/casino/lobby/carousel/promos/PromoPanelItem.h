#pragma once

#include "casino/lobby/carousel/promos/PromoItem.h"

namespace Pelzo::Casino {

/// A tile that shows its promotions one after the other while it is in view. It stays when the last one has gone.
class PromoPanelItem : public BaseItem, public IClickTarget {
 public:
  static void Describe(Description<PromoPanelItem>& d);

  /// A click on the panel, with the promotion that shows. The strip hears of taps by itself.
  Event<const BaseItemModel&> OnItemSelect;

  void SetDataModel(const ItemModelPointer& dataModel) override;
  void Activate() override { clicksSelect = true; }
  void Deactivate() override { clicksSelect = false; }
  /// Removes the first promotion of this id.
  void RemoveItem(const std::string& id) override;
  void PointerClicked(const PointerState&) override;

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  struct Promotion {
    std::shared_ptr<PromoItemModel> model;
    /// Made when its turn first comes.
    Ref<PromoItem> item;
  };

  PromoItem* CreateItem(Promotion& promotion);
  void ShowNextItem();
  void ScheduleSwitch();
  void DestroyRemovedItems();
  void ClearItems();

  Ref<Object> PromosContainer;
  /// Seconds from the end of a promotion's show clip to the next promotion.
  float ItemSwitchTimeInterval = 3;

  std::vector<Promotion> promotions;
  std::size_t nextIndex = 0;
  Ref<PromoItem> currentItem;
  /// Removed, and still hiding.
  std::vector<Ref<PromoItem>> scheduledForDestruction;
  RoutineHandle pendingSwitch;
  bool clicksSelect = true;
};

}  // namespace Pelzo::Casino
