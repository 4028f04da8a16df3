#include "casino/lobby/carousel/CarouselController.h"

#include "casino/lobby/carousel/Carousel.h"
#include "casino/lobby/carousel/tiles/SlotItem.h"
#include "host/content/AvailableGames.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "host/network/messages/ServerUpdates.h"
#include "integration/IGameLayer.h"
#include "model/items/ItemTypes.h"
#include "runtime/core/Application.h"
#include "runtime/core/Singleton.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {
namespace {

/// The server tells which games have a tournament, but not for how long.
constexpr std::int64_t FarFuture = 1234567899999999;

/// None for a game that this build cannot run, and for a type that it does not know.
ItemModelPointer ModelOfEntry(const INetworkData& entry) {
  using namespace CarouselItemTypes;
  const std::string type = entry.Text("type");
  if (type == PROMO_PANEL) return std::make_shared<PromoPanelItemModel>(entry);
  if (type == COMING_SOON) return std::make_shared<SlotItemModel>(entry);
  if ((type != SLOT && type != PROGRESSIVE_SLOT) || !AvailableGames::IsSupported(entry.Text("id"))) return nullptr;

  auto game = std::make_shared<SlotItemModel>(entry);
  const IGameLayer* layer = Existing<IGameLayer>();
  game->isDownloaded = layer && layer->AreAssetsAvailable(game->Id);
  return game;
}

}  // namespace

PELZO_REGISTER(CarouselController);

void CarouselController::Describe(Description<CarouselController>& d) {
  d.Field("camera", &CarouselController::camera, Required);
}

void CarouselController::UpdateData(const INetworkData& message) {
  using Self = CarouselController;
  static const CommandTable<Self> commands{
      {ServerCommands::SessionStarts, &Self::LoginHandler},
      {ServerEvents::GameUnlocked, &Self::GameUnlockedHandler},
      {ServerEvents::PurchaseTimedPromo, [](Self& self, const INetworkData& m) { self.RemoveItem(m.Text("data.id")); }},
      {ServerUpdates::TournamentCarouselUpdate, &Self::TournamentHandler},
  };
  if (!commands.Dispatch(*this, message)) UpdateVIPLevel(message.At("data.player"));
}

void CarouselController::Activate() {
  isActivated = true;
  if (carousel) carousel->Strip().Activate();
}

void CarouselController::Deactivate() {
  isActivated = false;
  if (carousel) carousel->Strip().Deactivate();
}

void CarouselController::AddItem(std::shared_ptr<BaseItemModel> itemModel, int atIndex) {
  if (ItemsPanel* strip = FilledStrip()) strip->AddItem(itemModel, atIndex);
}

void CarouselController::RemoveItem(const std::string& itemID) {
  if (ItemsPanel* strip = FilledStrip(); strip && !itemID.empty()) strip->RemoveItem(itemID);
}

void CarouselController::ScrollTo(const std::string& itemID) {
  if (ItemsPanel* strip = FilledStrip()) strip->ScrollTo(itemID);
}

void CarouselController::ShowGameLoadProgress(const std::string& gameID, float progress) {
  if (SlotItem* tile = FindGameTile(gameID)) tile->ShowProgress(progress);
}

void CarouselController::ResetGameState(const std::string& gameID) {
  if (SlotItem* tile = FindGameTile(gameID)) tile->ResetGameState();
}

void CarouselController::WakeStep() { App().PhaseEvent(Phase::Animation) += {this, &CarouselController::FilledStrip}; }

void CarouselController::LoginHandler(const INetworkData& message) {
  const INetworkData data = message.At("data.carouselData");
  if (!data) return;
  if (const AssetId skin = data.Asset(); !skin.IsEmpty() && skin != carouselAssetId) ChangeSkin(skin);
  // Without a carousel no game can be reached.
  if (!carousel) ChangeSkin(AssetId(CasinoAssetBundles::Carousel, "Carousel"));
  if (data["slots"]) slots = data["slots"];
}

ItemsPanel* CarouselController::FilledStrip() {
  if (!carousel) return nullptr;
  if (const INetworkData entries = std::exchange(slots, {})) {
    std::vector<ItemModelPointer> models;
    for (const INetworkData& entry : entries) {
      if (ItemModelPointer model = ModelOfEntry(entry)) models.push_back(std::move(model));
    }
    carousel->SetDataModel(models);
    if (!isActivated) Deactivate();
  }
  return &carousel->Strip();
}

void CarouselController::GameUnlockedHandler(const INetworkData& message) {
  if (SlotItem* tile = FindGameTile(message.Text("data.machineId"))) tile->Unlock();
}

void CarouselController::TournamentHandler(const INetworkData& message) {
  for (const INetworkData& machine : message.At("data.machines")) {
    if (SlotItem* tile = FindGameTile(machine.Text())) tile->SetPartyTournamentAvailable(FarFuture);
  }
}

void CarouselController::UpdateVIPLevel(const INetworkData& player) {
  const auto vipLevel = player.Try<std::string>("vipLevel");
  if (!vipLevel) return;
  if (ItemsPanel* strip = FilledStrip()) strip->SetVIPLevel(*vipLevel);
}

// The old skin stays until the new one is known to be there.
void CarouselController::ChangeSkin(const AssetId& skin) {
  const Template<Carousel> carouselDef = LoadTemplate<Carousel>(skin);
  if (!carouselDef) return;
  if (carousel) carousel->Owner().Destroy();
  carouselAssetId = skin;
  carousel = &carouselDef.Instantiate(&Owner());
  carousel->Init(*camera);
  carousel->Strip().OnItemSelect += {this, [this](const BaseItemModel& item) { CarouselItemSelectEvent(item); }};
}

SlotItem* CarouselController::FindGameTile(const std::string& gameID) {
  const ItemsPanel* strip = FilledStrip();
  return strip ? dynamic_cast<SlotItem*>(strip->GetSingleItem(gameID)) : nullptr;
}

}  // namespace Pelzo::Casino
