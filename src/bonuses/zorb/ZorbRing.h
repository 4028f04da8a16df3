#pragma once

#include <array>
#include <boost/describe/enum.hpp>

#include "runtime/describe/Description.h"

namespace Pelzo::Games {

/// In the order in which they stop. The server lists them the other way round.
BOOST_DEFINE_ENUM_CLASS(ZorbRing, Inner, Middle, Outer)

inline constexpr std::array ZorbRings{ZorbRing::Inner, ZorbRing::Middle, ZorbRing::Outer};
inline constexpr int ZorbSegmentsPerRing = 12;

/// One of a kind for each ring. As a field it is written `{ inner: …, middle: …, outer: … }`.
template <class T>
struct PerRing {
  static void Describe(Description<PerRing>& d) {
    d.Field("inner", &PerRing::inner, Required)
        .Field("middle", &PerRing::middle, Required)
        .Field("outer", &PerRing::outer, Required);
  }

  T& operator[](ZorbRing ring) { return ring == ZorbRing::Inner ? inner : ring == ZorbRing::Middle ? middle : outer; }
  const T& operator[](ZorbRing ring) const { return const_cast<PerRing&>(*this)[ring]; }

  T inner{};
  T middle{};
  T outer{};
};

}  // namespace Pelzo::Games
