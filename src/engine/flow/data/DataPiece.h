#pragma once

#include <variant>

#include "engine/flow/data/DataPath.h"
#include "runtime/describe/Description.h"

namespace Pelzo {

BOOST_DESCRIBE_ENUM(DataType, Array, Bool, BoolArray, Float, FloatArray, Int, IntArray, Object, ObjectArray, String,
                    StringArray, Undefined)

}  // namespace Pelzo

namespace Pelzo::Games {

/// What a piece can hold. The first alternative stands for no value.
using DataValue = std::variant<std::monostate, bool, int, std::int64_t, float, double, std::string, INetworkData,
                               std::vector<bool>, std::vector<int>, std::vector<std::int64_t>, std::vector<float>,
                               std::vector<double>, std::vector<std::string>, std::vector<INetworkData>>;

/// What a label says of a value. Tags that the server may have sent show letter for letter. A list has no text.
std::optional<std::string> TextOf(const DataValue& value);

/// A named, typed value that a generic forwarder looks for in each node that it gets:
///
///     { name: Left, paths: SpinResult\FreeGames\Left, type: Int, maintainOldData: true }
struct DataPiece {
  static void Describe(Description<DataPiece>& d);

  /// One name, or several divided by commas. Without one, the piece goes by the last key of its first path.
  std::string name;
  DataPaths paths;
  DataType type = DataType::Int;
  /// Numbers are kept as `std::int64_t` or `double`, as coins must be.
  bool use64Bit = false;
  /// Without its value the forwarder delivers nothing.
  bool required = false;
  /// Its value stands in for it in later nodes that lack it.
  bool maintainOldData = false;

  DataValue value;
  /// A node at one of its paths was found in the present message.
  bool HasFreshData = false;
  /// Why paths gave no value in the present message.
  std::vector<std::string> FailedPaths;

  std::vector<std::string> Names() const;
  bool HasValue() const { return value.index() != 0; }

  /// Takes its value from the node at the path. A path that leads nowhere leaves the value as it is.
  void Read(const INetworkData& from, const DataPath& path);
  /// Forgets the present message.
  void Cleanup();
};

}  // namespace Pelzo::Games
