#pragma once

#include <string>
#include <vector>

#include "host/network/messages/IDataUpdate.h"
#include "model/items/ItemModels.h"
#include "runtime/base/Callback.h"

// What the footer asks of its tenants, which belong to the store and to the social features. A button plays its role
// besides being a `FooterButton`. It gets every message if it is an `IDataUpdate`, and hears of the next player if it
// is an `IPlayerKeeper`.
namespace Pelzo::Casino {

class IGiftsButton {
 public:
  virtual ~IGiftsButton() = default;
  virtual void UpdateFacebookPermissions(const std::vector<std::string>& permissions) = 0;
};

class IBannerStrip {
 public:
  virtual ~IBannerStrip() = default;

  Event<const BannerModel&> BannerClickEvent;

  /// The footer has come to rest on the screen.
  virtual void StartBannerRollout() = 0;
  virtual void HandleFacebookLoggedOut() = 0;
};

class IHourlyBonusButton {
 public:
  enum class Modes { Default, Booster };

  virtual ~IHourlyBonusButton() = default;

  Modes CurrentMode = Modes::Booster;
  Event<> CollectEvent;
  /// With the booster's product id and store id.
  Event<const std::string&, const std::string&> PurchaseEvent;
};

/// The root of the template that a goodie bag's "topHudModule" names.
class IGoodieBagModule : public IDataUpdate {
 public:
  Event<> ModuleClickedEvent;
  Event<> GoodieBagExpiredEvent;

  virtual bool HasExpired() const = 0;
};

}  // namespace Pelzo::Casino
