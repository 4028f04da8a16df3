#pragma once

#include "engine/flow/contract/DelayObject.h"

namespace Pelzo::Games {

/// Urges the player on until told to stop: one step first, and then a nag and a pause by turns.
class NagController : public Component {
 public:
  static void Describe(Description<NagController>& d);

  void Nag(bool shouldNag);
  void StartNag();
  void StopNag();

 protected:
  void DisableStep() override { StopNag(); }

 private:
  /// Performs the step and goes on with `next`, unless the nagging has stopped by then.
  void Play(const DelayObject& step, void (NagController::*next)());
  void PlayNag();
  void NagComplete() { Play(betweenNags, &NagController::RoundComplete); }
  void RoundComplete();

  DelayObject preNag;
  DelayObject nag;
  DelayObject betweenNags;

  bool playing = false;
  int stops = 0;
  std::uint64_t roundBeganInFrame = 0;
};

}  // namespace Pelzo::Games
