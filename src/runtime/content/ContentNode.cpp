/*
 * Turns a tree of nodes into JSON and back. Writing recurses through `JsonOf`; reading feeds the
 * parser's events to a `NodeBuilder`, which accepts only strings, nulls, maps and lists, and stops
 * the parser by returning false on other values. A map's class travels as an entry under `TagKey`
 * and becomes the node's tag again on the way in.
 */
#include "runtime/content/ContentNode.h"

#include <nlohmann/json.hpp>

#include "runtime/content/ContentError.h"

namespace Pelzo {
namespace {

using Form = ContentNode::Form;
using Json = nlohmann::ordered_json;

constexpr auto TagKey = "$class";

/// Builds nodes straight from the parser's events, which keeps the order of maps and bounds the depth.
class NodeBuilder : public Json::json_sax_t {
 public:
  bool null() override { return Add(Form::Empty), true; }
  // A string behind the tag key names the class of the innermost open map and makes no child. The
  // key must be cleared here, as only `Add` takes it away otherwise.
  bool string(std::string& text) override {
    (nextKey == TagKey ? open.back()->tag : Add(Form::Scalar).text) = std::move(text);
    nextKey.clear();
    return true;
  }
  bool key(std::string& text) override { return nextKey = std::move(text), true; }
  bool start_object(std::size_t) override { return Open(Form::Map); }
  bool start_array(std::size_t) override { return Open(Form::List); }
  bool end_object() override { return open.pop_back(), true; }
  bool end_array() override { return open.pop_back(), true; }

  // Scalars are always written as text.
  bool boolean(bool) override { return false; }
  bool number_integer(std::int64_t) override { return false; }
  bool number_unsigned(std::uint64_t) override { return false; }
  bool number_float(double, const std::string&) override { return false; }
  bool binary(Json::binary_t&) override { return false; }
  bool parse_error(std::size_t, const std::string&, const Json::exception&) override { return false; }

  ContentNode root;

 private:
  ContentNode& Add(Form form) {
    ContentNode& node = open.empty() ? root : open.back()->children.emplace_back();
    node.form = form;
    node.key = std::exchange(nextKey, {});
    return node;
  }

  bool Open(Form form) {
    open.push_back(&Add(form));
    // The 201st level still gets its node, but the false ends the parse, and `FromJson` throws.
    return open.size() <= ContentNode::DeepestNesting;
  }

  // The path from the root to the innermost open node. The pointers stay valid although `children`
  // may move its items, since an open node is its parent's last child and the parent grows again
  // only after that child is closed.
  std::vector<ContentNode*> open;
  std::string nextKey;
};

Json JsonOf(const ContentNode& node) {
  if (node.form == Form::Empty) return nullptr;
  if (node.form == Form::Scalar) return node.text;
  Json json = node.form == Form::List ? Json::array() : Json::object();
  if (!node.tag.empty()) json[TagKey] = node.tag;
  for (const ContentNode& child : node.children) {
    (node.form == Form::List ? json.emplace_back() : json[child.key]) = JsonOf(child);
  }
  return json;
}

}  // namespace

ContentNode ContentNode::Scalar(std::string key, std::string text) {
  return {.form = Form::Scalar, .key = std::move(key), .text = std::move(text)};
}

ContentNode ContentNode::List(std::string key, std::vector<ContentNode> items) {
  return {.form = Form::List, .key = std::move(key), .children = std::move(items)};
}

ContentNode ContentNode::Map(std::string key, std::vector<ContentNode> entries) {
  return {.form = Form::Map, .key = std::move(key), .children = std::move(entries)};
}

ContentNode ContentNode::FromJson(std::string_view json) {
  NodeBuilder builder;
  if (!Json::sax_parse(json, &builder)) throw ContentError("It holds text that the content build did not write.");
  return std::move(builder.root);
}

// Bytes that aren't valid UTF-8 become replacement characters, where the default handler would
// throw.
std::string ContentNode::ToJson() const { return JsonOf(*this).dump(-1, ' ', false, Json::error_handler_t::replace); }

ContentNode* ContentNode::Find(std::string_view sought) {
  const auto found = std::ranges::find(children, sought, &ContentNode::key);
  return form != Form::Map || found == children.end() ? nullptr : &*found;
}

void ContentNode::Put(const ContentNode& entry) {
  // A replaced entry keeps its place in the order; a new one goes to the end.
  ContentNode* present = Find(entry.key);
  (present ? *present : children.emplace_back()) = entry;
}

}  // namespace Pelzo
