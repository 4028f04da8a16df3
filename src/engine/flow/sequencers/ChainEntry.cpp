/*
 * Turns the lines that content writes for a chain into a flat list of entries, and copies such a
 * list. `ReadLine` tells a spelled-out entry, a `together` group and a plain step apart; a group
 * lives on only in the wait flags of its entries.
 */
#include "engine/flow/sequencers/ChainEntry.h"

namespace Pelzo {
namespace {

using Games::ChainEntry;

/// The key of a line that is a map with one entry. Any other map is an entry with its fields spelled out.
std::string HeadingOf(ValueReader& line) {
  std::vector<std::string> keys;
  line.ReadMap([&](const std::string& key, ValueReader&) { keys.push_back(key); });
  // A field of the entry is no heading: `delayElement: X` is read as an entry, `DelayedTime: 2` as
  // a step.
  return keys.size() == 1 && !ClassOf<ChainEntry>().FindField(keys[0]) ? keys[0] : "";
}

void ReadGroup(std::vector<ChainEntry>& chain, ValueReader& steps) {
  steps.ReadList(
      [&](ValueReader& step) { ReadField(chain.emplace_back(Games::DelayObject(), false).delayElement, step); });
  // `together: [A, B]` gives A false and B true, so B closes the group. The check covers a group
  // without steps at the start of a chain.
  if (!chain.empty()) chain.back().waitForActiveDelays = true;
}

void ReadLine(std::vector<ChainEntry>& chain, ValueReader& line) {
  if (line.GetForm() == ValueReader::Form::Map) {
    const std::string heading = HeadingOf(line);
    if (heading.empty()) return ReadField(chain.emplace_back(), line);
    if (heading == "together") return line.ReadMap([&](const auto&, ValueReader& steps) { ReadGroup(chain, steps); });
  }
  ReadField(chain.emplace_back().delayElement, line);
}

}  // namespace

void FieldCodec<std::vector<ChainEntry>>::Read(Chain& chain, ValueReader& reader) {
  chain.clear();
  reader.ReadList([&](ValueReader& line) { ReadLine(chain, line); });
}

void FieldCodec<std::vector<ChainEntry>>::Copy(Chain& to, const Chain& from, const CopyMap& map) {
  // The assignment also gives `to` its length, so that the indices below exist.
  to = from;
  for (std::size_t i = 0; i < from.size(); ++i) CopyField(to[i], from[i], map);
}

}  // namespace Pelzo
