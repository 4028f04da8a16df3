/*
 * Plays a promotion's clips for showing, hiding and resting, and keeps the flag that blocks taps
 * in step with them. Show and Hide raise the flag and the completion operations lower it, while
 * Idle lowers it at once. A hidden item is made inactive and not destroyed, so its panel can show
 * it again.
 */
#include "casino/lobby/carousel/promos/PromoItem.h"

#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PromoItem);

void PromoItem::Describe(Description<PromoItem>& d) {
  d.Base<BaseItem>()
      .Field("ComponentAnimator", &PromoItem::ComponentAnimator, Required)
      .Operation("ShowAnimationComplete", &PromoItem::ShowAnimationComplete)
      .Operation("HideAnimationComplete", &PromoItem::HideAnimationComplete);
}

void PromoItem::SetDataModel(const ItemModelPointer& dataModel) {
  BaseItem::SetDataModel(dataModel);
  promotion = std::dynamic_pointer_cast<PromoItemModel>(dataModel);
}

void PromoItem::SetVIPLevel(const std::string& vipLevel) {
  if (promotion) promotion->VIPLevel = vipLevel;
}

void PromoItem::Show() {
  IsAnimating = true;
  Owner().SetActive(true);
  Play("Show");
}

void PromoItem::Hide() {
  IsAnimating = true;
  Play("Hide");
}

void PromoItem::Idle() {
  IsAnimating = false;
  Owner().SetActive(true);
  Play("Idle");
}

void PromoItem::ShownOrIdle() {
  // A show clip still in progress is left to run, yet the item takes taps from here on without
  // waiting for its end.
  if (!ComponentAnimator->IsIn("Show")) return Idle();
  IsAnimating = false;
  Owner().SetActive(true);
}

void PromoItem::Play(AnimatorName state) {
  ComponentAnimator->Play(state);
  ComponentAnimator->Advance(0);
}

void PromoItem::ShowAnimationComplete() {
  OnShowAnimationComplete(*this);
  IsAnimating = false;
}

void PromoItem::HideAnimationComplete() {
  OnHideAnimationComplete(*this);
  Owner().SetActive(false);
  IsAnimating = false;
}

}  // namespace Pelzo::Casino
