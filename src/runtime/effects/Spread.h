#pragma once

#include "runtime/describe/FieldCodec.h"

namespace Pelzo {

/// A number that is drawn anew for each use. Files write `3`, or `[2, 4]` for anything between the two.
struct Spread {
  Spread(float always = 0) : least(always), most(always) {}
  Spread(float least, float most) : least(least), most(most) {}

  float Pick() const;

  float least, most;
};

template <>
struct FieldCodec<Spread> : NumbersCodec<Spread, 2> {
  static void Read(Spread& field, ValueReader& reader);
};

}  // namespace Pelzo
