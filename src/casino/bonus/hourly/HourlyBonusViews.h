#pragma once

#include "runtime/animation/Animator.h"
#include "toolkit/clocks/CountdownClock.h"
#include "toolkit/offers/OfferView.h"

namespace Pelzo::Casino {

/// The two faces of an hourly bonus button: coins to collect, or the wait for them. It turns to the first by itself.
class DefaultView : public Component {
 public:
  enum class State { Collect, Timer };

  static void Describe(Description<DefaultView>& d);

  /// None until it has been told.
  std::optional<State> CurrentState() const { return currentState; }
  void SetDataModel(State state, std::int64_t coins, std::int64_t endTime);

 protected:
  virtual void Enter(State state);
  void EnableStep() override;

 private:
  Ref<Object> CollectState, TimerState;
  PatternText CollectCoinsText, TimerCoinsText;
  Ref<Pelzo::CountdownClock> CountdownClock;

  std::optional<State> currentState;
};

/// It also has the booster for sale.
class BoosterView : public DefaultView {
 public:
  static void Describe(Description<BoosterView>& d);

  OfferView& Offer() const { return *offer; }
  /// Without one, the offer is hidden and sells nothing.
  void SetProduct(const std::optional<ProductRecord>& product);

 protected:
  void Enter(State state) override;
  void EnableStep() override;

 private:
  void PlayCollectState();

  Ref<OfferView> offer;
  /// Has the states "Show" and "Hide", for what calls attention to the coins.
  Ref<Animator> CollectStateAnim;
};

}  // namespace Pelzo::Casino
