#include "titles/pindlevast/wheel/RotationCopier.h"

namespace Pelzo::Games {

PELZO_REGISTER(RotationCopier);

void RotationCopier::Describe(Description<RotationCopier>& d) {
  d.Field("copyLocalRotation", &RotationCopier::copyLocalRotation)
      .Field("transformToCopy", &RotationCopier::transformToCopy, Required)
      .Field("applicableTransforms", &RotationCopier::applicableTransforms);
}

void RotationCopier::LateStep() {
  const Transform& leader = transformToCopy->GetTransform();
  for (const Ref<Object>& follower : applicableTransforms) {
    if (!follower) continue;
    if (copyLocalRotation) {
      follower->GetTransform().rotation = leader.rotation;
    } else {
      follower->GetTransform().SetWorldAngle(leader.WorldAngle());
    }
  }
}

}  // namespace Pelzo::Games
