#pragma once

#include <boost/asio/thread_pool.hpp>
#include <future>

#include "runtime/core/Singleton.h"

namespace Pelzo {

/// Threads for work that would hold up a frame and touches no object, such as decoding. To start a thread for each
/// piece costs more than many a piece itself.
class Workers : public Singleton<Workers> {
 public:
  /// What has not begun when the application ends is never done, so give the work all that it needs.
  template <class Work>
  auto Do(Work work) {
    using Result = std::invoke_result_t<Work>;
    const auto task = std::make_shared<std::packaged_task<Result()>>(std::move(work));
    Post([task] { (*task)(); });
    return task->get_future();
  }

  /// Whether a result can be had at once. On a stepped clock it is waited for, so that no frame depends on how busy the
  /// machine is.
  static bool HasDone(const auto& future) {
    return App().GetOptions().stepped || future.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
  }

 private:
  void Post(const std::function<void()>& task);

  boost::asio::thread_pool threads{2};
};

}  // namespace Pelzo
