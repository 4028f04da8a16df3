#pragma once

#include "runtime/animation/Animator.h"

namespace Pelzo {

/// Tidies up when its state is left.
class ResetAnimatorBehaviour : public StateBehaviour {
 public:
  static void Describe(Description<ResetAnimatorBehaviour>& d);

  /// These get their defaults. Names that the animator lacks are skipped.
  std::vector<std::string> parametersToReset;
  /// Gives the animated object a scale of 1 and stands it upright in the world.
  bool resetScaleAndRotation = false;
  /// Switches off each of the object's children, and then the object.
  bool disableObjects = false;

  void OnStateExit(Animator& animator, const StateInfo& state) override;
};

}  // namespace Pelzo
