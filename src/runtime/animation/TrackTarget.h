#pragma once

#include <optional>
#include <string>

namespace Pelzo {

/// What a track writes, as its name spells it: `[path][:Class[#n]].field[.channel]`, in parentheses if it is optional.
struct TrackTarget {
  static TrackTarget Parse(std::string_view name);

  /// Whether it is the position, rotation, scale or active flag of the object, rather than a component's field.
  bool IsOnObject() const;

  std::string path;       ///< From the animated object; empty for that object itself.
  bool optional = false;  ///< The track is skipped without a word where it leads nowhere.
  std::string component;  ///< Empty for the first component that has the field.
  int ordinal = 1;
  std::string field;
  std::optional<int> channel;
};

}  // namespace Pelzo
