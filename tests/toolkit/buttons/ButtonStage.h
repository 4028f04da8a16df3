#pragma once

#include "host/analytics/ClientAnalytics.h"
#include "runtime/drawing/Canvas.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Gestures.h"
#include "tests/support/Stage.h"
#include "toolkit/audio/AudioManager.h"
#include "toolkit/audio/ClipLease.h"

namespace Pelzo {

/// An empty canvas to put controls on, and a server that hears what they report.
class ButtonStage : public Stage {
 protected:
  /// A template in the middle of the screen, with its sounds loaded.
  template <class T>
  T& Show(const std::string& name) {
    T& control = Place<T>(name, &canvas);
    control.Owner().template Add<ClickAnalytic>();
    Step(2);
    return control;
  }

  static bool Sounds(const ClipLease& sound) { return AudioManager::GetGrouping().IsClipPlaying(sound.ClipId()); }

  const Spot elsewhere{10, 10};
  FakeServerProxy& server = FakeServerProxy::Install();
  Object& canvas = Spawn<Canvas>().Owner();
};

}  // namespace Pelzo
