#pragma once

#include "engine/flow/contract/DelayObject.h"

namespace Pelzo::Games {

/// One step of a chain as content gives it. A step that does not wait starts together with the next.
struct ChainEntry {
  static void Describe(Description<ChainEntry>& d) {
    d.Field("delayElement", &ChainEntry::delayElement).Field("waitForActiveDelays", &ChainEntry::waitForActiveDelays);
  }

  DelayObject delayElement;
  bool waitForActiveDelays = true;
};

}  // namespace Pelzo::Games

namespace Pelzo {

/// A chain reads like a script. Each line is a step that is waited for, by name or in place, or a group that starts at
/// once: `- together: [Fanfare, DelayedTime: 2]`.
template <>
struct FieldCodec<std::vector<Games::ChainEntry>> {
  using Chain = std::vector<Games::ChainEntry>;

  static void Read(Chain& chain, ValueReader& reader);
  static void Copy(Chain& to, const Chain& from, const CopyMap& map);
};

}  // namespace Pelzo
