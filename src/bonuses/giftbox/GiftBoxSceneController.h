#pragma once

#include "bonuses/giftbox/GiftBoxOfferScreenController.h"
#include "bonuses/giftbox/GiftBoxSummaryScreenController.h"
#include "bonuses/shared/BonusSceneController.h"

namespace Pelzo::Games {

/// The gift-box bonus: scramble and offer, again and again until the server ends it, and then the summary.
class GiftBoxSceneController : public BonusSceneController {
 public:
  static void Describe(Description<GiftBoxSceneController>& d);

  bool PerformPlay() override { return true; }
  bool HideEligibleWins() override { return true; }
  /// That keeps the rules closed, which would start the bonus over.
  bool IsPlaying() const override { return playing; }
  void ShowScene() override;
  void HideScene() override;

  void StartBonus();

 protected:
  void WakeStep() override;

 private:
  Routine PlayBonusMusic();
  Routine FadeBonusMusicOut();
  void RestartGiftBoxCycle();
  void OnOfferScreenComplete();
  void OnSummaryComplete();

  Ref<GiftBoxController> giftBoxController;
  Ref<GiftBoxOfferScreenController> offerScreenController;
  Ref<GiftBoxSummaryScreenController> summaryScreenController;
  Ref<GiftBoxButtonController> buttonController;
  GameClip bonusMusicClip{*this};

  AudioPlayback bonusMusic;
  RoutineHandle musicChange;
  bool playing = false;
};

}  // namespace Pelzo::Games
