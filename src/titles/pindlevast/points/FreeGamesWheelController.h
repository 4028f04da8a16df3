#pragma once

#include "engine/flow/contract/DelayObject.h"
#include "runtime/effects/ParticleSystem.h"
#include "titles/pindlevast/points/WheelCountsDisplay.h"

namespace Pelzo::Games {

/// The five pointers above the free games. Each time it is performed, one more point fills a quarter of one.
class FreeGamesWheelController : public WheelCountsDisplay {
 public:
  struct PointerSections {
    static void Describe(Description<PointerSections>& d) { d.Field("sections", &PointerSections::sections); }

    /// One for each level, from empty to full. Only one is shown.
    std::vector<Ref<Object>> sections;
  };

  static void Describe(Description<FreeGamesWheelController>& d);

  void UpdatePointer(int pointerIndex, int numSectionsFilled) const;

 protected:
  void Act() override;
  void ShowAll() override;

 private:
  void PlayPointerAudio(int section, int pointer) const;

  std::vector<PointerSections> pointers;
  /// One for each pointer.
  std::vector<Ref<ParticleSystem>> particles;
  DelayObject partialFillAudio;
  DelayObject pointerFilledAudio;
};

}  // namespace Pelzo::Games
