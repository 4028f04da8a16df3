#pragma once

#include <atomic>
#include <functional>
#include <future>
#include <thread>
#include <vector>

namespace Pelzo {

/// Does the work for each index below `count`, and returns when all is done. The work must touch no object.
inline void OnAllCores(std::size_t count, const std::function<void(std::size_t index)>& work) {
  std::atomic<std::size_t> next = 0;
  const auto takeTurns = [&] {
    for (std::size_t index = next++; index < count; index = next++) work(index);
  };
  std::vector<std::future<void>> helpers;
  while (helpers.size() + 1 < std::min<std::size_t>(count, std::thread::hardware_concurrency())) {
    helpers.push_back(std::async(std::launch::async, takeTurns));
  }
  takeTurns();
  for (auto& helper : helpers) helper.get();
}

}  // namespace Pelzo
