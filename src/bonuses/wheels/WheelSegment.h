#pragma once

#include "engine/flow/animation/Playable.h"
#include "runtime/core/Component.h"
#include "runtime/core/Object.h"

namespace Pelzo::Games {

/// One wedge of a wheel. Its `wedgeParent` plays the clips "WedgeGrow" and "WedgeColorDim", which begin at rest.
class WheelSegment : public Component {
 public:
  static void Describe(Description<WheelSegment>& d);

  virtual void DisplayGeometry(bool enable) { wedgeParent->SetActive(enable); }
  /// For a wedge that writes its value itself. This one bears it in its art.
  virtual void DisplayValue(const std::string& /*value*/, bool /*enable*/, bool /*displayInstantly*/,
                            std::int64_t /*numericValue*/) {}

  void PlayWedgeGrow() const { GrowClip().Play(); }
  void SnapWedgeGrow() const { GrowClip().PoseLastFrame(); }
  void PlayDimAnimation() const { DimClip().Play(); }
  void EnableWedgeCanvas() const { SingleOut(true); }
  /// Undoes all four.
  void ResetWedge() const;

 protected:
  virtual Playable GrowClip() const { return ClipNamed("WedgeGrow"); }
  Playable ClipNamed(std::string_view name) const { return {wedgeParent->Find<ClipPlayer>(), name}; }

 private:
  Playable DimClip() const { return ClipNamed("WedgeColorDim"); }
  void SingleOut(bool on) const;

  Ref<Object> wedgeParent;
  /// What shows only once the wedge has won, and what shows only until then.
  Ref<Object> wedgeIndividualCanvas;
  Ref<Object> wedgeGroupCanvas;
};

/// In the order of the wheel.
using WheelSegments = std::vector<Ref<WheelSegment>>;

}  // namespace Pelzo::Games
