#pragma once

#include <memory>

#include "host/network/messages/IDataUpdate.h"
#include "model/items/ItemModels.h"
#include "runtime/core/Component.h"

namespace Pelzo {
class Camera;
}

namespace Pelzo::Casino {

class Carousel;
class ItemsPanel;
class SlotItem;

/// The lobby's way to the game carousel. It builds the carousel that a login reply describes, under its own object,
/// and keeps it up to date from later messages. Switching its object off hides the carousel; it still takes messages.
///
/// An operation does nothing while there is no carousel, or no tile of that id.
class CarouselController : public Component, public IDataUpdate {
 public:
  static void Describe(Description<CarouselController>& d);

  /// The player tapped a tile or a promotion. A locked game is reported too: a `SlotItemModel` tells its state.
  Event<const BaseItemModel&> CarouselItemSelectEvent;

  void UpdateData(const INetworkData& message) override;

  /// Lets taps select, and has every tile show its state afresh, which ends any display of progress.
  void Activate();
  /// Taps select nothing, also on a carousel that is built later. The strip can still be dragged.
  void Deactivate();

  void AddItem(std::shared_ptr<BaseItemModel> itemModel, int atIndex);
  /// Removes the tile, or the promotion within a panel.
  void RemoveItem(const std::string& itemID);
  /// Glides the tile to the middle of the screen, as far as the ends of the strip allow.
  void ScrollTo(const std::string& itemID);

  /// From 0 to 1. At 1 the display ends, and the game counts as downloaded.
  void ShowGameLoadProgress(const std::string& gameID, float progress);
  /// Takes the display of progress off the tile.
  void ResetGameState(const std::string& gameID);

 protected:
  void WakeStep() override;

 private:
  void LoginHandler(const INetworkData& message);
  void GameUnlockedHandler(const INetworkData& message);
  void TournamentHandler(const INetworkData& message);
  void UpdateVIPLevel(const INetworkData& player);

  void ChangeSkin(const AssetId& skin);
  /// Null while there is no carousel. The tiles are made here, when something needs them or else before the frame is
  /// drawn, so that logins in quick succession make them once.
  ItemsPanel* FilledStrip();
  SlotItem* FindGameTile(const std::string& gameID);

  Ref<Camera> camera;

  Ref<Carousel> carousel;
  AssetId carouselAssetId;
  /// What the last login lists, until its tiles are made.
  INetworkData slots;
  bool isActivated = true;
};

}  // namespace Pelzo::Casino
