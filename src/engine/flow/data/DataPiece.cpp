/*
 * Turns nodes into typed values for named pieces, and such values into text. Read finds the node
 * at one path, checks that its kind may be read as the piece's type, and converts it. If that
 * leaves the piece without a value, the path is noted with the reason. Cleanup then readies the
 * piece for the next message.
 */
#include "engine/flow/data/DataPiece.h"

#include <fmt/ranges.h>

#include <boost/algorithm/string/trim.hpp>

#include "engine/flow/data/DataForwarderUtility.h"
#include "runtime/base/Text.h"
#include "runtime/text/Markup.h"

namespace Pelzo::Games {
namespace {

template <class Narrow, class Wide = Narrow>
DataValue ValueAs(const INetworkData& node, bool wide = false) {
  // This calls the same template with Wide in the place of Narrow and the flag back at false, so
  // it goes one step deep.
  if (wide) return ValueAs<Wide>(node);
  std::optional<Narrow> value = node.Try<Narrow>();
  return value ? DataValue(std::in_place_type<Narrow>, std::move(*value)) : DataValue();
}

DataValue ValueOf(const INetworkData& node, DataType type, bool wide) {
  // An Int node passes for a Float piece, so 3 can be read as a float, but a Float node is refused
  // for an Int piece.
  if (!DataForwarderUtility::ValidateType(node.GetDataType(), type)) return {};
  switch (type) {
    case DataType::Array:
    case DataType::ObjectArray:
      return ValueAs<std::vector<INetworkData>>(node);
    case DataType::Bool:
      return ValueAs<bool>(node);
    case DataType::BoolArray:
      return ValueAs<std::vector<bool>>(node);
    case DataType::Float:
      return ValueAs<float, double>(node, wide);
    case DataType::FloatArray:
      return ValueAs<std::vector<float>, std::vector<double>>(node, wide);
    case DataType::Int:
      return ValueAs<int, std::int64_t>(node, wide);
    case DataType::IntArray:
      return ValueAs<std::vector<int>, std::vector<std::int64_t>>(node, wide);
    case DataType::Object:
      return ValueAs<INetworkData>(node);
    case DataType::String:
      return ValueAs<std::string>(node);
    case DataType::StringArray:
      return ValueAs<std::vector<std::string>>(node);
    case DataType::Undefined:
      break;
  }
  return {};
}

/// For a path that gave no value.
std::string ExplainFailure(INetworkData node, const DataPath& path) {
  const std::string whole = fmt::to_string(fmt::join(path.Keys(), "\\"));
  std::string reached;
  for (const std::string& key : path.Keys()) {
    node = node[key];
    // With A\B\C where only A exists, the loop passes A and stops at B: "A\B\C Could Not Find [B]
    // @ A".
    if (!node) return fmt::format("{} Could Not Find [{}]{}", whole, key, reached);
    reached += (reached.empty() ? " @ " : "\\") + key;
  }
  return whole + " Failed To Extract Data.  Please Verify Type.";
}

}  // namespace

std::optional<std::string> TextOf(const DataValue& value) {
  const auto text = []<class T>(const T& held) -> std::optional<std::string> {
    // A bool counts as arithmetic too, so it has to be caught first, or fmt would write it as
    // "true" or "false".
    if constexpr (std::is_same_v<T, bool>) return held ? "True" : "False";
    if constexpr (std::is_arithmetic_v<T>) return fmt::to_string(held);
    if constexpr (std::is_same_v<T, std::string>) return Markup::Inert(held);
    if constexpr (std::is_same_v<T, INetworkData>) return Markup::Inert(held.ToString());
    return std::nullopt;
  };
  return std::visit(text, value);
}

void DataPiece::Describe(Description<DataPiece>& d) {
  d.Field("name", &DataPiece::name)
      .Field("paths", &DataPiece::paths, Required)
      .Field("type", &DataPiece::type, Required)
      .Field("use64Bit", &DataPiece::use64Bit)
      .Field("required", &DataPiece::required)
      .Field("maintainOldData", &DataPiece::maintainOldData);
}

std::vector<std::string> DataPiece::Names() const {
  // An unnamed piece whose first path is SpinResult\FreeGames\Left goes by "Left".
  if (name.empty() && !paths.empty() && !paths.front().IsEmpty()) return {paths.front().Keys().back()};
  std::vector<std::string> names = Split(name, ',');
  // "Left, Total" splits into "Left" and " Total". Without the trim, a lookup of "Total" would
  // miss the second.
  for (std::string& each : names) boost::trim(each);
  return names;
}

void DataPiece::Read(const INetworkData& from, const DataPath& path) {
  const INetworkData node = path.Find(from);
  if (node) {
    // This replaces the old value even if the conversion fails, so a node of the wrong kind
    // empties a piece that has maintainOldData. Only a missing node leaves the old value standing.
    value = ValueOf(node, type, use64Bit);
    HasFreshData = true;
  }
  // A missing path is noted even if another path has already given the value. Whether that
  // deserves a warning is left to the forwarder.
  if (!node || !HasValue()) FailedPaths.push_back(ExplainFailure(from, path));
}

void DataPiece::Cleanup() {
  if (!maintainOldData) value = {};
  FailedPaths.clear();
  HasFreshData = false;
}

}  // namespace Pelzo::Games
