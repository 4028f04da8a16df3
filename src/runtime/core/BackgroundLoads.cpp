#include "runtime/core/BackgroundLoads.h"

namespace Pelzo {

BackgroundLoads::BackgroundLoads() { App().PhaseEvent(Phase::Input) += {this, &BackgroundLoads::InputPhaseHandler}; }

void BackgroundLoads::Begin(const Callback<>& finish) { pending.push_back({Time().Frame(), finish}); }

void BackgroundLoads::InputPhaseHandler() {
  while (!held && !pending.empty() && pending.front().beganInFrame < Time().Frame()) {
    const Callback<> finish = pending.front().finish;
    pending.pop_front();
    finish();
  }
}

}  // namespace Pelzo
