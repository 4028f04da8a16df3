/*
 * Runs one scramble of the gift boxes and reports its end through GiftBoxScrambleComplete.
 * UpdateGiftBoxValues puts the server's texts on the boxes and builds allGiftBoxes, the list that
 * the lighting and the final choice draw from. StartScramble clears the last selection and runs a
 * routine that waits, lights random groups at a changing pace and then marks the boxes named in
 * the data's Wins. A press of the fast-forward button sets the shared flag slammed, which ends
 * both waits and the loop early and is passed on with the event.
 */
#include "bonuses/giftbox/GiftBoxController.h"

#include "runtime/core/Random.h"

namespace Pelzo::Games {

namespace {

// Does nothing when the list is absent or its length differs from the number of boxes, so the
// boxes keep their former texts. The suffix becomes part of the value: "5" with "X" is stored as
// "5X", the form in which a multiplier must appear in Wins to be found later.
void WriteBoxValues(const std::vector<Ref<GiftBox>>& boxes, const std::optional<std::vector<std::string>>& values,
                    const char* suffix) {
  if (!values || values->size() != boxes.size()) return;
  for (std::size_t i = 0; i < boxes.size(); ++i) boxes[i]->SetValue((*values)[i] + suffix);
}

void PlayOnBoxes(const std::vector<Ref<GiftBox>>& boxes, const AssetRef<Clip>& clip) {
  for (const auto& box : boxes) box->PlayAnimation(clip);
}

}  // namespace

PELZO_REGISTER(GiftBoxController);

void GiftBoxController::Describe(Description<GiftBoxController>& d) {
  using Self = GiftBoxController;
  d.Field("buttonController", &Self::buttonController, Required)
      .Field("giftBoxDataForwarder", &Self::giftBoxDataForwarder, Required)
      .Field("giftBoxes", &Self::giftBoxes, Required)
      .Field("multiplierGiftBoxes", &Self::multiplierGiftBoxes)
      .Field("boxParentAnimation", &Self::boxParentAnimation)
      .Field("boxResizeAnimationClip", &Self::boxResizeAnimationClip)
      .Field("highlightAnimationClip", &Self::highlightAnimationClip)
      .Field("dimAnimationClip", &Self::dimAnimationClip)
      .Field("selectedAnimationClip", &Self::selectedAnimationClip)
      .Field("resetAnimationClip", &Self::resetAnimationClip)
      .Field("giftBoxSound_Complete", &Self::giftBoxSound_Complete)
      .Field("giftBoxSound_VerySlow", &Self::giftBoxSound_VerySlow)
      .Field("pace", &Self::pace)
      .Field("waitToStartTime", &Self::waitToStartTime)
      .Field("timeBetweenFinalBoxSounds", &Self::timeBetweenFinalBoxSounds)
      .Field("minNumBoxesHighlighted", &Self::minNumBoxesHighlighted)
      .Field("maxNumBoxesHighlighted", &Self::maxNumBoxesHighlighted)
      .Operation("UpdateGiftBoxValues", &Self::UpdateGiftBoxValues)
      .Operation("VerifyVersionSet", &Self::SelectBonusVersion);
}

void GiftBoxController::WakeStep() {
  giftBoxDataForwarder->MachineInfoReceivedEvent += {this, &GiftBoxController::UpdateGiftBoxValues};
}

void GiftBoxController::EnableStep() {
  SelectBonusVersion();
  for (const auto& box : allGiftBoxes) box->SnapToLastFrame(highlightAnimationClip);
}

// The slam subscription goes first, before the early return, so it is dropped even when the
// application quits. The rest needs the data forwarder, which may be gone by then.
void GiftBoxController::DisableStep() {
  whileSlammable.Clear();
  if (App().IsQuitting() || !giftBoxDataForwarder) return;
  ResetSelectedBoxes();
  WriteBoxValues(giftBoxes, Data().PickList, "");
}

void GiftBoxController::UpdateGiftBoxValues() {
  WriteBoxValues(giftBoxes, Data().PickList, "");
  WriteBoxValues(multiplierGiftBoxes, Data().MultiplierList, "X");
  // The list is rebuilt from the plain boxes on each call, so repeated messages cannot add the
  // multiplier boxes twice.
  allGiftBoxes = giftBoxes;
  if (Data().GameHasMultipliers()) std::ranges::copy(multiplierGiftBoxes, std::back_inserter(allGiftBoxes));
  SelectBonusVersion();
}

void GiftBoxController::SelectBonusVersion() {
  // The order of the tests matters. Until Wins have arrived, the first test returns before
  // versionSet is touched, so an early call does not use up the single chance. The first call
  // after that sets the flag, and later ones return at the second test.
  if (!giftBoxDataForwarder->DataReceived() || std::exchange(versionSet, true) || !Data().GameHasMultipliers()) return;
  const Playable resize = Playable::Adding(boxParentAnimation.Get(), boxResizeAnimationClip);
  // If the clip cannot be played, the parent is put straight into the clip's last pose, so the
  // layout still has room for the multipliers.
  if (!resize.Play()) resize.PoseLastFrame();
}

void GiftBoxController::StartScramble() {
  SelectBonusVersion();
  ResetSelectedBoxes();
  Run(scramble, Scramble());
}

// Choices stay disabled from here on; the offer screen enables them again once its offer is shown.
// The flag slammed is reset before slamming is allowed, so a press during the opening wait counts
// for this scramble and skips the lighting loop altogether.
Routine GiftBoxController::Scramble() {
  buttonController->EnableChoices(false);
  slammed = false;

  const double start = Time().Scaled() + waitToStartTime;
  AllowSlam(true);
  while (Time().Scaled() < start && !slammed) co_await NextFrame();

  for (float elapsed = 0, interval = pace.startingDisplayInterval; elapsed < pace.totalTime && !slammed;) {
    UpdateGiftBoxDisplay();
    giftBoxSound_VerySlow.Play();
    const float next = elapsed + interval;
    // Time is added up frame by frame inside the condition, so the wait ends at the first frame
    // that reaches the interval or at a slam.
    co_await Until([&] { return (elapsed += Time().Delta()) >= next || slammed; });
    interval = pace.IntervalAt(elapsed, interval);
    elapsed += Time().Delta();
  }

  AllowSlam(false);
  ShowFinalGiftBoxes();
  if (!slammed) co_await Seconds(timeBetweenFinalBoxSounds);
  giftBoxSound_Complete.Play();
  GiftBoxScrambleComplete(slammed);
}

// Clearing before adding keeps at most one handler on the button. The handler calls back with
// false, so the first press also disables the button and a scramble is slammed once.
void GiftBoxController::AllowSlam(bool allow) {
  constexpr auto FastForward = GiftBoxButtonController::ButtonType::FastForward;
  buttonController->Enable(FastForward, allow);
  whileSlammable.Clear();
  if (!allow) return;
  whileSlammable.Add(buttonController->PressedEvent(FastForward), {this, [this] {
                                                                     slammed = true;
                                                                     AllowSlam(false);
                                                                   }});
}

void GiftBoxController::UpdateGiftBoxDisplay() {
  // Boxes not lit in the last step are moved to the front of the shuffled list, and the front is
  // what gets lit. With five boxes of which three were lit, the two others come first, and a count
  // of three repeats one.
  Boxes lit = allGiftBoxes;
  Random::Instance().Shuffle(lit);
  // Those of the last step come again only if there are too few others.
  std::ranges::stable_partition(lit,
                                [this](const auto& box) { return std::ranges::count(highlightedGiftBoxes, box) == 0; });
  const std::size_t count = Random::Instance().Integer(minNumBoxesHighlighted, maxNumBoxesHighlighted + 1);
  // The count is capped at the number of boxes, because a larger resize would append empty
  // references that are then asked to play.
  lit.resize(std::min(lit.size(), count));
  // All are dimmed before the chosen ones are highlighted, so that the highlight is the last clip
  // those boxes receive.
  PlayOnBoxes(allGiftBoxes, dimAnimationClip);
  PlayOnBoxes(highlightedGiftBoxes = lit, highlightAnimationClip);
}

void GiftBoxController::ShowFinalGiftBoxes() {
  PlayOnBoxes(allGiftBoxes, dimAnimationClip);
  Boxes free = allGiftBoxes;
  Random::Instance().Shuffle(free);
  // A reply that named none has led here all the same, and the next one may tell more.
  for (const std::string& value : Data().Wins.value_or(std::vector<std::string>())) {
    // A box leaves the free list once it is taken, so two wins of "5" select two different boxes
    // with that text. The shuffle decides which of several equal boxes is taken, and a win that
    // matches no free box is passed over.
    const auto box = std::ranges::find(free, value, &GiftBox::Value);
    if (box == free.end()) continue;
    selectedGiftBoxes.push_back(*box);
    free.erase(box);
  }
  slammed ? StopFinalBoxAnimation() : PlayOnBoxes(selectedGiftBoxes, selectedAnimationClip);
}

void GiftBoxController::StopFinalBoxAnimation() {
  for (const auto& box : selectedGiftBoxes) box->SnapToLastFrame(selectedAnimationClip);
}

void GiftBoxController::ResetSelectedBoxes() {
  // The member is emptied before the loop. An inactive component puts its boxes straight into the
  // clip's last frame instead of playing it.
  for (const auto& box : std::exchange(selectedGiftBoxes, {})) {
    if (box) IsActiveAndEnabled() ? box->PlayAnimation(resetAnimationClip) : box->SnapToLastFrame(resetAnimationClip);
  }
}

}  // namespace Pelzo::Games
