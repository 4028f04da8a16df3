#pragma once

#include "bonuses/wheels/WheelBonusParametersForwarder.h"
#include "bonuses/wheels/WheelSegment.h"
#include "bonuses/wheels/spin/MouseClickDetector.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// What a press would cut short.
enum class WheelBonusSlam { SlamWheel, SlamWedge, SlamSummary, Unavailable };

/// What is around a wheel: the hint, the zoom, the wedges' grow, the summary and its texts. The `Wheel` says when.
/// The stage has the clips "MessageFlash", "WheelZoom" and "WinScreenFadeIn". The last must switch on the summary's
/// background and the parents of its labels.
class WheelBonusPresentationElements : public Component {
 public:
  static void Describe(Description<WheelBonusPresentationElements>& d);

  Event<> WedgeSlammedEvent;
  Event<> SummarySlammedEvent;

  // The hint.
  bool TouchAndDragCanAnimate = false;
  void StartTouchAndDragTimer();
  void InterruptTouchAndDragTimer();
  void ToggleTouchDragText(bool enable) const { SetActive(touchDragText, enable); }

  // The landing.
  virtual void PlayWheelZoom() { StageClip("WheelZoom").Play(); }
  void EnableWedgeCanvas(const WheelSegments& segments) const;
  void DisplayWedgeGrow(const WheelSegments& segments);
  virtual void SnapWedgeGrow(const WheelSegments& segments);

  // The summary.
  virtual void PlayWinScreenSummary() { StageClip("WinScreenFadeIn").Play(); }
  void EnableSummarySlam() { SetSlamState(WheelBonusSlam::SlamSummary); }

  WheelBonusSlam GetSlamState() const { return slamState; }
  void SetSlamState(WheelBonusSlam state) { slamState = state; }
  // Each ends its own state and raises its event. In any other it does nothing.
  void InvokeWedgeSlammed();
  void InvokeSummarySlam();

  /// Shows the wedge that won to the base game.
  virtual void HandleBaseGameFromBonus();
  void DeactivateAllWedgeObjects() const;

  virtual void ResetPresentationElements();

 protected:
  void WakeStep() override;

  virtual void UpdateTextAreas();
  virtual void SaveWheelStopIndices() { wheelStopIndices = {wheelData->WheelStopIndex}; }
  virtual void ToggleTouchAndDragAnimation(bool play);

  /// A clip that the stage lacks does nothing.
  Playable StageClip(std::string_view name) const { return {gameStageAnimations.Get(), name}; }
  /// The wedges under the pointers.
  WheelSegments Landed(const WheelSegments& segments) const;

  std::optional<IWheelBonusParameters> wheelData;
  std::vector<int> wheelStopIndices;

 private:
  void BonusParametersForwarder_ParametersRecieved(const IWheelBonusParameters& data);
  void Slam(WheelBonusSlam state, const Event<>& slammed);
  bool HasLandedOn(int wedge) const { return std::ranges::count(wheelStopIndices, wedge) > 0; }

  Ref<Object> touchDragText;
  /// The seconds before the hint begins to flash.
  float touchAndDragDelay = 3;
  Ref<ClipPlayer> gameStageAnimations;
  Ref<Object> winScreenBackground;
  /// One for each wedge. They must stand outside of what the wheel's scene hides.
  std::vector<Ref<Object>> bonusWedgesForBaseGame;
  Ref<ITextSink> wheelAward_Value;
  Ref<ITextSink> lineBet_Value;
  Ref<ITextSink> totalBet_Value;
  Ref<ITextSink> totalWin_Value;
  Ref<WheelBonusParametersForwarder> bonusParametersForwarder;
  Ref<MouseClickDetector> summaryMouseClickDetector;

  WheelBonusSlam slamState = WheelBonusSlam::Unavailable;
  RoutineHandle hintTimer;
};

}  // namespace Pelzo::Games
