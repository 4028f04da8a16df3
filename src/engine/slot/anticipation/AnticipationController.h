/*
 * Stands between the forwarders and the anticipation effects, and turns each reel's landing into a
 * status that listeners receive. Bounces and stops go through the same `ValidateAnticipation` and
 * differ only in the event handed to it, so a reel can be reported twice in one spin, once on
 * each.
 */
#pragma once

#include "engine/slot/anticipation/AnticipationPattern.h"
#include "engine/slot/reels/IReelContainer.h"
#include "runtime/content/IChecked.h"

namespace Pelzo::Games {

/// Sets its patterns up when a spin's window arrives, and recounts them as each reel lands.
class AnticipationController : public Component, public IAnticipationController, public IChecked {
 public:
  static void Describe(Description<AnticipationController>& d);

  void Check(const Report& report) override;

 protected:
  void WakeStep() override;

  // Only stored here, with no recount, so new paylines matter from the next time the stored ones
  // are read.
  virtual void PaylinesChanged(const PaylinePatterns& paylines) { paylinesReference = paylines; }
  virtual void SymbolWindowChanged(const SymbolWindow& symbolWindow, bool reelStripsChanged);
  virtual void ReelBounced(int reelIndex) { ValidateAnticipation(reelIndex, EligibleReelBounced); }
  virtual void ReelStopped(int reelIndex) { ValidateAnticipation(reelIndex, EligibleReelStopped); }
  virtual void AllReelsStopped();

 private:
  struct Pattern : AnticipationPattern {
    /// It is still anticipating in this spin.
    bool active = false;
  };

  void ValidateAnticipation(int reelIndex, const Callback<const AnticipationStatus&>& tell);

  Ref<IReelContainer> reelContainer;
  Ref<ISymbolWindowForwarder> symbolWindowForwarder;
  Ref<PaylinesForwarder> paylinesForwarder;
  std::vector<Pattern> anticipationPatterns;

  PaylinePatterns paylinesReference;
};

}  // namespace Pelzo::Games
