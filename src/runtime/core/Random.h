#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The application's source of chance, for looks only: every outcome comes from the server.
class Random : public Singleton<Random> {
 public:
  Random();
  ~Random();

  /// Makes all that follows repeat, for a test.
  void Seed(std::uint32_t seed);

  /// From `first` up to but without `end`; `first` when that range is empty.
  int Integer(int first, int end);
  float Number(float min = 0, float max = 1);

  template <class T>
  void Shuffle(std::vector<T>& items) {
    for (int left = static_cast<int>(items.size()); left > 1; --left)
      std::swap(items[left - 1], items[Integer(0, left)]);
  }

 private:
  struct Engine;
  std::unique_ptr<Engine> engine;
};

/// A new unique id of 36 characters. It comes from the system's entropy, so it cannot be guessed or seeded.
std::string NewGuid();

}  // namespace Pelzo
