/*
 * Converts between JSON text and message trees. For reading, TransformResponseData checks the raw
 * text and lets the parser drive TreeBuilder, which keeps a stack of open containers beside one
 * flat list of nodes still without a parent; closing a container moves its children off the end of
 * that list. For writing, TransformRequestData lets TextWriter walk the tree recursively and
 * append to one string. The state of each conversion lives in a local object, so calls share
 * nothing through it.
 */
#include "host/network/messages/NetworkUtils.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>
#include <unordered_map>
#include <unordered_set>

#include "host/network/messages/NetworkNode.h"

namespace Pelzo::NetworkUtils {
namespace {

using Members = NetworkNode::Members;
using Elements = NetworkNode::Elements;

// The view points into the node, and is good only while something holds that node.
std::string_view KeyOf(const INetworkData& member) { return member.Node()->label.key; }

/// Leaves one member for each key: the last value, in the place of the first.
void MergeRepeatedKeys(Members& members) {
  // Comparing all pairs beats hashing for the usual handful of members.
  constexpr std::size_t Handful = 16;
  // Compares addresses: a member is a repeat if the first one with its key is another. So it must
  // be given references into this very list, not copies.
  const auto repeats = [&](const INetworkData& member) {
    return &*std::ranges::find(members, KeyOf(member), KeyOf) != &member;
  };
  // Sixteen distinct keys take at most 136 comparisons. A longer list goes through the map even
  // without repeats.
  if (members.size() <= Handful && std::ranges::none_of(members, repeats)) return;

  Members merged;
  // The map's keys are views into nodes that the old list holds. The loop therefore copies members
  // instead of moving them, as an overwritten node must outlive its view.
  std::unordered_map<std::string_view, std::size_t> places(members.size());
  for (const INetworkData& member : members) {
    // With a=1, b=2, a=3, the places are 0 and 1; the third member finds place 0 and overwrites
    // it, which leaves a=3, b=2.
    const auto [place, isNew] = places.try_emplace(KeyOf(member), merged.size());
    (isNew ? merged.emplace_back() : merged[place->second]) = member;
  }
  members = std::move(merged);
}

/// Builds the tree straight from the parser's callbacks, whose names it must bear. Neither of the two recurses.
class TreeBuilder {
 public:
  bool null() { return Add({}); }
  bool boolean(bool value) { return Add(value); }
  bool number_integer(std::int64_t value) { return Add(value); }
  bool number_unsigned(std::uint64_t value) {
    // The parser reports any integer without a minus sign here, even 5. Left unsigned, it would
    // give no value to ToLong.
    return std::in_range<std::int64_t>(value) ? Add(static_cast<std::int64_t>(value)) : Add(value);
  }
  bool number_float(double value, const std::string&) { return Add(value); }
  bool string(const std::string& value) { return Add(value); }
  bool binary(const nlohmann::json::binary_t&) { return false; }

  bool key(const std::string& name) {
    // The key comes before its value, and waits here until NewNode takes it.
    nextKey = name;
    return true;
  }

  bool start_object(std::size_t) { return Open(false); }
  bool end_object() {
    // Close has already popped the stack, but the children live in the node, which the pending
    // list still owns.
    MergeRepeatedKeys(Close<Members>());
    return true;
  }

  bool start_array(std::size_t) { return Open(true); }
  bool end_array() {
    Close<Elements>();
    return true;
  }

  bool parse_error(std::size_t position, const std::string&, const std::exception&) {
    throw NetworkDataError(fmt::format("A message is no well-formed JSON at byte {}.", position));
  }

  // Call this only after a complete parse, when the root is the one node left in the list.
  INetworkData Root() const { return pending.front(); }

 private:
  // The plain pointer stays good when the pending list grows, as that moves the handles and not
  // the nodes.
  struct OpenNode {
    NetworkNode* node;
    std::size_t firstChild;
    std::shared_ptr<const NetworkNode::Label> arrayLabel;
  };

  NetworkNode& NewNode() {
    // Containers count too, as do repeated members that are merged away later.
    if (++count > MaxValues) throw NetworkDataError(fmt::format("A message has more than {} values.", MaxValues));
    auto node = std::make_shared<NetworkNode>();
    if (!open.empty() && open.back().arrayLabel) {
      node->label.array = open.back().arrayLabel;
      // A finished child takes one place in the list whatever it holds, so the difference is the
      // number of earlier siblings: 2 for the third element.
      node->label.index = pending.size() - open.back().firstChild;
    } else {
      // The swap also empties nextKey. The root, which has no key, gets an empty one.
      node->label.key.swap(nextKey);
    }
    NetworkNode& made = *node;
    pending.emplace_back(std::move(node));
    return made;
  }

  bool Add(NetworkNode::Value value) {
    NewNode().value = std::move(value);
    return true;
  }

