#include "casino/hud/footer/GoodieBagSlot.h"

#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerUpdates.h"
#include "runtime/base/Relay.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {

PELZO_REGISTER(GoodieBagSlot);

void GoodieBagSlot::Describe(Description<GoodieBagSlot>& d) {
  d.Field("promotionContainer", &GoodieBagSlot::promotionContainer, Required)
      .Field("buyCoins", &GoodieBagSlot::buyCoins, Required);
}

void GoodieBagSlot::UpdateData(const INetworkData& message) {
  using namespace ServerCommands;
  static const CommandTable<GoodieBagSlot> commands{
      {{AuthenticateUser, LoginEmail, LoginFacebook, LoginGuest}, &GoodieBagSlot::LoginHandler},
      {ServerUpdates::PromoGoodieBagProgressUpdate, &GoodieBagSlot::ProgressHandler},
  };
  commands.Dispatch(*this, message);
  if (module) module->UpdateData(message);
}

void GoodieBagSlot::RemoveIfExpired() {
  if (module && module->HasExpired()) DestroyGoodieBagWidget();
}

void GoodieBagSlot::LoginHandler() {
  if (!promotionContainer->IsActive()) DestroyGoodieBagWidget();
}

// A module that cannot be made leaves the button for coins in its place.
void GoodieBagSlot::ProgressHandler(const INetworkData& message) {
  const AssetId id = message.Asset("data.topHudModule");
  // An update may leave out what has not changed.
  if (!id.IsEmpty() && id != moduleId) DestroyGoodieBagWidget();
  if (!id.IsEmpty() && !module) CreateModule(id);
  ShowModule(static_cast<bool>(module));
}

void GoodieBagSlot::CreateModule(const AssetId& id) {
  module = InstantiateTemplate<IGoodieBagModule>(id, promotionContainer.Get());
  if (!module) return;
  moduleId = id;
  module->ModuleClickedEvent += Relay(this, ModuleClickedEvent);
  module->GoodieBagExpiredEvent += {this, &GoodieBagSlot::DestroyGoodieBagWidget};
}

void GoodieBagSlot::DestroyGoodieBagWidget() {
  module = nullptr;
  for (Object* child : promotionContainer->Children()) child->Destroy();
  ShowModule(false);
}

void GoodieBagSlot::ShowModule(bool show) {
  buyCoins->SetActive(!show);
  promotionContainer->SetActive(show);
}

}  // namespace Pelzo::Casino
