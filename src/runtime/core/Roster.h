#pragma once

#include <utility>
#include <vector>

namespace Pelzo {

/// Members in the order in which they joined. They may come and go while it is walked by index, as one that leaves only
/// makes a gap. Each member keeps its own place for the roster, so that leaving takes no search.
template <class Member>
class Roster {
 public:
  static constexpr int NoPlace = -1;

  void Add(Member& member, int& place) {
    place = static_cast<int>(entries.size());
    entries.push_back({&member, &place});
  }

  void Remove(int& place) {
    if (place == NoPlace) return;
    entries[std::exchange(place, NoPlace)] = {};
    hasGaps = true;
  }

  /// Never call it during a walk.
  void CloseGaps() {
    if (!std::exchange(hasGaps, false)) return;
    std::erase_if(entries, [](const Entry& entry) { return !entry.member; });
    for (std::size_t i = 0; i < entries.size(); ++i) *entries[i].place = static_cast<int>(i);
  }

  /// Gaps count too.
  std::size_t Size() const { return entries.size(); }
  /// Null for a gap.
  Member* At(std::size_t index) const { return entries[index].member; }

 private:
  struct Entry {
    Member* member = nullptr;
    int* place = nullptr;
  };

  std::vector<Entry> entries;
  bool hasGaps = false;
};

}  // namespace Pelzo
