#include "casino/lobby/carousel/ItemsPanel.h"

#include <cmath>

#include "casino/lobby/carousel/promos/PromoItem.h"
#include "host/errors/ErrorLogger.h"
#include "runtime/core/Clock.h"
#include "toolkit/assets/AssetTemplates.h"
#include "toolkit/buttons/PriceGuard.h"

namespace Pelzo::Casino {
namespace {

/// Within a promotion panel it is the promotion.
BaseItem* TilePressedBy(const PointerState& pointer) {
  return pointer.hitAtPress ? pointer.hitAtPress->FindInParents<BaseItem>() : nullptr;
}

}  // namespace

PELZO_REGISTER(ItemsPanel);

void ItemsPanel::Describe(Description<ItemsPanel>& d) {
  using Self = ItemsPanel;
  d.Field("DragAnimSmoothTime", &Self::DragAnimSmoothTime)
      .Field("EndDragAnimSmoothTime", &Self::EndDragAnimSmoothTime)
      .Field("EndDragAnimStepSize", &Self::EndDragAnimStepSize)
      .Field("OverthrowFriction", &Self::OverthrowFriction)
      .Field("PageFlipSmoothTime", &Self::PageFlipSmoothTime)
      .Field("PageScrollSpeed", &Self::PageScrollSpeed)
      .Field("ItemsPerPage", &Self::ItemsPerPage)
      .Field("ItemsYPos", &Self::ItemsYPos)
      .Field("ItemWidth", &Self::ItemWidth)
      .Field("ItemsGap", &Self::ItemsGap)
      .Field("LeftMargin", &Self::LeftMargin)
      .Field("RightMargin", &Self::RightMargin)
      .Field("LeftProxMargin", &Self::LeftProxMargin)
      .Field("RightProxMargin", &Self::RightProxMargin);
}

void ItemsPanel::Init(Camera& cam) {
  camera = &cam;
  FitView();
}

void ItemsPanel::SetDataModel(const std::vector<ItemModelPointer>& dataModel) {
  for (const auto& tile : std::exchange(tiles, {})) tile->Owner().Destroy();
  for (const auto& model : dataModel) {
    if (BaseItem* tile = CreateTile(model)) {
      tiles.emplace_back(tile);
    } else {
      ErrorLogger::Log("Unable to find carousel item " + model->Asset.Text);
    }
  }
  JumpTo(0);
}

void ItemsPanel::AddItem(const ItemModelPointer& itemModel, int atIndex) {
  BaseItem* tile = CreateTile(itemModel);
  if (!tile) return ErrorLogger::Log("Unable to add carousel item " + itemModel->Asset.Text);
  tiles.emplace(tiles.begin() + std::clamp<int>(atIndex, 0, tiles.size()), tile);
  SetEnds();
  motion.Settle();
  LayOut();
  OnItemAdd(itemModel->Id);
}

void ItemsPanel::RemoveItem(std::string id) {
  for (const auto& tile : tiles) tile->RemoveItem(id);
  if (!GetSingleItem(id)) return;
  for (const auto& tile : tiles) {
    if (tile->ID() == id) tile->Owner().Destroy();
  }
  std::erase_if(tiles, [](const auto& tile) { return tile->Owner().IsDestroyed(); });
  SetEnds();
  motion.Settle();
  LayOut();
  OnItemRemove(id);
}

BaseItem* ItemsPanel::GetSingleItem(const std::string& id) const {
  const auto found = std::ranges::find_if(tiles, [&](const auto& tile) { return tile->ID() == id; });
  return found == tiles.end() ? nullptr : found->Get();
}

void ItemsPanel::Activate() {
  for (const auto& tile : tiles) tile->Activate();
  tapsSelect = true;
}

void ItemsPanel::Deactivate() {
  for (const auto& tile : tiles) tile->Deactivate();
  tapsSelect = false;
}

void ItemsPanel::SetVIPLevel(const std::string& vipLevel) {
  for (const auto& tile : tiles) {
    if (auto* promotion = dynamic_cast<PromoItem*>(tile.Get())) promotion->SetVIPLevel(vipLevel);
  }
}

void ItemsPanel::ScrollTo(const std::string& id) {
  if (const BaseItem* tile = GetSingleItem(id)) Move(-tile->GetTransform().WorldPosition().x);
}

void ItemsPanel::OnScroll(int direction) {
  if (motion.IsDragged()) return;
  motion.GlideFurther(direction * PageScrollSpeed);
  OnItemsScroll();
}

int ItemsPanel::GetCurrentPage() const { return std::ceil(std::abs(motion.Travelled()) / PageWidth() - 0.5f); }

int ItemsPanel::GetPageCount() const { return std::ceil(static_cast<float>(tiles.size()) / ItemsPerPage); }

void ItemsPanel::PointerPressed(const PointerState& pointer) {
  if (fingerId) return;
  if (BaseItem* tile = TilePressedBy(pointer)) tile->OnItemDown();
  motion.Brake();
  pressBrakes = motion.IsMoving();
  OnItemDown();
}

void ItemsPanel::PointerReleased(const PointerState& pointer) {
  // Nothing is under a pointer that was taken away.
  BaseItem* tile = pointer.hitNow ? TilePressedBy(pointer) : nullptr;
  if (!tapsSelect || pressBrakes || motion.IsMoving() || !tile || !PriceGuard::Allows(pointer)) return;
  if (!tile->OnItemClick()) return;
  OnItemSelect(tile->Model());
}

void ItemsPanel::DragBegan(const PointerState& pointer) {
  if (fingerId) return;
  fingerId = pointer.id;
  pressBrakes = true;
  motion.BeginDrag(WorldX(pointer.pressPosition), WorldX(pointer.position));
}

void ItemsPanel::Dragged(const PointerState& pointer) {
  if (fingerId == pointer.id) motion.DragTo(WorldX(pointer.position));
}

void ItemsPanel::DragEnded(const PointerState& pointer) {
  if (fingerId != pointer.id) return;
  fingerId.reset();
  motion.EndDrag(WorldX(pointer.position));
}

void ItemsPanel::WheelTurned(const PointerState& pointer) {
  motion.GlideFurther((pointer.delta.y - pointer.delta.x) * PageScrollSpeed);
}

void ItemsPanel::FrameStep() {
  if (camera && view != HorizontalView::Of(*camera)) FitView();
  if (!motion.IsMoving()) return;
  const float step = motion.Advance(Time().Delta());
  LayOut();
  OnUpdate(step);
  ReportProximity();
}

// A game may open under a dragging finger, whose lifting the strip then never hears.
void ItemsPanel::DisableStep() {
  if (std::exchange(fingerId, std::nullopt)) motion.Drop();
}

BaseItem* ItemsPanel::CreateTile(const ItemModelPointer& model) {
  auto* tile = InstantiateTemplate<BaseItem>(model->Asset, &Owner());
  if (!tile) return nullptr;
  tile->GetTransform().SetWorldPosition({0, ItemsYPos, tile->GetTransform().WorldPosition().z});
  tile->SetDataModel(model);
  tile->RemoveItemRequest += {this, [this](BaseItem& item) { RemoveItem(item.ID()); }};
  return tile;
}

void ItemsPanel::SetEnds() { motion.SetEnds(view.left + LeftMargin, view.right - RightMargin - RowLength()); }

void ItemsPanel::JumpTo(float travelled) {
  fingerId.reset();
  SetEnds();
  motion.JumpTo(travelled);
  LayOut();
}

void ItemsPanel::FitView() {
  const float travelled = motion.Travelled();
  view = HorizontalView::Of(*camera);
  JumpTo(travelled);
  OnUpdate(travelled - motion.Travelled());
}

void ItemsPanel::LayOut() {
  for (std::size_t k = 0; k < tiles.size(); ++k) {
    view.Place(tiles[k]->Owner(), motion.Position() + k * Pitch(), ItemWidth / 2);
  }
}

void ItemsPanel::ReportProximity() {
  const float x = motion.Position();
  const BoundProximity now = x > view.left - LeftProxMargin                   ? BoundProximity::LeftEnd
                             : x < view.right + RightProxMargin - RowLength() ? BoundProximity::RightEnd
                                                                              : BoundProximity::None;
  if (std::exchange(proximity, now) != now) OnBoundProxUpdate(now);
}

}  // namespace Pelzo::Casino
