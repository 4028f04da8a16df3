#pragma once

#include "cabinet/buttons/DashButtonManager.h"
#include "cabinet/dash/BetLadder.h"
#include "cabinet/dash/DashTips.h"
#include "runtime/animation/Animator.h"

namespace Pelzo {

/// The part of the dash that keeps the bet: its meter, the buttons that move it, and the tips that explain it.
class BetMeter : public Component {
 public:
  static void Describe(Description<BetMeter>& d);

  Ref<Label> wagerLabel;
  Ref<MaxBetTooltip> maxBetTooltip;
  Ref<NextBetUnlockTooltip> nextBetUnlockTooltip;
  Ref<JackpotToast> qualifiedToast;
  Ref<JackpotMinimumBetToast> notQualifiedToast;

  /// With the index, and whether that is the highest unlocked. Also raised when the same stop is chosen again.
  Event<int, bool> BetChangedEvent;

  int CurrentBetIndex() const { return currentBetIndex; }
  bool IsMaxBet() const { return currentBetIndex == ladder.TopIndex(); }
  bool CanDecrease() const { return currentBetIndex > 0; }
  bool CanIncrease() const { return currentBetIndex < ladder.TopIndex(); }
  std::int64_t CurrentWagerPerLine() const { return ladder[currentBetIndex].AmountPerLine; }
  std::int64_t GetCurrentTotalWager() const { return ladder.TotalWager(currentBetIndex); }

  /// Chooses the nearest stop that is unlocked, if there is one.
  void SetBetIndex(int index);
  void SetBetAsMax() { SetBetIndex(ladder.TopIndex()); }

  /// Neither moves the bet nor enables a button.
  void SetPlayerLevel(int level);
  /// Takes the "data" of "machine/info", and whether the next spin is free.
  void SetMachine(const INetworkData& data, bool freePlay);
  /// Takes the "data" of "MaxBetStopUpdate".
  void SetProgressiveBetData(const INetworkData& data);

  void UpdateIncrementButtonSkin() { ShowLimit(DashButtonType::IncreaseBet, !CanIncrease()); }
  void UpdateDecrementButtonSkin() { ShowLimit(DashButtonType::DecreaseBet, !CanDecrease()); }
  void HideToasts();

 protected:
  void EnableStep() override;

 private:
  void ListenToBetButtons(DashButtonType type, int step);
  void PlayChangeBetSound(int step);
  void ToggleNextUnlockTooltip();

  void AnnounceMove(int from, int to);
  void ShowWager();
  void UpdateBetButtons();
  void ShowLimit(DashButtonType type, bool reached);
  void UpdateTips();

  Ref<AnimatedComponent> dash;
  Ref<DashButtonManager> buttons;
  Ref<Animator> betMeterAnimator;
  ClipLease changeBetSound{*this};
  ClipLease maxBetSound{*this};
  /// For max bet at the highest stop, where it spins.
  ClipLease repeatBetSound{*this};

  BetLadder ladder;
  int currentBetIndex = 0;
};

}  // namespace Pelzo
