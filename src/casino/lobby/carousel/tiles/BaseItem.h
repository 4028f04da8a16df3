#pragma once

#include <memory>

#include "model/items/ItemModels.h"
#include "runtime/pointer/PointerTargets.h"
#include "toolkit/audio/ClipLease.h"

namespace Pelzo::Casino {

using ItemModelPointer = std::shared_ptr<BaseItemModel>;

/// Anything in the carousel that can be tapped: a game's tile, a panel, or a promotion within one.
/// The strip hears the taps, and asks the tile.
class BaseItem : public Component, public IHoverTarget {
 public:
  static void Describe(Description<BaseItem>& d);

  /// It asks its container to remove it.
  Event<BaseItem&> RemoveItemRequest;

  /// The container calls it first of all. The tile's object takes the model's id for its name.
  virtual void SetDataModel(const ItemModelPointer& dataModel);
  const BaseItemModel& Model() const { return *model; }
  const std::string& ID() const { return model->Id; }

  /// The carousel begins, or ceases, to take taps.
  virtual void Activate() {}
  virtual void Deactivate() {}
  /// For a tile that holds others.
  virtual void RemoveItem(const std::string&) {}

  virtual void OnItemDown() {}
  /// Says whether the tap selects it.
  virtual bool OnItemClick();
  void PointerEntered(const PointerState&) override { AudioOver.Play(); }

 protected:
  void SendClickAnalytic() const;

 private:
  ClipLease AudioDown{*this};
  ClipLease AudioOver{*this};

  ItemModelPointer model;
};

}  // namespace Pelzo::Casino
