#include "cabinet/MainThreadUtility.h"

#include <atomic>
#include <boost/lockfree/queue.hpp>
#include <thread>

#include "runtime/Runtime.h"

namespace Pelzo::MainThreadUtility {
namespace {

using Posted = std::function<void()>;

// Other threads cannot safely reach the application's singletons, so these two belong to the process.
std::atomic<std::thread::id> mainThread;
boost::lockfree::queue<Posted*> posted{0};

std::vector<std::unique_ptr<Posted>> TakePosted() {
  std::vector<std::unique_ptr<Posted>> batch;
  posted.consume_all([&](Posted* callback) { batch.emplace_back(callback); });
  return batch;
}

/// Runs one batch a frame. What is posted meanwhile waits for the next.
class MainThreadHook : public Component {
 public:
  static constexpr auto ObjectName = "MainThreadHook";

 protected:
  void WakeStep() override {
    mainThread = std::this_thread::get_id();
    FrameStep();
  }

  void FrameStep() override {
    for (const auto& callback : TakePosted()) Guarded(*callback);
  }

  void DestroyStep() override {
    mainThread = std::thread::id();
    TakePosted();
  }
};

}  // namespace

void Initialize() { Instance<MainThreadHook>(); }

bool IsOnMainThread() { return mainThread == std::this_thread::get_id(); }

void RunOnMainThread(std::function<void()> callback) {
  if (!callback) return;
  if (IsOnMainThread()) return callback();
  posted.push(new Posted(std::move(callback)));
}

}  // namespace Pelzo::MainThreadUtility
