/*
 * Lays the load screen's pictures and a shown splash panel on one canvas and probes it point by
 * point, as none of them may take a pointer hit.
 */
#include "runtime/drawing/Canvas.h"
#include "runtime/pointer/Pointer.h"
#include "tests/support/Stage.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo {
namespace {

using LoadScreenArt = Stage;

TEST_F(LoadScreenArt, LetsThePointerThroughToTheButtons) {
  Object& screen = Spawn<Canvas>().Owner();
  for (const char* name : {"casino_shared_sprites/Backdrop", "application_lobby/Logo", "Spinner", "LoadBar"})
    Place(name, &screen);
  auto& splash = Place<AnimatedComponent>("casino_splash_winter/Splash", &screen);
  splash.Show();
  Advance(1);
  ASSERT_EQ(splash.VisualState(), ComponentState::Shown);

  // Steps of 20 give 64 by 36 points; the first one hit ends the test.
  for (float x = 0; x < 1280; x += 20) {
    for (float y = 0; y < 720; y += 20) ASSERT_FALSE(Pointer::Instance().HitAt({x, y})) << x << ", " << y;
  }
}

}  // namespace
}  // namespace Pelzo
