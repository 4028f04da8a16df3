#pragma once

#include "bonuses/giftbox/GiftBoxController.h"
#include "bonuses/giftbox/OfferLadder.h"

namespace Pelzo::Games {

/// Shows the offer of a scramble with its advice, and lets the player take it or try again. The last offer takes
/// itself. While it is enabled, the dash's win meter counts in bets.
class GiftBoxOfferScreenController : public Component {
 public:
  static void Describe(Description<GiftBoxOfferScreenController>& d);

  // One of the two follows the server's answer to a choice.
  Event<> GiftBoxOfferScreenCompleteEvent;
  Event<> RestartGiftBoxCycleEvent;

  void ScrambleStarted();
  void StartOfferScreen(bool slammed);
  void PlayOfferAccepted() { PlayTransition(offerAcceptedClip); }
  void DisableButtons() { buttonController->EnableChoices(false); }

 protected:
  void EnableStep() override;
  void DisableStep() override;

 private:
  const GiftBoxData& Data() const { return giftBoxDataForwarder->Data(); }
  bool DetermineRecommendation() const;
  void PlayTransition(const std::string& clip) const;
  void UpdateOfferValues() const;

  void RollupComplete();
  void AwaitChoice();
  void OnTakeOfferPressed();
  void OnTryAgainPressed();
  void Choose(std::string_view pick);
  void OnSpinResultReceived();
  void OnChoiceRefused();

  Routine Nag();
  void StopNag();
  Object* NagText() const { return (recommendsTaking ? acceptOfferTextObject : tryAgainTextObject).Get(); }

  Ref<GiftBoxDataForwarder> giftBoxDataForwarder;
  Ref<GiftBoxController> giftBoxController;
  Ref<GiftBoxButtonController> buttonController;
  Ref<GiftBoxOfferLabelController> offerLabelController;
  OfferLadder ladder;
  // The two pieces of advice, and the clips that lead from the offer's name to each and back.
  Ref<Object> tryAgainTextObject;
  Ref<Object> acceptOfferTextObject;
  Ref<AnimationPlayer> recommendationAnimationPlayer;
  std::string offerToTryAgainClip;
  std::string tryAgainToOfferClip;
  std::string offerToAcceptClip;
  std::string acceptToOfferClip;
  std::string offerAcceptedClip;
  /// By the replays used, the smallest offer that the player is advised to take.
  std::vector<int> thresholdsPerRound;
  bool flashWinMeterWithNag = false;
  float nagWaitTime = 5;
  float nagInterval = 1;
  float holdFinalOfferTime = 3;
  float winRollupDuration = 1;

  /// To the buttons, and after a choice to its answer.
  Subscriptions awaited;
  bool recommendsTaking = false;
  bool shuffleSlammed = false;
  bool nagPlaying = false;
};

}  // namespace Pelzo::Games
