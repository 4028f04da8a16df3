/*
 * Decides which kinds of node may stand in for another when a value is read, and whether a path
 * leads to a node.
 */
#include "engine/flow/data/DataForwarderUtility.h"

namespace Pelzo::Games::DataForwarderUtility {

bool ValidateType(DataType dataType, DataType parseType) {
  using enum DataType;
  switch (parseType) {
    case Float:
      return dataType == Float || dataType == Int;
    case FloatArray:
      return dataType == FloatArray || dataType == IntArray;
    case Object:
      return true;
    case ObjectArray:
      return dataType == FloatArray || dataType == IntArray || dataType == ObjectArray || dataType == StringArray;
    default:
      return dataType == parseType;
  }
}

bool DataExists(const INetworkData& data, const DataPath& path, std::optional<DataType> dataType) {
  // Find returns the data itself for a path without keys, so the empty path has to be ruled out
  // separately below.
  const INetworkData node = path.Find(data);
  return !path.IsEmpty() && node && (!dataType || node.GetDataType() == *dataType);
}

}  // namespace Pelzo::Games::DataForwarderUtility
