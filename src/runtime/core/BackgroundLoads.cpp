#include "runtime/core/BackgroundLoads.h"

namespace Pelzo {

BackgroundLoads::BackgroundLoads() { App().PhaseEvent(Phase::Arrivals) += {this, &BackgroundLoads::ArrivalsHandler}; }

void BackgroundLoads::Begin(const Callback<>& finish) { pending.push_back({Time().Frame(), finish}); }

void BackgroundLoads::ArrivalsHandler() {
  const auto start = std::chrono::steady_clock::now();
  while (!held && !pending.empty() && pending.front().beganInFrame < Time().Frame()) {
    const Callback<> finish = pending.front().finish;
    pending.pop_front();
    finish();
    if (std::chrono::steady_clock::now() - start >= budget) return;
  }
}

}  // namespace Pelzo
