#pragma once

#include "bonuses/giftbox/GiftBoxButtonController.h"
#include "bonuses/giftbox/GiftBoxDataForwarder.h"
#include "bonuses/shared/AnimationPlayer.h"
#include "bonuses/shared/Labels.h"
#include "engine/flow/audio/GameClip.h"

namespace Pelzo::Games {

/// Shows how the accepted offer comes to its coins, and rolls the dash's win meter up to them. It switches its object
/// off when it wakes, so that must begin active.
class GiftBoxSummaryScreenController : public Component {
 public:
  static void Describe(Description<GiftBoxSummaryScreenController>& d);

  void StartSummaryDisplay(Callback<> summaryComplete);

 protected:
  void WakeStep() override { Owner().SetActive(false); }
  void DisableStep() override;

 private:
  void UpdateSummaryInfo() const;
  Routine PlaySounds();
  void OfferAcceptedFadedIn();
  void SlamSummaryScreen();
  void SummaryComplete();

  Ref<GiftBoxButtonController> buttonController;
  Ref<GiftBoxDataForwarder> giftBoxDataForwarder;
  Ref<ITextSink> boxAwardText;
  Ref<ITextSink> lineBetText;
  Ref<ITextSink> currentOfferValue;
  Ref<ITextSink> baseGameWinText;
  Ref<ITextSink> totalWinText;
  /// Shown only when the spin that started the bonus has won, too, as there is no sum otherwise.
  std::vector<Ref<Object>> baseGameWinObjects;
  GameClip summaryMusic{*this};
  GameClip summaryDisplayedSound{*this};
  Ref<Object> summaryScreenParentObject;
  // The disabled look of the try-again button, during the summary and after it.
  AssetRef<Sprite> maxBetDimSprite;
  AssetRef<Sprite> tryAgainDimSprite;
  Ref<AnimationPlayer> summaryScreenAnimationPlayer;
  std::string offerAccepted = "OfferAccepted";
  std::string totalWinFlash = "TotalWinFlash";
  float summaryUpTime = 5;

  Callback<> summaryCompleteAction;
  Subscriptions whileSlammable;
  RoutineHandle upTime;
  AudioPlayback summaryPlayback;
};

}  // namespace Pelzo::Games
