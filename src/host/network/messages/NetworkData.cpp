/*
 * Makes the nodes of the trees that the client puts together. The typed builders all end in Build,
 * which joins a label, a value and a static record of the C++ type asked for; the array builders
 * first run the matching scalar builder on each value. That record lets the writer in
 * NetworkUtils.cpp tell apart types that share one alternative of the value. Renamed and Replaced
 * make new nodes and leave their source as it was.
 */
#include "host/network/messages/NetworkData.h"

#include "host/network/messages/NetworkNode.h"

namespace Pelzo {
namespace {

template <class From, DataType Kind>
INetworkData Build(std::string_view name, NetworkNode::Value value) {
  // One static record exists for each pair of type and kind, so the plain pointer kept in the node
  // never dangles.
  static constexpr NetworkNode::Built built{typeid(From), Kind};
  return INetworkData(std::make_shared<NetworkNode>(NetworkNode::Label{std::string(name)}, std::move(value), &built));
}

// Elements are built with an empty name, and the type on record is the whole vector, not its
// element.
template <DataType Kind, class T>
INetworkData BuildArray(std::string_view name, const std::vector<T>& values, auto buildElement) {
  NetworkNode::Elements elements;
  for (const T& value : values) elements.push_back(buildElement({}, value));
  return Build<std::vector<T>, Kind>(name, std::move(elements));
}

template <class Children>
Children WithoutAbsent(std::vector<INetworkData> nodes) {
  std::erase_if(nodes, [](const INetworkData& node) { return !node; });
  // Members and Elements only derive from std::vector, so the braces move the list into that base.
  return {std::move(nodes)};
}

}  // namespace

INetworkData BoolData(std::string_view name, bool value) { return Build<bool, DataType::Bool>(name, value); }

// The record says int although the parameter is wider. So 3000000000 is stored whole and passes
// the writer's type check, while the same number from LongData is refused.
INetworkData IntData(std::string_view name, std::int64_t value) { return Build<int, DataType::Int>(name, value); }

INetworkData LongData(std::string_view name, std::int64_t value) {
  return Build<std::int64_t, DataType::Int>(name, value);
}

INetworkData FloatData(std::string_view name, float value) {
  // The value has no float alternative. The writer sees from the record that it may narrow the
  // double again, which gives 0.1 and not 0.10000000149011612.
  return Build<float, DataType::Float>(name, double{value});
}

INetworkData DoubleData(std::string_view name, double value) { return Build<double, DataType::Float>(name, value); }

INetworkData StringData(std::string_view name, std::optional<std::string_view> value) {
  // No value leaves the variant at std::monostate, which differs from an empty string.
  return Build<std::string, DataType::String>(name, value ? std::string(*value) : NetworkNode::Value());
}

INetworkData ObjectData(std::string_view name, std::vector<INetworkData> children) {
  return Build<INetworkData, DataType::Object>(name, WithoutAbsent<NetworkNode::Members>(std::move(children)));
}

INetworkData RawData(std::string_view name, std::any value) {
  return Build<std::any, DataType::Undefined>(name, NetworkNode::Raw{std::move(value)});
}

INetworkData BoolArrayData(std::string_view name, const std::vector<bool>& values) {
  return BuildArray<DataType::BoolArray>(name, values, BoolData);
}

INetworkData IntArrayData(std::string_view name, const std::vector<int>& values) {
  return BuildArray<DataType::IntArray>(name, values, IntData);
}

INetworkData LongArrayData(std::string_view name, const std::vector<std::int64_t>& values) {
  // The kind is the same as for int, and only the recorded types differ. The writer's refusal
  // comes from the elements, each built by LongData.
  return BuildArray<DataType::IntArray>(name, values, LongData);
}

INetworkData FloatArrayData(std::string_view name, const std::vector<float>& values) {
  return BuildArray<DataType::FloatArray>(name, values, FloatData);
}

INetworkData DoubleArrayData(std::string_view name, const std::vector<double>& values) {
  return BuildArray<DataType::FloatArray>(name, values, DoubleData);
}

INetworkData StringArrayData(std::string_view name, const std::vector<std::string>& values) {
  return BuildArray<DataType::StringArray>(name, values, StringData);
}

INetworkData ObjectArrayData(std::string_view name, std::vector<INetworkData> objects) {
  auto elements = WithoutAbsent<NetworkNode::Elements>(std::move(objects));
  return Build<std::vector<INetworkData>, DataType::ObjectArray>(name, std::move(elements));
}

INetworkData Renamed(std::string_view name, const INetworkData& data) {
  if (!data) return {};
  const NetworkNode& node = *data.Node();
  // Passing the record on keeps the node's kind, and whether it may be sent. The new label has
  // only a key, so a renamed array element no longer takes its name from its index.
  return INetworkData(std::make_shared<NetworkNode>(NetworkNode::Label{std::string(name)}, node.value, node.built));
}

INetworkData Replaced(const INetworkData& object, std::string_view name, const INetworkData& member) {
  std::vector<INetworkData> members(object.begin(), object.end());
  // The new member keeps its own name, which need not be the one it replaces. If no member
  // matches, the result is a plain copy; an absent one is dropped by ObjectData.
  std::ranges::replace(members, name, member, &INetworkData::Name);
  return ObjectData(object.Name(), std::move(members));
}

}  // namespace Pelzo
