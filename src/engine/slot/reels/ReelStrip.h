#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Pelzo::Games {

/// The remainder that is never negative. Without a length it is 0.
constexpr int Wrap(std::int64_t index, std::int64_t length) {
  return length > 0 ? static_cast<int>((index % length + length) % length) : 0;
}

/// The names of a reel's symbols as a band without ends: every index has one.
class ReelStrip {
 public:
  ReelStrip() = default;
  explicit ReelStrip(std::vector<std::string> names) : names(std::move(names)) {}

  int Length() const { return static_cast<int>(names.size()); }
  /// An empty strip has only empty places.
  std::string_view operator[](std::int64_t index) const {
    return names.empty() ? std::string_view() : names[Wrap(index, Length())];
  }

 private:
  std::vector<std::string> names;
};

}  // namespace Pelzo::Games
