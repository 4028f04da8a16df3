#pragma once

#include "engine/flow/data/DataPath.h"

namespace Pelzo::Games {

namespace DataForwarderUtility {

/// Whether a node of the first kind may be read as the second.
bool ValidateType(DataType dataType, DataType parseType);

/// Whether there is a node at the path, of that kind if one is given. There is none at the empty path.
bool DataExists(const INetworkData& data, const DataPath& path, std::optional<DataType> dataType = {});

/// Sets the value, if the node at the path converts to it, and says whether it did.
template <class T>
bool ExtractData(const INetworkData& data, const DataPath& path, T& value) {
  return !path.IsEmpty() && path.Find(data).Read({}, value);
}

}  // namespace DataForwarderUtility

/// The kind of node that holds a `T`.
template <class T>
constexpr DataType KindOf = std::is_integral_v<T> ? DataType::Int : DataType::Float;
template <>
inline constexpr DataType KindOf<bool> = DataType::Bool;
template <>
inline constexpr DataType KindOf<std::string> = DataType::String;
template <>
inline constexpr DataType KindOf<std::vector<int>> = DataType::IntArray;
template <>
inline constexpr DataType KindOf<std::vector<std::string>> = DataType::StringArray;

/// The node's value if it is of that very kind and fits: neither "3" nor 3.5 is an `int`.
template <class T>
std::optional<T> Exactly(const INetworkData& node) {
  return node.GetDataType() == KindOf<T> ? node.Try<T>() : std::nullopt;
}

/// The lists in an object whose keys are "0", "1" and so on. One that is missing or of another kind comes back empty.
template <class T>
std::vector<std::vector<T>> ReadNumbered(const INetworkData& object) {
  std::vector<std::vector<T>> lists;
  for (int i = 0; i < object.Size(); ++i) {
    lists.push_back(Exactly<std::vector<T>>(object[std::to_string(i)]).value_or(std::vector<T>()));
  }
  return lists;
}

/// The same if it is an object and every list in it could be read.
template <class T>
std::optional<std::vector<std::vector<T>>> ReadAllNumbered(const INetworkData& object) {
  auto lists = ReadNumbered<T>(object);
  if (!object.IsObject() || std::ranges::any_of(lists, &std::vector<T>::empty)) return std::nullopt;
  return lists;
}

}  // namespace Pelzo::Games
