#pragma once

#include "runtime/animation/Clip.h"
#include "tests/support/Stage.h"

namespace Pelzo {

/// Has a field of each kind that clips write, and notes the calls that their events make.
struct Puppet : Component {
  static void Describe(Description<Puppet>& d) {
    d.Field("level", &Puppet::level)
        .Field("index", &Puppet::index)
        .Field("color", &Puppet::color)
        .Field("title", &Puppet::title)
        .Operation("Begin", &Puppet::Begin)
        .Operation("Middle", &Puppet::Middle)
        .Operation("Finish", &Puppet::Finish)
        .Operation("Take", &Puppet::Take);
  }

  void Begin() { calls += "Begin "; }
  void Middle() { calls += "Middle "; }
  void Finish() { calls += "Finish ", FinishEvent(); }
  void Take(const AssetRef<Clip>& clip) { calls += clip->Name() + " "; }
  std::string TakeCalls() { return std::exchange(calls, ""); }

  float level = -1;
  int index = -1;
  Color color;
  std::string title;
  std::string calls;
  Event<> FinishEvent;
};

}  // namespace Pelzo
