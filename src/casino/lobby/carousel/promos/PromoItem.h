#pragma once

#include "casino/lobby/carousel/tiles/BaseItem.h"
#include "runtime/animation/Animator.h"

namespace Pelzo::Casino {

/// One promotion of a panel, which shows its template as it is. It takes no tap while it shows or hides.
class PromoItem : public BaseItem {
 public:
  static void Describe(Description<PromoItem>& d);

  Event<PromoItem&> OnShowAnimationComplete;
  Event<PromoItem&> OnHideAnimationComplete;

  void SetDataModel(const ItemModelPointer& dataModel) override;
  bool OnItemClick() override { return BaseItem::OnItemClick() && !IsAnimating; }
  virtual void SetVIPLevel(const std::string& vipLevel);

  void Show();
  void Hide();
  void Idle();
  /// Like `Idle`, but a show clip that runs goes on.
  void ShownOrIdle();

 protected:
  /// None when the server gave a promotion's template to something else.
  std::shared_ptr<PromoItemModel> promotion;

 private:
  void Play(AnimatorName state);
  void ShowAnimationComplete();
  void HideAnimationComplete();

  Ref<Animator> ComponentAnimator;

  bool IsAnimating = false;
};

}  // namespace Pelzo::Casino
