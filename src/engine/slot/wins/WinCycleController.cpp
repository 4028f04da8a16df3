/*
 * Collects the forwarded wins, sorts them by pay and runs a coroutine that shows them in turn
 * through the payline container and the symbol animation controller. CycleWins may first show all
 * lines together, then goes on either with the bonus win alone or with the whole list. The flag
 * winsCycling covers the first pass: EndFirstPass clears it, raises the event and finishes the
 * flow step, while the routine can go on looping behind it. New wins must be in the list before
 * the step is performed, as an empty list finishes it at once.
 */
#include "engine/slot/wins/WinCycleController.h"

namespace Pelzo::Games {
namespace {

// Red, green, blue, alpha, two hex digits each. Clamping keeps a channel from needing a third
// digit: 0.5 becomes lround(127.5) = 128, written 80.
std::string ColorDigits(Color color) {
  const auto byte = [](float channel) { return std::lround(Clamp01(channel) * 255); };
  return fmt::format("{:02X}{:02X}{:02X}{:02X}", byte(color.r), byte(color.g), byte(color.b), byte(color.a));
}

/// Costs no frame, but a routine that has been stopped ends here.
Wait Unpaused() {
  return AsSoonAs([] { return true; });
}

}  // namespace

PELZO_REGISTER(WinCycleController);

void WinCycleController::Describe(Description<WinCycleController>& d) {
  using Self = WinCycleController;
  d.Field("symbolAnimationControllerComponent", &Self::symbolAnimationController, Required)
      .Field("paylineContainer", &Self::paylineContainer, Required)
      .Field("winsForwarder", &Self::winsForwarder)
      .Field("gameRulesController", &Self::gameRulesController)
      .Field("transitionController", &Self::transitionController)
      .Field("winToggleCount", &Self::winToggleCount)
      .Field("winDisplayTime", &Self::winDisplayTime)
      .Field("overrideWinDisplayTime", &Self::overrideWinDisplayTime)
      .Field("delayBetweenWins", &Self::delayBetweenWins)
      .Field("allPaylinesDisplayTime", &Self::allPaylinesDisplayTime)
      .Field("bonusWinNames", &Self::bonusWinNames)
      .Field("bonusInitiationCycleConditionComponent", &Self::playBonusInitiationConditional)
      .Field("overrideBonusWinDisplayTime", &Self::overrideBonusWinDisplayTime)
      .Field("showPaylineAndBoxesForBonusInit", &Self::showPaylineAndBoxesForBonusInit)
      .Field("loopSymbolAnimations", &Self::loopSymbolAnimations)
      .Field("loopBonusInitiatedSymbolAnimations", &Self::loopBonusInitiatedSymbolAnimations)
      .Field("bonusInitiationWinNamePostfix", &Self::bonusInitiationWinNamePostfix)
      .Field("playInitiationThenLoop", &Self::playInitiationThenLoop);
}

void WinCycleController::WakeStep() {
  if (winsForwarder) winsForwarder->ForwardWins += {this, &WinCycleController::WinsForwarder_ForwardWins};
  if (gameRulesController) gameRulesController->Opened += {this, &WinCycleController::GameRulesController_Opened};
}

void WinCycleController::DisableStep() { WinCycleController::StopWinCycle(); }

void WinCycleController::Perform() {
  // StartWinCycle also returns false while a first pass is under way. The step then stays open,
  // and the end of that pass finishes it.
  if (cyclingWinPatterns.empty() || (!StartWinCycle() && !winsCycling)) Finish();
}

bool WinCycleController::StartWinCycle() {
  if (!IsActiveAndEnabled() || winsCycling) return false;
  // Here the first pass is over but its loop still runs. StopWinCycle ends only the routines, so
  // the symbols have to be put to rest separately.
  if (cycle.IsRunning()) {
    WinCycleController::StopWinCycle();
    symbolAnimationController->StopAnimations(false);
  }
  Run(cycle, CycleWins());
  return true;
}

void WinCycleController::StopWinCycle() {
  StopRoutines();
  // The step waits for the first pass, which is cut off here.
  if (std::exchange(winsCycling, false)) Abandon();
}

// This is allowed while a cycle runs. The showing in progress works on its own copy, and the loops
// look at the list or at bonusWin again after their waits, so the routine runs out by itself.
void WinCycleController::ClearWins() {
  cyclingWinPatterns.clear();
  bonusWin.reset();
}

// Taking the wins.

void WinCycleController::WinsForwarder_ForwardWins(const WinList& wins) {
  // New wins join those already held, so the sort below covers both.
  for (const IWinData& win : wins) {
    PatternCycleItem item{
        .paylineIndex = win.WinIndex,
        .symbolLocations = win.SymbolLocations,
        .pay = win.AwardValue,
        .basePay = win.BaseValue,
        .multiplier = win.PayMultiplier,
        .name = win.WinName,
        .scatterPay = win.WinType == WinType::ScatterWin || win.WinType == WinType::BonusTriggerScatterWin};
    // The duration depends on the name and on the number of cells, so the item has to be filled in
    // first.
    item.animationDuration = DisplayTimeOf(item);
    AddWinToWinCycle(std::move(item));
  }
  SortWins();
}

float WinCycleController::DisplayTimeOf(const PatternCycleItem& win) const {
  const bool overridden = overrideWinDisplayTime || (overrideBonusWinDisplayTime && IsBonusWin(win));
  if (win.name.empty() || !overridden) return winDisplayTime;
  const float length =
      symbolAnimationController->GetSymbolAnimationDuration(win.name, std::ssize(win.symbolLocations), win.name);
  return length > 0 ? length : winDisplayTime;
}

void WinCycleController::SortWins() {
  // The sort is stable, so equal pays keep the order in which they came.
  std::ranges::stable_sort(cyclingWinPatterns, std::greater(), &PatternCycleItem::pay);
}

// The win that leads to a bonus.

bool WinCycleController::BonusInitiated() {
  // The reset keeps a win from an earlier cycle from surviving when no bonus follows. A condition,
  // if there is one, decides alone and the transition controller is not asked. UpdateBonusWin
  // stands last, so bonusWin is filled only once a bonus is known to be pending.
  bonusWin.reset();
  if (playBonusInitiationConditional) return playBonusInitiationConditional.Passes() && UpdateBonusWin();
  return transitionController && transitionController->SceneChangePending() && UpdateBonusWin();
}

bool WinCycleController::UpdateBonusWin() {
  bonusWin = FetchBonusWin();
  return bonusWin.has_value();
}

std::optional<WinCycleController::PatternCycleItem> WinCycleController::FetchBonusWin() const {
  // As the list is sorted by pay, the first match is the bonus win that pays best.
  const auto found = std::ranges::find_if(cyclingWinPatterns, [this](const auto& win) { return IsBonusWin(win); });
  return found == cyclingWinPatterns.end() ? std::nullopt : std::optional(*found);
}

bool WinCycleController::IsBonusWin(const PatternCycleItem& win) const {
  return std::ranges::count(bonusWinNames, win.name) > 0;
}

// The routines. Each showing holds a copy of its win, as the wins may be cleared while it waits.

Routine WinCycleController::CycleWins() {
  // With no wins the event is still raised for whoever started the cycle. Finish is not needed
  // here, because Perform finishes an empty step without starting a cycle.
  winsCycling = !cyclingWinPatterns.empty();
  if (!winsCycling) {
    WinCycleFinished();
    co_return;
  }
  if (allPaylinesDisplayTime > 0) {
    ShowAllWinningPaylines();
    co_await Seconds(allPaylinesDisplayTime);
  }
  // This runs even without the joint display, because a stopped cycle leaves its lines and boxes
  // on the screen.
  paylineContainer->HideAllPaylines(true);
  if (BonusInitiated()) {
    co_await CycleBonusInitiation(true);
  } else {
    co_await CycleAllWins();
  }
}

Routine WinCycleController::CycleAllWins() {
  if (loopSymbolAnimations) StartAllAnimations();
  do {
    // The size is read anew each time round, as the list may be emptied during a wait. An iterator
    // would not survive that.
    for (std::size_t i = 0; i < cyclingWinPatterns.size(); ++i) {
      const PatternCycleItem win = cyclingWinPatterns[i];
      const bool asPayline = !win.scatterPay && (showPaylineAndBoxesForBonusInit || !IsBonusWin(win));
      // The count is of repeats: 2 gives three showings, and 0 or less gives one.
      for (int showing = 0; showing <= std::max(winToggleCount, 0); ++showing) {
        ShowWin(win, asPayline);
        if (!loopSymbolAnimations) symbolAnimationController->AnimateSymbols(win.symbolLocations, win.name);
        HandleWinDisplayEvent(win);
        co_await Seconds(win.animationDuration);
        HideWin(win, asPayline);
        if (!loopSymbolAnimations) symbolAnimationController->StopAnimations(false);
        if (delayBetweenWins > 0) co_await Seconds(delayBetweenWins);
      }
      co_await EndIteration();
    }
    // True once per cycle, since EndFirstPass clears the flag. It is also reached when the wins
    // are cleared during the first pass, so the step does not hang.
    if (winsCycling) co_await EndFirstPass();
  } while (!cyclingWinPatterns.empty());
}

// With playInitiationThenLoop the intro plays once, and the second call loops and ends the first
// pass itself. Otherwise the intro repeats, and the exchange below makes the first pass end only
// once.
Routine WinCycleController::CycleBonusInitiation(bool fireEventsOneIteration) {
  do {
    co_await PlayBonusInitiation(true);
    if (playInitiationThenLoop) {
      co_await PlayBonusInitiation(false);
      co_return;
    }
    if (std::exchange(fireEventsOneIteration, false)) co_await EndFirstPass();
  } while (bonusWin);
}

Routine WinCycleController::PlayBonusInitiation(bool playIntroOnce) {
  // When only the intro is played, ending the first pass is left to the caller.
  bool firstPass = !playIntroOnce;
  while (bonusWin) {
    const PatternCycleItem win = *bonusWin;
    if (showPaylineAndBoxesForBonusInit) ShowWin(win, !win.scatterPay);
    // Only the animation's name gets the postfix. The message and the duration remain those of the
    // plain win.
    symbolAnimationController->AnimateSymbols(win.symbolLocations,
                                              playIntroOnce ? win.name + bonusInitiationWinNamePostfix : win.name);
    HandleWinDisplayEvent(win);
    co_await Seconds(win.animationDuration);
    if (showPaylineAndBoxesForBonusInit) HideWin(win, !win.scatterPay);
    if (!loopBonusInitiatedSymbolAnimations) symbolAnimationController->StopAnimations(false);
    co_await EndIteration();
    if (delayBetweenWins > 0) co_await Seconds(delayBetweenWins);
    if (playIntroOnce) co_return;
    if (std::exchange(firstPass, false)) co_await EndFirstPass();
  }
  // The wins were cleared before this could show them.
  if (firstPass) co_await EndFirstPass();
}

// What they are made of.

void WinCycleController::ShowAllWinningPaylines() {
  for (const PatternCycleItem& win : cyclingWinPatterns) {
    if (!win.scatterPay) paylineContainer->ShowPayline(win.paylineIndex, {});
  }
}

void WinCycleController::StartAllAnimations() {
  for (const auto& win : cyclingWinPatterns) symbolAnimationController->AnimateSymbols(win.symbolLocations, win.name);
}

void WinCycleController::HandleWinDisplayEvent(const PatternCycleItem& win) {
  if (win.paylineIndex < 0) return;
  // The pay has the multiplier in it already.
  const bool inFactors = win.multiplier > 1 && win.basePay > 0;
  const std::string pays = win.pay >= 0 ? fmt::format(" PAYS {}", inFactors ? win.basePay : win.pay) : "";
  const std::string times = inFactors ? fmt::format(" X {}", win.multiplier) : "";
  WinDisplayed(
      fmt::format("<color=#{}>LINE {}{}{}</color>", ColorDigits(paylineContainer->GetPaylineColor(win.paylineIndex)),
                  std::int64_t{win.paylineIndex} + 1, pays, times),
      WIN_DISPLAY_ALIGN_LEFT);
}

void WinCycleController::ShowWin(const PatternCycleItem& win, bool asPayline) {
  if (!asPayline) return paylineContainer->ShowWinBoxes(win.paylineIndex, win.symbolLocations);
  paylineContainer->ShowPayline(win.paylineIndex, win.symbolLocations);
}

// Pass the same asPayline as to ShowWin, since lines and boxes are taken away by different calls.
void WinCycleController::HideWin(const PatternCycleItem& win, bool asPayline) {
  if (!asPayline) return paylineContainer->HideWinBoxes(win.symbolLocations);
  paylineContainer->HidePayline(win.paylineIndex);
}

Wait WinCycleController::EndIteration() {
  SingleIterationComplete();
  return Unpaused();
}

Wait WinCycleController::EndFirstPass() {
  // The flag falls before the event and Finish. A listener may thus start a new cycle without
  // being refused, or stop this one without abandoning the step.
  winsCycling = false;
  WinCycleFinished();
  Finish();
  return Unpaused();
}

}  // namespace Pelzo::Games
