#pragma once

#include "toolkit/audio/ClipLease.h"

namespace Pelzo::Casino {

/// The tongue at the top of a wheel that turns clockwise. Each edge between two wedges lifts it, and as it snaps back
/// it ticks.
class WedgePointer : public Component {
 public:
  static void Describe(Description<WedgePointer>& d);

 protected:
  void LateStep() override;

 private:
  Ref<Object> wheel;
  int wedges = 8;
  /// In degrees.
  float lift = 20;
  ClipLease AudioTick{*this};

  int wedge = 0;
};

}  // namespace Pelzo::Casino
