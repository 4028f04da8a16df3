#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "engine/flow/data/DataPath.h"

namespace Pelzo::Games {

/// A condition that judges the server's messages itself. A `DataForwardingManager` feeds it, if one of its groupings
/// depends on it.
class IDataParsingConditional {
 public:
  virtual ~IDataParsingConditional() = default;

  /// They begin at the message's root.
  virtual const DataPaths& GetDataPaths() const = 0;
  /// With a node for each path, which is absent where the message has none.
  virtual void ParseData(const std::vector<INetworkData>& data) = 0;
};

/// A condition made of others, some of which may have to be fed.
class IDataParsingConditionalHolder {
 public:
  virtual ~IDataParsingConditionalHolder() = default;

  virtual std::span<const ConditionObject> Conditions() const = 0;
};

using ParsingConditionals = std::vector<Ref<IDataParsingConditional>>;

/// Adds those that the condition is or holds, however deep, unless they are listed already.
void FindParsingConditionals(const ConditionObject& condition, ParsingConditionals& found);

}  // namespace Pelzo::Games
