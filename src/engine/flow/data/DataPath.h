#pragma once

#include "host/network/messages/INetworkData.h"
#include "runtime/describe/FieldCodec.h"

namespace Pelzo::Games {

/// The way to a node: keys divided by backslashes, as in `SpinResult\Winnings\Total`. The empty path leads nowhere
/// further. As a field it is written like a text, and not in double quotes.
class DataPath {
 public:
  DataPath() = default;
  DataPath(std::string_view path);
  DataPath(const char* path) : DataPath(std::string_view(path)) {}

  /// Absent as soon as a key is.
  INetworkData Find(INetworkData from) const;
  const std::vector<std::string>& Keys() const { return keys; }
  bool IsEmpty() const { return keys.empty(); }

 private:
  std::vector<std::string> keys;
};

/// As a field it is written as a list, or as just the one path.
struct DataPaths : std::vector<DataPath> {
  using vector::vector;

  /// A node for each path, in order and perhaps absent. Without paths it is `from` alone.
  std::vector<INetworkData> FindAll(const INetworkData& from) const;
};

}  // namespace Pelzo::Games

namespace Pelzo {

template <>
struct FieldCodec<Games::DataPath> {
  static void Read(Games::DataPath& field, ValueReader& reader);
};

template <>
struct FieldCodec<Games::DataPaths> {
  static void Read(Games::DataPaths& field, ValueReader& reader);
};

}  // namespace Pelzo
