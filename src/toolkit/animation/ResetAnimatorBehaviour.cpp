#include "toolkit/animation/ResetAnimatorBehaviour.h"

#include "runtime/core/Object.h"

namespace Pelzo {

PELZO_REGISTER(ResetAnimatorBehaviour);

void ResetAnimatorBehaviour::Describe(Description<ResetAnimatorBehaviour>& d) {
  d.Field("parametersToReset", &ResetAnimatorBehaviour::parametersToReset)
      .Field("resetScaleAndRotation", &ResetAnimatorBehaviour::resetScaleAndRotation)
      .Field("disableObjects", &ResetAnimatorBehaviour::disableObjects);
}

void ResetAnimatorBehaviour::OnStateExit(Animator& animator, const StateInfo&) {
  for (const std::string& name : parametersToReset) {
    if (animator.HasParameter(name)) animator.ResetParameter(name);
  }
  Object& object = animator.Owner();
  if (resetScaleAndRotation) {
    Transform& transform = object.GetTransform();
    transform.scale = Vec3(1);
    transform.rotation = Vec3(0);
    transform.SetWorldAngle(0);
  }
  if (disableObjects) {
    for (Object* child : object.Children()) child->SetActive(false);
    object.SetActive(false);
  }
}

}  // namespace Pelzo
