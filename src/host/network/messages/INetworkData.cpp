/*
 * Answers questions about an immutable message tree and turns its values into C++ types. `ValueIf`
 * yields null both for an absent node and for another type of value, which is why look-ups can be
 * chained without tests. Iteration, size and positions all rest on `ChildrenOf`. The strict
 * getters first let `CheckAnswers` judge the node, then use the same conversions as the safe
 * readers, and end in `Refuse` where those would fall back. Nodes that the client built also carry
 * `built`, which several methods treat differently from received data.
 */
#include "host/network/messages/INetworkData.h"

#include <fmt/format.h>

#include <algorithm>
#include <span>

#include "host/network/messages/NetworkNode.h"

namespace Pelzo {
namespace {

using Members = NetworkNode::Members;
using Elements = NetworkNode::Elements;

// The result points into the node, so it is valid only as long as something holds that node.
template <class T>
const T* ValueIf(const NetworkNode* node) {
  return node ? std::get_if<T>(&node->value) : nullptr;
}

std::span<const INetworkData> ChildrenOf(const NetworkNode* node) {
  if (const auto* members = ValueIf<Members>(node)) return *members;
  if (const auto* elements = ValueIf<Elements>(node)) return *elements;
  return {};
}

// Looks at the first element alone: [1, "a"] is an `IntArray`. An empty array, or one that starts
// with a null or another array, stays a plain `Array`.
DataType ArrayKindOf(const Elements& elements) {
  if (elements.empty() || elements.front().IsArray()) return DataType::Array;
  switch (elements.front().GetDataType()) {
    case DataType::Bool:
      return DataType::BoolArray;
    case DataType::Float:
      return DataType::FloatArray;
    case DataType::Int:
      return DataType::IntArray;
    case DataType::Object:
      return DataType::ObjectArray;
    case DataType::String:
      return DataType::StringArray;
    default:
      return DataType::Array;
  }
}

// The error gives the name, cut to 80 characters, and never the value. An absent node has no name
// left to give, hence the separate text.
[[noreturn]] void Refuse(const INetworkData& data, std::string_view expected) {
  if (!data) throw NetworkDataError(fmt::format("A message lacks a key whose value was to be read as {}.", expected));
  throw NetworkDataError(fmt::format("The value of \"{:.80}\" cannot be read as {}.", data.Name(), expected));
}

/// Refuses an absent node, and one that was built from another type than `T`.
template <class T>
void CheckAnswers(const INetworkData& data, std::string_view expected) {
  // Absence must be tested first, as `Node()` is null then. A received node has no `built` and
  // passes whatever it holds; `Convert` decides about its value.
  if (!data || (data.Node()->built && !data.Node()->WasBuiltFrom<T>())) Refuse(data, expected);
}

// A null becomes an empty text, while for the other types it is refused like any value that does
// not convert.
template <class T>
T Convert(const INetworkData& data, std::string_view expected) {
  if constexpr (std::is_same_v<T, std::string>) {
    if (data.IsNull()) return {};
  }
  T value{};
  if (!data.Read({}, value)) Refuse(data, expected);
  return value;
}

template <class T>
T Demand(const INetworkData& data, std::string_view expected) {
  CheckAnswers<T>(data, expected);
  return Convert<T>(data, expected);
}

// The type check is made once, for the whole array; its elements need only convert. One that does
// not refuses the entire list, and the error names it by position, as in "ids[1]".
template <class T>
std::vector<T> DemandEach(const INetworkData& data, std::string_view expected) {
  CheckAnswers<std::vector<T>>(data, expected);
  std::vector<T> values;
  for (const INetworkData& child : data) values.push_back(Convert<T>(child, expected));
  return values;
}

// Calls itself for elements, so that labels such as "items[2]" are not printed, and `ToString` for
// members, which need their keys. Texts are not escaped: the result is for reading, not for
// parsing.
std::string ValueText(const INetworkData& data) {
  if (data.GetDataType() == DataType::String) return '"' + data.Text() + '"';
  if (!data.IsObject() && data.Size() == 0) return data.Text();

  std::string text = data.IsObject() ? "{\n" : "[\n";
  for (const INetworkData& child : data) {
    text += data.IsObject() ? child.ToString() : ValueText(child);
    // Children lie next to each other in memory, so the address tells which is the last. This
    // needs `child` to be a reference; a copy would have another address.
    text += &child + 1 == data.end() ? "\n" : ",\n";
  }
  return text + (data.IsObject() ? '}' : ']');
}

}  // namespace

// Works outwards through nested arrays: the first element of the second row of "grid" is
// "grid[1][0]".
std::string NetworkNode::Label::Text() const { return array ? fmt::format("{}[{}]", array->Text(), index) : key; }

bool INetworkData::IsNull() const { return !node || ValueIf<std::monostate>(Node()); }

bool INetworkData::IsArray() const { return ValueIf<Elements>(Node()); }

// A built node states its kind itself, so its value is not examined. For received nodes, `Int`
// covers signed and unsigned 64-bit values and does not promise that the number fits an `int`.
DataType INetworkData::GetDataType() const {
  if (node && node->built) return node->built->kind;
  if (ValueIf<Members>(Node())) return DataType::Object;
  if (ValueIf<std::string>(Node())) return DataType::String;
  if (ValueIf<std::int64_t>(Node()) || ValueIf<std::uint64_t>(Node())) return DataType::Int;
  if (ValueIf<double>(Node())) return DataType::Float;
  if (ValueIf<bool>(Node())) return DataType::Bool;
  if (const auto* elements = ValueIf<Elements>(Node())) return ArrayKindOf(*elements);
  return DataType::Undefined;
}

std::string INetworkData::Name() const { return node ? node->label.Text() : std::string(); }

// Searches in order, so the first of two equal keys wins. A dot in the key has no special meaning
// here, unlike in `At`.
INetworkData INetworkData::operator[](std::string_view key) const {
  const auto* members = ValueIf<Members>(Node());
  if (!members) return {};
  const auto found = std::ranges::find_if(*members, [&](const auto& member) { return member.node->label.key == key; });
  return found != members->end() ? *found : nullptr;
}

// A received object has no positions, but a built one has. Negative and too large positions come
// back absent.
INetworkData INetworkData::operator[](int index) const {
  const bool hasPositions = IsArray() || (node && node->built);
  return hasPositions && index >= 0 && index < Size() ? begin()[index] : nullptr;
}

// Splits at the first dot: "player.coins" looks up "player", then asks that node for "coins". A
// missing step gives an absent node, on which the rest also finds nothing. Keys only: "items.0"
// does not reach an array's element.
INetworkData INetworkData::At(std::string_view path) const {
  if (path.empty()) return *this;
  const std::size_t dot = path.find('.');
  return dot == path.npos ? (*this)[path] : (*this)[path.substr(0, dot)].At(path.substr(dot + 1));
}

const INetworkData* INetworkData::begin() const { return ChildrenOf(Node()).data(); }

// Without children both ends are null, which makes a valid empty range.
const INetworkData* INetworkData::end() const { return begin() + ChildrenOf(Node()).size(); }

std::vector<std::string> INetworkData::Keys() const {
  std::vector<std::string> keys;
  if (IsObject()) std::ranges::transform(*this, std::back_inserter(keys), &INetworkData::Name);
  return keys;
}

bool INetworkData::GetBoolData() const { return Demand<bool>(*this, "a boolean"); }
int INetworkData::GetIntData() const { return Demand<int>(*this, "a 32-bit integer"); }
std::int64_t INetworkData::GetLongData() const { return Demand<std::int64_t>(*this, "a 64-bit integer"); }
float INetworkData::GetFloatData() const { return Demand<float>(*this, "a 32-bit float"); }
double INetworkData::GetDoubleData() const { return Demand<double>(*this, "a 64-bit float"); }
std::string INetworkData::GetStringData() const { return Demand<std::string>(*this, "a text"); }

// A received node is returned whatever its kind; look-ups by key in one that is no object come
// back absent.
INetworkData INetworkData::GetObjectData() const {
  CheckAnswers<INetworkData>(*this, "an object");
  return *this;
}

std::vector<bool> INetworkData::GetBoolArrayData() const { return DemandEach<bool>(*this, "booleans"); }
std::vector<int> INetworkData::GetIntArrayData() const { return DemandEach<int>(*this, "32-bit integers"); }
std::vector<std::int64_t> INetworkData::GetLongArrayData() const {
  return DemandEach<std::int64_t>(*this, "64-bit integers");
}
std::vector<float> INetworkData::GetFloatArrayData() const { return DemandEach<float>(*this, "32-bit floats"); }
std::vector<double> INetworkData::GetDoubleArrayData() const { return DemandEach<double>(*this, "64-bit floats"); }
std::vector<std::string> INetworkData::GetStringArrayData() const { return DemandEach<std::string>(*this, "texts"); }

std::vector<INetworkData> INetworkData::GetObjectArrayData() const {
  CheckAnswers<std::vector<INetworkData>>(*this, "objects");
  return {begin(), end()};
}

// `IsArray` is true only for a node that is there, so `node->built` can be read after it.
int INetworkData::ChildCount() const { return IsArray() && node->built ? 0 : Size(); }

// A built array or plain value gives an empty list. An absent node, a received null or a received
// plain value is refused.
std::vector<INetworkData> INetworkData::ChildData() const {
  if (!IsObject() && !IsArray() && !(node && node->built)) Refuse(*this, "an object or an array");
  return {begin(), begin() + ChildCount()};
}

std::string INetworkData::ToString() const {
  const std::string name = Name();
  return (name.empty() ? "" : '"' + name + "\": ") + ValueText(*this) + '\n';
}

// Returns a pointer so that `std::any_cast` in `GetRawData` gives null, and does not throw, when
// there is no raw value or it has another type.
const std::any* INetworkData::Untyped() const {
  const auto* raw = ValueIf<NetworkNode::Raw>(Node());
  return raw ? &raw->value : nullptr;
}

}  // namespace Pelzo
