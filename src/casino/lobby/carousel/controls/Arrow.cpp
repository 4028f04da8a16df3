#include "casino/lobby/carousel/controls/Arrow.h"

#include <cmath>

#include "runtime/core/Clock.h"

namespace Pelzo::Casino {

PELZO_REGISTER(Arrow);

void Arrow::Describe(Description<Arrow>& d) {
  d.Field("spriteRenderer", &Arrow::spriteRenderer, Required)
      .Field("collider", &Arrow::collider, Required)
      .Field("FadeSpeed", &Arrow::FadeSpeed);
}

void Arrow::Show(bool show, bool animate) {
  collider->SetEnabled(show);
  if (!animate) spriteRenderer->color.a = show;
  Run(fade, Fade(show));
}

Routine Arrow::Fade(float alpha) {
  constexpr float Precision = 0.01f;
  while (std::abs(spriteRenderer->color.a - alpha) > Precision) {
    co_await NextFrame();
    spriteRenderer->color.a = Lerp(spriteRenderer->color.a, alpha, Time().Delta() * FadeSpeed);
  }
  spriteRenderer->color.a = alpha;
}

}  // namespace Pelzo::Casino
