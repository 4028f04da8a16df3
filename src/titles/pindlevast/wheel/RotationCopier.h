#pragma once

#include "runtime/core/Component.h"
#include "runtime/core/Object.h"

namespace Pelzo::Games {

/// Lets objects turn with another. The pegs pass all pointers at once, so one hinge does for five.
class RotationCopier : public Component {
 public:
  static void Describe(Description<RotationCopier>& d);

 protected:
  void LateStep() override;

 private:
  bool copyLocalRotation = true;
  Ref<Object> transformToCopy;
  std::vector<Ref<Object>> applicableTransforms;
};

}  // namespace Pelzo::Games
