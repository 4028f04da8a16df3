/*
 * Switches an hourly bonus button between its collect face and its timer face. SetDataModel and
 * the clock's expiry both go through the virtual Enter, so BoosterView can add its animation to
 * either way of turning. EnableStep puts that animation right whenever the button comes back.
 */
#include "casino/bonus/hourly/HourlyBonusViews.h"

#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(DefaultView);
PELZO_REGISTER(BoosterView);

void DefaultView::Describe(Description<DefaultView>& d) {
  d.Field("CollectState", &DefaultView::CollectState, Required)
      .Field("TimerState", &DefaultView::TimerState, Required)
      .Field("CollectCoinsText", &DefaultView::CollectCoinsText)
      .Field("TimerCoinsText", &DefaultView::TimerCoinsText)
      .Field("CountdownClock", &DefaultView::CountdownClock, Required);
}

void DefaultView::SetDataModel(State state, std::int64_t coins, std::int64_t endTime) {
  // Both faces get the coins, so the clock can turn from one to the other without new data.
  CollectCoinsText.SetCoins(coins);
  TimerCoinsText.SetCoins(coins);
  CountdownClock->CountDownTo(endTime);
  // Entering only on a change keeps a repeated update from playing "Show" or "Hide" again.
  if (state != currentState) Enter(state);
}

// The clock stands still along with its face.
void DefaultView::Enter(State state) {
  currentState = state;
  CollectState->SetActive(state == State::Collect);
  TimerState->SetActive(state == State::Timer);
}

void DefaultView::EnableStep() {
  whileEnabled.Add(CountdownClock->TimeExpiredEvent, {this, [this] { Enter(State::Collect); }});
}

void BoosterView::Describe(Description<BoosterView>& d) {
  d.Base<DefaultView>()
      .Field("offer", &BoosterView::offer, Required)
      .Field("CollectStateAnim", &BoosterView::CollectStateAnim, Required);
}

void BoosterView::SetProduct(const std::optional<ProductRecord>& product) {
  offer->Owner().SetActive(product.has_value());
  // An empty record replaces the old product, so the hidden offer doesn't keep it.
  offer->SetProduct(product.value_or(ProductRecord()));
}

void BoosterView::Enter(State state) {
  DefaultView::Enter(state);
  Object& glamour = CollectStateAnim->Owner();
  if (state == State::Collect) return PlayCollectState();
  // "Hide" is played only where the animator is active. Otherwise the object is just switched off.
  if (glamour.IsActiveInHierarchy()) return CollectStateAnim->Play("Hide");
  glamour.SetActive(false);
}

// The animator has forgotten its state while the button was away.
void BoosterView::EnableStep() {
  DefaultView::EnableStep();
  if (CurrentState() == State::Collect) return PlayCollectState();
  CollectStateAnim->Owner().SetActive(false);
}

void BoosterView::PlayCollectState() {
  CollectStateAnim->Owner().SetActive(true);
  CollectStateAnim->Play("Show");
}

}  // namespace Pelzo::Casino
