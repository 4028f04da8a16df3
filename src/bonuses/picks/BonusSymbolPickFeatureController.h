/*
 * Ties the stages of a feature to a pick presentation: the end of the transition in starts it, and
 * the end of the powerhit flow resumes it. The buttons are placed from the cells found in the
 * latest symbol window, so that window must arrive before the feature begins. With no cells every
 * button is hidden.
 */
#pragma once

#include "bonuses/picks/IPickBonusPresentation.h"
#include "engine/flow/forwarders/SymbolWindowForwarder.h"
#include "engine/slot/features/FeatureBase.h"
#include "engine/slot/reels/IReelContainer.h"

namespace Pelzo::Games {

/// A pick bonus within the base game, whose items lie over the bonus symbols that have landed.
class BonusSymbolPickFeatureController : public FeatureBase {
 public:
  static void Describe(Description<BonusSymbolPickFeatureController>& d);

  void TransitionToFeature() override;
  void PowerhitToFeature(const std::optional<IPowerhitData>& powerhitData) override;
  void TransitionOut() override;

 protected:
  void WakeStep() override;
  void OnTransitionInComplete() override { pickPresentation->StartPresentation(); }
  void OnPowerHitFlowComplete() override { pickPresentation->Powerhit(); }
  void OnTransitionOutComplete() override;
  // An override also takes over activating the button, which the base version does along with
  // moving it.
  virtual void SetButtonPosition(PickButton& button, SymbolLocation location);

 private:
  void OnSymbolWindowReceived(const SymbolWindow& symbolWindow, bool windowChanged);
  void Prepare();
  void SetPickButtonPositions();

  std::string bonusSymbol = "BN";
  Ref<IPickBonusPresentation> pickPresentation;
  Ref<ISymbolWindowForwarder> symbolWindowForwarder;
  Ref<IReelContainer> reelContainer;

  // Ordered by reel, then by row.
  std::vector<SymbolLocation> bonusSymbolLocations;
  // Filled on entry to the feature and cleared on the way out.
  Subscriptions whilePicking;
};

}  // namespace Pelzo::Games
