#pragma once

#include <boost/container/small_vector.hpp>

#include "runtime/animation/AnimationDriver.h"
#include "runtime/animation/ClipState.h"

namespace Pelzo {

/// Plays named clips on its object, one on each layer. A clip that ends or is stopped rewinds and leaves its pose.
/// Switching the player or its object off stops them all.
class ClipPlayer : public AnimationDriver {
 public:
  /// A time for `Pose`.
  static constexpr float End = -1;

  static void Describe(Description<ClipPlayer>& d);

  /// Plays the default clip at every enable.
  bool autoPlay = false;

  /// The clip of `Play()`: the one that was set, or else the first.
  AssetRef<Clip> DefaultClip() const;
  /// Adds the clip too, unless the player has it.
  void SetDefaultClip(AssetRef<Clip> clip);
  /// Adds a clip under its own name or another, in place of a different clip of that name.
  ClipState& AddClip(const AssetRef<Clip>& clip, std::string name = "");
  /// Null when there is no clip of that name.
  ClipState* Find(std::string_view name);
  bool Has(std::string_view name) { return Find(name) != nullptr; }

  /// Plays from the clip's time and ends the other clip on its layer; a clip that is playing just goes on.
  /// False when there is no such clip, or the player is switched off.
  bool Play(std::string_view name);
  bool Play();
  bool IsPlaying(std::string_view name) const;
  bool IsPlaying() const { return !playing.empty(); }
  void Stop(std::string_view name);
  void Stop();
  void Rewind(std::string_view name);
  void Rewind();

  /// Shows a clip at a moment without playing it, and ends whatever played on its layer. A negative time is the clip's
  /// end. This works on an inactive object too, and calls no events.
  void Pose(std::string_view name, float time);
  /// Stops the playing clips at their last poses.
  void JumpToEnd();
  /// Shows the playing clips at their times now, instead of in the animation phase.
  void Sample();
  void Advance(float seconds) override;

  void Check(const Report& report) override;

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  using States = boost::container::small_vector<ClipState*, 2>;

  bool Play(ClipState* state);
  void Stop(ClipState& state);
  void StopLayer(int layer);
  void Advance(ClipState& state, double distance);
  ClipState* DefaultState();

  States playing;  ///< Lowest layer first.
  ClipStates clips;
  AssetRef<Clip> defaultClip;
};

}  // namespace Pelzo
