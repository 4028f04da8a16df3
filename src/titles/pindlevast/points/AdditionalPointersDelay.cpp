/*
 * Turns the bonus symbols of a landed spin into points on a meter, one flight at a time. A reply
 * must come first: it sets the shown figures back to their values before the spin. Perform then
 * queues the pictures of the matching symbols, and FlyNext and BonusSymbolAnimationComplete call
 * each other until the queue is empty.
 */
#include "titles/pindlevast/points/AdditionalPointersDelay.h"

#include "engine/slot/reels/Symbol.h"

namespace Pelzo::Games {

namespace {

/// Of a symbol in layers it is the hindmost, which bears no word.
SpriteRenderer* FirstPictureOf(const Symbol& symbol) {
  for (SpriteRenderer* picture : symbol.Owner().FindAllInChildren<SpriteRenderer>()) {
    if (picture->IsActiveAndEnabled()) return picture;
  }
  return nullptr;
}

}  // namespace

PELZO_REGISTER(AdditionalPointersDelay);

void AdditionalPointersDelay::Describe(Description<AdditionalPointersDelay>& d) {
  using Self = AdditionalPointersDelay;
  d.Field("symbolToAnimate", &Self::symbolToAnimate, Required)
      .Field("wheelPointerData", &Self::wheelPointerData)
      .Field("reelContainer", &Self::reelContainer, Required)
      .Field("totalPointsMeter", &Self::totalPointsMeter, Required)
      .Field("totalPointersMeter", &Self::totalPointersMeter, Required)
      .Field("flight", &Self::flight, Required)
      .Field("finalSymbolLocation", &Self::finalSymbolLocation, Required)
      .Field("onAnimationIterationFinishedComponent", &Self::onAnimationIterationFinished);
}

void AdditionalPointersDelay::WakeStep() {
  if (wheelPointerData) wheelPointerData->onDataReceived += {this, &AdditionalPointersDelay::OnDataReceived};
}

void AdditionalPointersDelay::OnDataReceived(const ForwarderData& data) {
  // With 10 points of which the spin brought 2, the display starts at 8 and leaves 2 to fly.
  counts.Read(data);
  displayingPoints = counts.PointsBeforeSpin();
  displayingPointers = counts.PointersBeforeSpin();
}

void AdditionalPointersDelay::Perform() {
  // An interrupted run may have left pictures in the queue.
  waiting.clear();
  // After a refused spin the window still shows symbols that were counted.
  const auto uncounted = counts.points - displayingPoints;
  for (const SymbolColumn& column : reelContainer->DisplayingSymbols()) {
    for (const auto& symbol : column) {
      // The queue never grows beyond the points still to be shown, and stays empty when there are
      // none.
      if (!symbol || symbol->SymbolName() != symbolToAnimate || std::ssize(waiting) >= uncounted) continue;
      if (SpriteRenderer* picture = FirstPictureOf(*symbol)) waiting.push_back(picture);
    }
  }
  FlyNext();
}

void AdditionalPointersDelay::FlyNext() {
  if (waiting.empty()) return FinishAtEndState();
  if (waiting.front()) flight->SetupSprite(*waiting.front(), finalSymbolLocation->GetTransform().WorldPosition());
  // Taken off before the flight starts, since its completion comes back to FlyNext, which looks at
  // the front again.
  waiting.pop_front();
  DelayObject(flight.Get()).Perform(WhileThisRuns({this, &AdditionalPointersDelay::BonusSymbolAnimationComplete}));
}

void AdditionalPointersDelay::BonusSymbolAnimationComplete() {
  totalPointsMeter->SetValue(++displayingPoints);
  // Points go on counting when the last pointer is full.
  if (displayingPoints % WheelCounts::POINTS_PER_POINTER == 0 && displayingPointers < counts.pointers) {
    // The step from 7 to 8 points fills a pointer, as 8 % 4 is 0.
    totalPointersMeter->SetValue(++displayingPointers);
  }
  onAnimationIterationFinished.Perform();
  FlyNext();
}

void AdditionalPointersDelay::PassInterruptOn(bool callDelayFinished) {
  flight->InterruptReset(false);
  // The count is moved along with the meter, so performing again in the same spin finds nothing
  // left to fly.
  totalPointsMeter->SetValue(displayingPoints = counts.points);
  onAnimationIterationFinished.Interrupt(callDelayFinished);
}

}  // namespace Pelzo::Games
