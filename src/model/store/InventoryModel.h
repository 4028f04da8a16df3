#pragma once

#include "model/store/CoinStoreModel.h"

namespace Pelzo::Casino {

struct HourlyBonusModel : IDataUpdate {
  void UpdateData(const INetworkData& record) override { Inventory = record; }

  /// The "hourlyBonus" record, as it was received.
  INetworkData Inventory;
};

/// The last "StoreInventoryUpdate", kept for error reports. The store's screens have a `CoinStoreModel` of their own.
struct InventoryModel : IDataUpdate {
  /// Takes the message's "data", and keeps nothing of the one before.
  void UpdateData(const INetworkData& data) override {
    CoinStore.emplace().UpdateData(data["coinStore"]);
    HourlyBonus.UpdateData(data["hourlyBonus"]);
  }

  std::optional<CoinStoreModel> CoinStore;
  HourlyBonusModel HourlyBonus;
};

}  // namespace Pelzo::Casino
