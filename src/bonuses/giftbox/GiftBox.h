#pragma once

#include "bonuses/shared/Labels.h"
#include "engine/flow/animation/Playable.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// One box with its value. Its looks are clips of the player on its object.
class GiftBox : public Component {
 public:
  static void Describe(Description<GiftBox>& d);

  std::string Value() const { return textValues.empty() || !textValues.front() ? "" : textValues.front()->Text(); }
  void SetValue(std::string_view value) { Write(textValues, value); }

  void PlayAnimation(const AssetRef<Clip>& clip) { Look(clip).Play(); }
  void SnapToLastFrame(const AssetRef<Clip>& clip) { Look(clip).PoseLastFrame(); }

  /// Counts from the number that its value begins with up to the target.
  void StartRollup(int targetValue, float rollupDuration, Callback<> callback = {});

 private:
  Playable Look(const AssetRef<Clip>& clip) const { return Playable::Adding(Owner().Find<ClipPlayer>(), clip); }

  Labels textValues;

  RoutineHandle rollup;
};

}  // namespace Pelzo::Games
