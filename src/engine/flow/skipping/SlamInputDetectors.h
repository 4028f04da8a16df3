#pragma once

#include "engine/flow/controls/DashButtonController.h"

namespace Pelzo::Games {

/// Tells that the player wants to skip, for a presentation that is not a chain.
class ISlamInputDetector {
 public:
  virtual ~ISlamInputDetector() = default;

  Event<> slamInputReceived;

  /// Takes what it needs. It reports nothing until it is enabled.
  virtual void Initialize() {}
  virtual void Cleanup() {}
  virtual void Enable(bool enable) = 0;
};

/// Listens to a button of the dash, which it holds from `Initialize` until `Cleanup`.
class DashButtonSlamInputDetector : public Component, public ISlamInputDetector {
 public:
  static void Describe(Description<DashButtonSlamInputDetector>& d);

  void Initialize() override;
  void Cleanup() override;
  void Enable(bool enable) override;

 private:
  void InvokeSlam() { slamInputReceived(); }

  Ref<TexturedDashButtonController> dashButton;

  bool initialized = false;
};

/// Stands for several detectors.
class MultiSlamInputDetector : public Component, public ISlamInputDetector {
 public:
  static void Describe(Description<MultiSlamInputDetector>& d);

  void Initialize() override;
  void Cleanup() override;
  void Enable(bool enable) override;

 protected:
  void WakeStep() override { SlamInputDetectors(); }

 private:
  /// Those that are there. From the first call on it passes their reports on.
  std::vector<ISlamInputDetector*> SlamInputDetectors();
  void InvokeSlam() { slamInputReceived(); }

  std::vector<Ref<ISlamInputDetector>> slamInputDetectors;
};

}  // namespace Pelzo::Games
