#pragma once

#include "bonuses/giftbox/GiftBox.h"
#include "bonuses/giftbox/GiftBoxButtonController.h"
#include "bonuses/giftbox/GiftBoxDataForwarder.h"
#include "bonuses/giftbox/ScramblePace.h"
#include "engine/flow/audio/GameClip.h"

namespace Pelzo::Games {

/// The scramble: group after group of boxes lights up, and at last those that the server has awarded.
class GiftBoxController : public Component {
 public:
  static void Describe(Description<GiftBoxController>& d);

  /// With whether the player cut it short.
  Event<bool> GiftBoxScrambleComplete;

  void StartScramble();
  void StopFinalBoxAnimation();

  /// Writes the server's values on the boxes, where there are as many values as boxes, and lists those that take part.
  void UpdateGiftBoxValues();

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void DisableStep() override;

 private:
  using Boxes = std::vector<Ref<GiftBox>>;

  const GiftBoxData& Data() const { return giftBoxDataForwarder->Data(); }
  void SelectBonusVersion();
  Routine Scramble();
  void AllowSlam(bool allow);
  void UpdateGiftBoxDisplay();
  void ShowFinalGiftBoxes();
  void ResetSelectedBoxes();

  Ref<GiftBoxButtonController> buttonController;
  Ref<GiftBoxDataForwarder> giftBoxDataForwarder;
  // Both in the order of the server's lists.
  Boxes giftBoxes;
  Boxes multiplierGiftBoxes;
  /// Makes room for the multipliers in a game that has some.
  Ref<ClipPlayer> boxParentAnimation;
  AssetRef<Clip> boxResizeAnimationClip;
  AssetRef<Clip> highlightAnimationClip;
  AssetRef<Clip> dimAnimationClip;
  AssetRef<Clip> selectedAnimationClip;
  AssetRef<Clip> resetAnimationClip;
  GameClip giftBoxSound_Complete{*this};
  /// The tick of each change.
  GameClip giftBoxSound_VerySlow{*this};
  ScramblePace pace;
  float waitToStartTime = 1.5f;
  float timeBetweenFinalBoxSounds = 0.5f;
  int minNumBoxesHighlighted = 3;
  int maxNumBoxesHighlighted = 4;

  Boxes allGiftBoxes;
  Boxes highlightedGiftBoxes;
  Boxes selectedGiftBoxes;
  RoutineHandle scramble;
  Subscriptions whileSlammable;
  bool slammed = false;
  bool versionSet = false;
};

}  // namespace Pelzo::Games
