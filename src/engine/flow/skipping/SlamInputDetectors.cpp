/*
 * Turns presses of a dash button into `slamInputReceived`, and joins several detectors into one.
 * An owner calls `Initialize`, then `Enable`, and at the end `Cleanup`; the multi detector passes
 * these on to its parts and raises its own event when one of them reports.
 */
#include "engine/flow/skipping/SlamInputDetectors.h"

namespace Pelzo::Games {

PELZO_REGISTER(DashButtonSlamInputDetector);
PELZO_REGISTER(MultiSlamInputDetector);

void DashButtonSlamInputDetector::Describe(Description<DashButtonSlamInputDetector>& d) {
  d.Field("dashButton", &DashButtonSlamInputDetector::dashButton);
}

void DashButtonSlamInputDetector::Initialize() {
  // A second call before `Cleanup` returns here, so the handler is added and control taken only
  // once.
  if (std::exchange(initialized, true) || !dashButton) return;
  dashButton->ButtonPressedEvent += {this, &DashButtonSlamInputDetector::InvokeSlam};
  dashButton->TakeControl(false);
}

void DashButtonSlamInputDetector::Cleanup() {
  // Without an `Initialize` before it, this leaves the button alone, which something else may
  // hold.
  if (!std::exchange(initialized, false) || !dashButton) return;
  dashButton->ButtonPressedEvent -= {this, &DashButtonSlamInputDetector::InvokeSlam};
  dashButton->Enable(false);
  dashButton->ReleaseControl();
  dashButton->ReskinButton();
}

void DashButtonSlamInputDetector::Enable(bool enable) {
  if (initialized && dashButton) dashButton->Enable(enable);
}

void MultiSlamInputDetector::Describe(Description<MultiSlamInputDetector>& d) {
  d.Field("slamInputDetectors", &MultiSlamInputDetector::slamInputDetectors);
}

void MultiSlamInputDetector::Initialize() {
  for (ISlamInputDetector* detector : SlamInputDetectors()) detector->Initialize();
}

void MultiSlamInputDetector::Cleanup() {
  for (ISlamInputDetector* detector : SlamInputDetectors()) detector->Cleanup();
}

void MultiSlamInputDetector::Enable(bool enable) {
  for (ISlamInputDetector* detector : SlamInputDetectors()) detector->Enable(enable);
}

std::vector<ISlamInputDetector*> MultiSlamInputDetector::SlamInputDetectors() {
  std::vector<ISlamInputDetector*> present;
  for (const Ref<ISlamInputDetector>& detector : slamInputDetectors) {
    if (!detector) continue;
    // This is reached on every call, and `AddOnce` keeps one report from being passed on several
    // times.
    detector->slamInputReceived.AddOnce({this, &MultiSlamInputDetector::InvokeSlam});
    present.push_back(detector.Get());
  }
  return present;
}

}  // namespace Pelzo::Games