  bool Open(bool isArray) {
    // Checked before the push, so 64 open containers pass and the next one throws.
    if (open.size() == MaxDepth) throw NetworkDataError(fmt::format("A message nests deeper than {}.", MaxDepth));
    // The node must be made before the push: NewNode reads its parent from the top of the stack,
    // and the first child's place comes right after the node's own.
    NetworkNode& node = NewNode();
    open.push_back({&node, pending.size(), isArray ? std::make_shared<NetworkNode::Label>(node.label) : nullptr});
    return true;
  }

  template <class Children>
  Children& Close() {
    // For {"a":[1,2]} the list holds root, a, 1, 2 when the array closes. Its first child is at 2,
    // so both numbers move into a, and root and a remain.
    const auto first = pending.begin() + open.back().firstChild;
    auto& children = open.back().node->value.emplace<Children>();
    children.assign(std::move_iterator(first), std::move_iterator(pending.end()));
    pending.erase(first, pending.end());
    open.pop_back();
    return children;
  }

  std::vector<OpenNode> open;
  /// The nodes whose parents are still open.
  std::vector<INetworkData> pending;
  std::string nextKey;
  std::size_t count = 0;
};

class TextWriter {
 public:
  void WriteObject(const INetworkData& object) {
    std::unordered_set<std::string> keys;
    text += '{';
    for (const INetworkData& member : object) {
      // Skipped before its name is noted, so a raw member causes neither a comma nor a clash of
      // names.
      if (member.Node()->WasBuiltFrom<std::any>()) continue;
      if (!keys.insert(member.Name()).second) Refuse(member, "its object has another member of that name");
      if (keys.size() > 1) text += ',';
      WriteString(member.Name());
      text += ':';
      Write(member);
    }
    text += '}';
  }

  std::string text;

 private:
  [[noreturn]] static void Refuse(const INetworkData& data, std::string_view reason) {
    throw NetworkDataError(fmt::format("\"{}\" cannot be sent, as {}.", data.Name(), reason));
  }

  void Write(const INetworkData& data) {
    const NetworkNode& node = *data.Node();
    // Tests the recorded type, since int and 64-bit nodes store the same alternative. A received
    // node has no record, so its large integers pass.
    if (node.WasBuiltFrom<std::int64_t>() || node.WasBuiltFrom<double>()) {
      Refuse(data, "it was built for trees that stay inside the client");
    }
    if (data.IsNull()) {
      text += "null";
    } else if (data.IsArray()) {
      WriteArray(data);
    } else if (data.IsObject()) {
      WriteObject(data);
    } else if (const auto* string = std::get_if<std::string>(&node.value)) {
      WriteString(*string);
    } else if (const auto* flag = std::get_if<bool>(&node.value)) {
      text += *flag ? "true" : "false";
    } else if (const auto* number = std::get_if<double>(&node.value)) {
      if (!std::isfinite(*number)) Refuse(data, "it is no finite number");
      // A built node that gets here came from a float, as doubles were refused above. Narrowing
      // gives the shortest digits of that float; a received number keeps its full precision.
      WriteFraction(node.built ? fmt::to_string(static_cast<float>(*number)) : fmt::to_string(*number));
    } else {
      text += data.Text();
    }
  }

  void WriteArray(const INetworkData& array) {
    text += '[';
    for (const INetworkData& element : array) {
      if (&element != array.begin()) text += ',';
      Write(element);
    }
    text += ']';
  }

  void WriteString(const std::string& string) {
    // Bytes that are not valid UTF-8 become the replacement character. The default handler would
    // throw the library's own exception instead.
    text += nlohmann::json(string).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
  }

  /// A decimal place tells the server that the number is no integer.
  void WriteFraction(std::string digits) {
    // Turns "3" into "3.0" and "1e+20" into "1.0e+20"; without an exponent the clamp puts the
    // insertion at the end.
    if (digits.find('.') == digits.npos) digits.insert(std::min(digits.find('e'), digits.size()), ".0");
    text += digits;
  }
};

}  // namespace

std::string TransformRequestData(const INetworkData& requestData) {
  TextWriter writer;
  writer.WriteObject(requestData);
  // A member of a local object is not moved implicitly, so without std::move the text would be
  // copied.
  return std::move(writer.text);
}

INetworkData TransformResponseData(std::string_view jsonString) {
  if (jsonString.size() > MaxLength) {
    throw NetworkDataError(fmt::format("A message has {} bytes, and may have {}.", jsonString.size(), MaxLength));
  }
  // The parser would take a zero byte for the end of the text.
  if (jsonString.find('\0') != jsonString.npos) throw NetworkDataError("A message holds a zero byte.");

  TreeBuilder builder;
  // The result can be ignored, because parse_error throws instead of returning false.
  nlohmann::json::sax_parse(jsonString, &builder);
  if (!builder.Root().IsObject()) throw NetworkDataError("A message is no JSON object.");
  return builder.Root();
}

}  // namespace Pelzo::NetworkUtils
