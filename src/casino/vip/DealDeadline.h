#pragma once

#include <cstdint>

#include "host/network/messages/ServerUpdates.h"
#include "model/CasinoModel.h"

namespace Pelzo::Casino {

/// The end of the last deal that the server announced with one.
class DealDeadline {
 public:
  void UpdateData(const INetworkData& message) {
    if (message.Command() == ServerUpdates::StoreInventory) message.Read("data.dealButton.expiryTime", expirationTime);
  }

  bool IsRunning() const { return expirationTime > CasinoModel::ServerTime(); }

 private:
  std::int64_t expirationTime = 0;
};

}  // namespace Pelzo::Casino
