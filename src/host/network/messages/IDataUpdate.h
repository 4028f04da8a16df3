#pragma once

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// Whatever consumes server messages. It looks at the "command", most easily through a `CommandTable`, and ignores
/// those that it does not know.
class IDataUpdate {
 public:
  virtual ~IDataUpdate() = default;

  virtual void UpdateData(const INetworkData& message) = 0;
};

}  // namespace Pelzo
