#pragma once

#include <boost/describe/enum.hpp>
#include <cstdint>

namespace Pelzo::Games {

/// A reel's phase, as a set of bits: `Slamming` and `SpinForever` ride along with the others.
enum class ReelState : std::uint32_t {
  None = 0,
  Stopped = 1,
  Spinning = 2,
  Splicing = 4,  ///< The symbols of the stop are being fed in.
  Winding = 8,
  Bouncing = 16,
  Slamming = 32,
  SpinForever = 64,
};
BOOST_DESCRIBE_ENUM(ReelState, None, Stopped, Spinning, Splicing, Winding, Bouncing, Slamming, SpinForever)

/// Forward, the symbols fall.
BOOST_DEFINE_ENUM_CLASS(SpinDirection, FORWARD, BACKWARD)

constexpr ReelState operator|(ReelState a, ReelState b) { return ReelState(std::uint32_t(a) | std::uint32_t(b)); }

inline namespace ReelStateExtensions {

constexpr ReelState Add(ReelState state, ReelState bits) { return state | bits; }
constexpr ReelState KeepOnly(ReelState state, ReelState bits) {
  return ReelState(std::uint32_t(state) & std::uint32_t(bits));
}
constexpr ReelState Remove(ReelState state, ReelState bits) { return KeepOnly(state, ReelState(~std::uint32_t(bits))); }
constexpr ReelState Replace(ReelState state, ReelState removed, ReelState added) {
  return Remove(state, removed) | added;
}
/// Whether every one of the bits is set.
constexpr bool Has(ReelState state, ReelState bits) { return KeepOnly(state, bits) == bits; }
constexpr bool HasAny(ReelState state, ReelState bits) { return KeepOnly(state, bits) != ReelState::None; }

}  // namespace ReelStateExtensions

}  // namespace Pelzo::Games
