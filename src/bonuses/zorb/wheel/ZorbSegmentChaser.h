#pragma once

#include "bonuses/zorb/audio/ZorbAudioPlayer.h"
#include "runtime/effects/ParticleSystem.h"

namespace Pelzo::Games {

/// The flames around the segment at which a ring has stopped.
class ZorbSegmentChaser : public Component, public IZorbAudioUser {
 public:
  static void Describe(Description<ZorbSegmentChaser>& d);

  void ActivateChaser();
  /// The flames that there are burn out.
  void DeactivateChaser() { system->Stop(); }

 protected:
  void DisableStep() override;

 private:
  Ref<ParticleSystem> system;
};

/// Keeps the flames on one ring at a time.
class ZorbSegmentChaserController : public Component {
 public:
  static void Describe(Description<ZorbSegmentChaserController>& d);

  void MoveTo(ZorbRing ring);
  void DeactivateAllChasers();

 private:
  PerRing<Ref<ZorbSegmentChaser>> chasers;
};

}  // namespace Pelzo::Games
