#include "toolkit/buttons/Pressable.h"

#include "host/analytics/ClientAnalytics.h"
#include "runtime/core/Object.h"

namespace Pelzo {

void Pressable::Describe(Description<Pressable>& d) {
  d.Field("AudioDown", &Pressable::AudioDown).Field("AudioOver", &Pressable::AudioOver);
}

void Pressable::SetActive(bool active) { Owner().SetActive(active); }

ClickAnalytic* Pressable::GetClickAnalytic() const { return Owner().Find<ClickAnalytic>(); }

void Pressable::SendClickAnalytic() {
  if (ClickAnalytic* analytic = GetClickAnalytic()) analytic->Send();
}

}  // namespace Pelzo
