#pragma once

#include "bonuses/zorb/wheel/ZorbWheel.h"
#include "engine/flow/animation/Playable.h"

namespace Pelzo::Games {

/// Lifts each ring's winning value off its segment, and carries it into the meter.
class ZorbDropNumbers : public Component {
 public:
  struct DropNumber {
    static void Describe(Description<DropNumber>& d);

    /// It needs a clip player beside it.
    Ref<Label> value;
    AssetRef<Clip> pulse;
    // By the kind of wheel, for a meter of three digits and for any other.
    AssetRef<Clip> dropBuild3;
    AssetRef<Clip> dropBuild4;
    AssetRef<Clip> dropAdd3;
    AssetRef<Clip> dropAdd4;
  };

  static void Describe(Description<ZorbDropNumbers>& d);

  // Both give the seconds that they take.
  float PlayPulseAnimation(ZorbRing ring) { return Play(ring, numbers[ring].pulse, true); }
  float PlayDropAnimation(ZorbRing ring, int meterSize);
  void DeactivateAll();

 protected:
  void WakeStep() override;

 private:
  float Play(ZorbRing ring, const AssetRef<Clip>& clip, bool hideSegmentValue);
  void Deactivate(ZorbRing ring);

  Ref<ZorbWheel> wheel;
  Ref<ZorbParametersForwarder> zorbParametersForwarder;
  PerRing<DropNumber> numbers;

  PerRing<RoutineHandle> showing;
};

}  // namespace Pelzo::Games
