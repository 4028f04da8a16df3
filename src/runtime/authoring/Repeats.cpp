/*
 * Replaces map entries that have a "repeat" by copies, with the index filled into their keys and
 * texts. Assets are unrolled first and the children within them from the outside in, so an inner
 * repeat is unrolled once in each outer copy. A content error is noted for its entry, and the next
 * entry goes on.
 */
#include "runtime/authoring/Repeats.h"

#include "runtime/base/Text.h"
#include "runtime/content/ContentError.h"

namespace Pelzo {
namespace {

using Form = ContentNode::Form;

constexpr int MostCopies = 1000;

/// The keys that move each copy on from the one before it, and the setting that each moves.
constexpr std::pair<std::string_view, std::string_view> Strides[] = {{"step", "at"}, {"turn", "rotation"}};

template <class Number>
Number Digits(std::string_view text, std::string_view expected) {
  if (const auto number = ParseNumber<Number>(text)) return *number;
  throw ContentError("Expected {}, but found \"{}\".", expected, text);
}

/// What the index stands for in each copy: "3" gives 0, 1 and 2, "1..3" gives 1, 2 and 3, and a list its items.
std::vector<std::string> Indices(const ContentNode& repeat) {
  constexpr auto Expected = R"(a count, a range such as 1..5 or a list of words behind "repeat")";
  std::vector<std::string> indices;
  if (repeat.form == Form::List) {
    for (const ContentNode& word : repeat.children) indices.push_back(word.text);
    return indices;
  }
  const std::string_view text = repeat.text;
  const std::size_t dots = text.find("..");
  const long first = dots == text.npos ? 0 : Digits<int>(text.substr(0, dots), Expected);
  // The end is one past the last index, and a long so that adding 1 to the largest int does not
  // overflow where long is wider. "1..5" gives 1 and 6; "0" gives 0 and 0 and is refused below, as
  // is "5..1" with 5 and 2.
  const long end = dots == text.npos ? Digits<int>(text, Expected) : Digits<int>(text.substr(dots + 2), Expected) + 1L;
  if (end <= first || end - first > MostCopies) throw ContentError("Expected from 1 to {} copies.", MostCopies);
  for (long index = first; index < end; ++index) indices.push_back(std::to_string(index));
  return indices;
}

/// The "$i" of "Reel$i".
std::string PlaceholderIn(const std::string& name) {
  const std::size_t sign = name.find('$');
  // After a final "$" the index reaches the terminating null, which is no letter. The cast matters
  // because isalpha is undefined for negative values.
  if (sign != name.npos && std::isalpha(static_cast<unsigned char>(name[sign + 1]))) return name.substr(sign, 2);
  throw ContentError(
      R"(What repeats needs a "$" and a letter in its name, as in Reel$i. Within it, take another letter.)");
}

// Names of inner repeats are filled in as well, so an inner one with the same letter would lose
// its placeholder before its own turn.
void FillIn(ContentNode& node, const std::string& placeholder, const std::string& index) {
  node.key = ReplaceAll(node.key, placeholder, index);
  node.text = ReplaceAll(node.text, placeholder, index);
  for (ContentNode& child : node.children) FillIn(child, placeholder, index);
}

/// Adds a number, or a list of them, so many times to another, where what is missing counts as 0.
void AddTimes(ContentNode& sum, const ContentNode& stride, int times) {
  // An empty sum, as of a setting that the object did not have, takes the form of the stride.
  if (sum.form != Form::Empty && sum.form != stride.form) {
    throw ContentError(R"(Expected "step" and "at" as lists, and "turn" and "rotation" as numbers.)");
  }
  sum.form = stride.form;
  if (!sum.origin) sum.origin = stride.origin;
  if (stride.form == Form::List) {
    // A short list grows by empty nodes that count as 0: "at" [10] with "step" [5, 20] gives [20,
    // 40] for the third copy, which moves 2 times.
    if (sum.children.size() < stride.children.size()) sum.children.resize(stride.children.size());
    for (std::size_t i = 0; i < stride.children.size(); ++i) AddTimes(sum.children[i], stride.children[i], times);
    return;
  }
  const double start = sum.text.empty() ? 0 : Digits<double>(sum.text, "a number");
  // Nine digits hide the rounding of doubles: 3 times 0.1 is written as 0.3.
  sum.text = fmt::format("{:.9g}", start + times * Digits<double>(stride.text, "a number"));
}

std::optional<ContentNode> TakeOut(ContentNode& map, std::string_view key) {
  const ContentNode* entry = map.Find(key);
  if (!entry) return std::nullopt;
  const ContentNode taken = *entry;
  // The entry had to be copied before this, since erasing shifts the later children onto its
  // place.
  map.children.erase(map.children.begin() + (entry - map.children.data()));
  return taken;
}

void MoveOn(ContentNode& object, int times) {
  for (const auto& [key, setting] : Strides) {
    // The stride is taken out even for the first copy, which moves 0 times, so that neither key
    // stays in the finished object.
    const auto stride = TakeOut(object, key);
    if (!stride) continue;
    if (!object.Find(setting)) object.children.push_back({.key = std::string(setting)});
    AddTimes(*object.Find(setting), *stride, times);
  }
}

void AddCopies(ContentNode entry, bool isChild, std::vector<ContentNode>& entries) {
  const auto repeat = TakeOut(entry, "repeat");
  if (!repeat) return entries.push_back(std::move(entry));
  const std::string placeholder = PlaceholderIn(entry.key);
  for (int count = 0; const std::string& index : Indices(*repeat)) {
    ContentNode copy = entry;
    FillIn(copy, placeholder, index);
    // Counts the copies and does not use the index: with "3..5" the copy for 3 stays where it was
    // written, and that for 5 moves twice.
    if (isChild) MoveOn(copy, count++);
    entries.push_back(std::move(copy));
  }
}

void UnrollEntries(ContentNode& map, bool areChildren, Mistakes& mistakes) {
  // The exchange empties the map first, so copies can be added to it while the old entries are
  // walked.
  for (ContentNode& entry : std::exchange(map.children, {})) {
    // Origin and name are kept aside because the entry has been moved from by the time an error is
    // caught.
    const auto origin = entry.origin;
    const std::string name = entry.key;
    try {
      AddCopies(std::move(entry), areChildren, map.children);
    } catch (const ContentError& error) {
      mistakes.Add(*origin, name, error.what());
    }
  }
}

void UnrollChildrenWithin(ContentNode& node, Mistakes& mistakes) {
  if (node.key == "children" && node.form == Form::Map) UnrollEntries(node, true, mistakes);
  for (ContentNode& child : node.children) UnrollChildrenWithin(child, mistakes);
}

}  // namespace

void UnrollRepeats(ContentNode& assets, Mistakes& mistakes) {
  UnrollEntries(assets, false, mistakes);
  UnrollChildrenWithin(assets, mistakes);
}

}  // namespace Pelzo
