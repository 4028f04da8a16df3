#pragma once

#include "casino/lobby/carousel/HorizontalView.h"
#include "casino/lobby/carousel/StripMotion.h"
#include "casino/lobby/carousel/tiles/BaseItem.h"

namespace Pelzo::Casino {

enum class BoundProximity { None, LeftEnd, RightEnd };

/// The carousel's strip: one row of tiles that follows finger and wheel, and turns a tap into a selection.
/// Only the tiles that reach into the camera's view are active. All its measures are in the camera's world.
class ItemsPanel : public Component, public StripFeel, public IPressTarget, public IDragTarget, public IWheelTarget {
 public:
  static void Describe(Description<ItemsPanel>& d);

  /// In every frame in which the row moves, with its step.
  Event<float> OnUpdate;
  /// In the first frame of motion, and whenever it changes.
  Event<BoundProximity> OnBoundProxUpdate;
  Event<const BaseItemModel&> OnItemSelect;
  Event<> OnItemDown;
  Event<const std::string&> OnItemAdd;
  Event<const std::string&> OnItemRemove;
  Event<> OnItemsScroll;

  void Init(Camera& cam);

  /// Replaces all tiles, and puts the row back to its left end. A model whose template is missing gets no tile.
  void SetDataModel(const std::vector<ItemModelPointer>& dataModel);
  void AddItem(const ItemModelPointer& itemModel, int atIndex);
  /// Removes the tiles of this id, and has the others drop what they hold under it.
  void RemoveItem(std::string id);
  /// The first tile of this id, or null.
  BaseItem* GetSingleItem(const std::string& id) const;

  /// Taps select only between these two. The row can always be dragged.
  void Activate();
  void Deactivate();
  void SetVIPLevel(const std::string& vipLevel);

  // Glides, none of which takes the row from a finger.

  /// Brings the tile to x 0, as far as the ends allow.
  void ScrollTo(const std::string& id);
  void Move(float distance) { motion.GlideBy(distance); }
  void OnScroll(int direction);
  void SetCurrentPage(int pageNumber) { Move(motion.Travelled() - pageNumber * PageWidth()); }
  /// The nearest page.
  int GetCurrentPage() const;
  int GetPageCount() const;

  void PointerPressed(const PointerState& pointer) override;
  void PointerReleased(const PointerState& pointer) override;
  void DragBegan(const PointerState& pointer) override;
  void Dragged(const PointerState& pointer) override;
  void DragEnded(const PointerState& pointer) override;
  void WheelTurned(const PointerState& pointer) override;

 protected:
  void FrameStep() override;
  void DisableStep() override;

 private:
  BaseItem* CreateTile(const ItemModelPointer& model);
  void SetEnds();
  void JumpTo(float travelled);
  void FitView();
  void LayOut();
  void ReportProximity();

  float Pitch() const { return ItemWidth + ItemsGap; }
  float PageWidth() const { return Pitch() * ItemsPerPage; }
  float RowLength() const { return tiles.size() * Pitch() - ItemsGap; }
  float WorldX(Vec2 screenPoint) const { return camera->ScreenToWorld(screenPoint).x; }

  float PageScrollSpeed = 300;
  int ItemsPerPage = 3;
  float ItemsYPos = 0;
  float ItemWidth = 900;
  float ItemsGap = 100;
  /// From the view's left edge to the first tile's position.
  float LeftMargin = 50;
  /// From `ItemWidth` beyond the last tile's position to the view's right edge.
  float RightMargin = 50;
  float LeftProxMargin = 250;
  float RightProxMargin = 250;

  Ref<Camera> camera;
  HorizontalView view;
  StripMotion motion{*this};
  std::vector<Ref<BaseItem>> tiles;
  std::optional<int> fingerId;
  std::optional<BoundProximity> proximity;
  bool tapsSelect = true;
  /// The finger came down on a row in motion, so it is no tap even if the row has stopped by the time it lifts.
  bool pressBrakes = false;
};

}  // namespace Pelzo::Casino
