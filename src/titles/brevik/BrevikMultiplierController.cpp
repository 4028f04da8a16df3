/*
 * Drives a badge by animator triggers and learns from the animator's states when an intro or outro
 * is over. PlayIntro and PlayOutro store a callback, and OnStateEnter calls it on reaching the
 * loop or the finished state. InterruptReset drops both callbacks and sets the end result
 * directly. All of them go through Show, which also clears what an earlier win or outro left on
 * the animator.
 */
#include "titles/brevik/BrevikMultiplierController.h"

namespace Pelzo::Games {

namespace {

constexpr auto WINNING_BOOL = "WinPlaying";
constexpr auto START_WIN_TRIGGER = "StartWin";
constexpr auto FINISHED_TRIGGER = "MultiplierFinished";
constexpr auto SLAM_INTRO_TRIGGER = "SlamIntro";
constexpr auto INTRO_STATE = "Multiplier_Intro";
constexpr auto LOOP_STATE = "Multiplier_Loop";
constexpr auto FINISHED_STATE = "Finished";

}  // namespace

PELZO_REGISTER(BrevikMultiplierController);

void BrevikMultiplierController::Describe(Description<BrevikMultiplierController>& d) {
  using Self = BrevikMultiplierController;
  d.Field("multiplier", &Self::multiplier, Required)
      .Field("animator", &Self::animator, Required)
      .Field("effects", &Self::effects)
      .Field("introAudio", &Self::introAudio)
      .Field("introAudioChime", &Self::introAudioChime)
      .Field("introChimeDelay", &Self::introChimeDelay);
}

void BrevikMultiplierController::PlayIntro(Callback<> finished) {
  // A slam trigger left over from InterruptReset would otherwise cut this intro short.
  animator->ResetTrigger(SLAM_INTRO_TRIGGER);
  Show(true, true, 0);
  // Under an inactive parent the badge stays out of sight even after Show, and no state would come
  // to call back.
  if (!IsShowing()) return finished();
  introDelayFinished = std::move(finished);
}

void BrevikMultiplierController::PlayOutro(Callback<> finished) {
  if (!IsShowing()) return InterruptReset(false), finished();
  SetWinning(false);
  animator->ResetTrigger(SLAM_INTRO_TRIGGER);
  outroDelayFinished = std::move(finished);
  animator->SetTrigger(FINISHED_TRIGGER);
}

void BrevikMultiplierController::InterruptReset(bool show) {
  introDelayFinished.Clear();
  outroDelayFinished.Clear();
  Show(show, false, 1);
  if (show) animator->SetTrigger(SLAM_INTRO_TRIGGER);
  // This also drops a chime that still waits for its delay, which stopping the audio alone would
  // not.
  StopRoutines();
  introAudio.StopAll();
  introAudioChime.StopAll();
}

void BrevikMultiplierController::SetWinning(bool winning) {
  animator->SetBool(WINNING_BOOL, winning);
  winning ? animator->SetTrigger(START_WIN_TRIGGER) : animator->ResetTrigger(START_WIN_TRIGGER);
}

void BrevikMultiplierController::Show(bool show, bool playAudio, float scale) {
  SetScale(scale);
  // Set before the animator is enabled, so that entering the intro finds the right value.
  allowIntroAudio = playAudio;
  SetWinning(false);
  if (effects) effects->SetActive(show);
  animator->SetEnabled(show);
  Owner().SetActive(show);
  animator->ResetTrigger(FINISHED_TRIGGER);
}

void BrevikMultiplierController::OnStateEnter(Animator&, const StateInfo& state) {
  if (state.Is(FINISHED_STATE)) {
    // Hiding comes before the callback, so a callback that shows the badge again is not undone.
    Show(false, false, 1);
    outroDelayFinished.Take()();
  } else if (state.Is(LOOP_STATE)) {
    SetScale(1);
    introDelayFinished.Take()();
  } else if (state.Is(INTRO_STATE) && allowIntroAudio) {
    introAudio.Play();
    After(introChimeDelay, {this, [this] { introAudioChime.Play(); }});
  }
}

void BrevikMultiplierController::OnStateExit(Animator&, const StateInfo& state) {
  // PlayIntro began at scale 0, so the badge gets its full size back whichever way the intro is
  // left.
  if (state.Is(INTRO_STATE)) SetScale(1);
}

}  // namespace Pelzo::Games
