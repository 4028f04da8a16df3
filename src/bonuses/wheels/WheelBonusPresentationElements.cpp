/*
 * Holds the latest wheel parameters and shows them through labels, wedges and stage clips.
 * Arriving data is stored, then turned into stop indices and texts; the wedge methods go by those
 * indices, so until data has come no wedge counts as landed on. One slam state is shared by all
 * phases and decides which slam call has an effect.
 */
#include "bonuses/wheels/WheelBonusPresentationElements.h"

#include "bonuses/shared/Labels.h"

namespace Pelzo::Games {

PELZO_REGISTER(WheelBonusPresentationElements);

void WheelBonusPresentationElements::Describe(Description<WheelBonusPresentationElements>& d) {
  using Self = WheelBonusPresentationElements;
  d.Field("touchDragText", &Self::touchDragText)
      .Field("touchAndDragDelay", &Self::touchAndDragDelay)
      .Field("gameStageAnimations", &Self::gameStageAnimations)
      .Field("winScreenBackground", &Self::winScreenBackground)
      .Field("bonusWedgesForBaseGame", &Self::bonusWedgesForBaseGame)
      .Field("wheelAward_Value", &Self::wheelAward_Value)
      .Field("lineBet_Value", &Self::lineBet_Value)
      .Field("totalBet_Value", &Self::totalBet_Value)
      .Field("totalWin_Value", &Self::totalWin_Value)
      .Field("bonusParametersForwarder", &Self::bonusParametersForwarder, Required)
      .Field("summaryMouseClickDetector", &Self::summaryMouseClickDetector);
}

void WheelBonusPresentationElements::WakeStep() {
  using Self = WheelBonusPresentationElements;
  bonusParametersForwarder->DataReceived += {this, &Self::BonusParametersForwarder_ParametersRecieved};
  if (summaryMouseClickDetector) summaryMouseClickDetector->MouseDownEvent += {this, &Self::InvokeSummarySlam};
}

void WheelBonusPresentationElements::BonusParametersForwarder_ParametersRecieved(const IWheelBonusParameters& data) {
  // The data must be stored first, since SaveWheelStopIndices reads it without a check.
  wheelData = data;
  SaveWheelStopIndices();
  UpdateTextAreas();
}

void WheelBonusPresentationElements::UpdateTextAreas() {
  // HandleBaseGameFromBonus can call this before any data has come.
  if (!wheelData) return;
  WriteCoins(wheelAward_Value, wheelData->WedgeBaseValue);
  WriteCoins(lineBet_Value, wheelData->BetMultiplier);
  WriteCoins(totalBet_Value, wheelData->TotalBet);
  WriteCoins(totalWin_Value, wheelData->TotalBonusWin);
}

void WheelBonusPresentationElements::StartTouchAndDragTimer() {
  if (!TouchAndDragCanAnimate) return;
  // Stopping the earlier timer leaves one pending at most, so repeated calls put off the flash.
  hintTimer.Stop();
  hintTimer = After(touchAndDragDelay, {this, [this] {
                                          // The flag is tested again because it may have been
                                          // cleared during the delay.
                                          if (TouchAndDragCanAnimate) ToggleTouchAndDragAnimation(true);
                                        }});
}

void WheelBonusPresentationElements::InterruptTouchAndDragTimer() {
  hintTimer.Stop();
  ToggleTouchAndDragAnimation(false);
}

// Stopping rewinds the clip only if it is playing, but shows the hint's text either way.
void WheelBonusPresentationElements::ToggleTouchAndDragAnimation(bool play) {
  const Playable flash = StageClip("MessageFlash");
  if (play) return void(flash.Play());
  if (flash.IsPlaying()) flash.PoseFirstFrame();
  ToggleTouchDragText(true);
}

// Keeps the ring's order and takes each wedge once, even if several stops name it. A stop that
// matches no wedge adds nothing: a stop of 12 among 12 wedges gives an empty list.
WheelSegments WheelBonusPresentationElements::Landed(const WheelSegments& segments) const {
  WheelSegments landed;
  for (int i = 0; i < std::ssize(segments); ++i) {
    if (HasLandedOn(i)) landed.push_back(segments[i]);
  }
  return landed;
}

void WheelBonusPresentationElements::EnableWedgeCanvas(const WheelSegments& segments) const {
  for (const auto& segment : Landed(segments)) segment->EnableWedgeCanvas();
}

void WheelBonusPresentationElements::DisplayWedgeGrow(const WheelSegments& segments) {
  for (int i = 0; i < std::ssize(segments); ++i) {
    // The wedges that did not win dim while the winning ones grow.
    HasLandedOn(i) ? segments[i]->PlayWedgeGrow() : segments[i]->PlayDimAnimation();
  }
  SetSlamState(WheelBonusSlam::SlamWedge);
}

void WheelBonusPresentationElements::SnapWedgeGrow(const WheelSegments& segments) {
  // The zoom jumps to its end along with the wedge, as the press may come while it is still
  // playing.
  StageClip("WheelZoom").PoseLastFrame();
  for (const auto& segment : Landed(segments)) segment->SnapWedgeGrow();
}

void WheelBonusPresentationElements::Slam(WheelBonusSlam state, const Event<>& slammed) {
  if (slamState != state) return;
  // The state is cleared before the event is raised, so a second press does nothing and a handler
  // can set a new state without losing it.
  SetSlamState(WheelBonusSlam::Unavailable);
  slammed();
}

void WheelBonusPresentationElements::InvokeWedgeSlammed() { Slam(WheelBonusSlam::SlamWedge, WedgeSlammedEvent); }

void WheelBonusPresentationElements::InvokeSummarySlam() { Slam(WheelBonusSlam::SlamSummary, SummarySlammedEvent); }

void WheelBonusPresentationElements::HandleBaseGameFromBonus() {
  UpdateTextAreas();
  // An object's position in the list is its wedge number: a stop of 2 turns on the third object
  // and turns the others off.
  for (int i = 0; i < std::ssize(bonusWedgesForBaseGame); ++i) SetActive(bonusWedgesForBaseGame[i], HasLandedOn(i));
}

void WheelBonusPresentationElements::DeactivateAllWedgeObjects() const { SetActive(bonusWedgesForBaseGame, false); }

// Returns the wheel's surroundings to how they look before a spin. The stored parameters and stop
// indices stay, so HandleBaseGameFromBonus can still show the last result.
void WheelBonusPresentationElements::ResetPresentationElements() {
  SetSlamState(WheelBonusSlam::Unavailable);
  for (const char* clip : {"WinScreenFadeIn", "WheelZoom"}) StageClip(clip).PoseFirstFrame();
  ToggleTouchDragText(true);
  for (const Ref<ITextSink>& label : {wheelAward_Value, lineBet_Value, totalBet_Value, totalWin_Value}) {
    // The label's parent is hidden, so whatever stands beside the text goes with it. A sink that
    // is not a component has no object to hide and is skipped.
    if (auto* component = dynamic_cast<Component*>(label.Get())) SetActive(component->Owner().Parent(), false);
  }
  SetActive(winScreenBackground, false);
}

}  // namespace Pelzo::Games
