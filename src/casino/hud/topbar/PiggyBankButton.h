#pragma once

#include <optional>

#include "runtime/animation/Animator.h"
#include "toolkit/buttons/ExtraSkinButton.h"
#include "toolkit/buttons/ImageButton.h"

namespace Pelzo::Casino {

enum class PiggyBankButtonSkin { PiggyBankFilling, PiggyBankFull };

/// The pig of the top bar, which swallows a coin at every spin until it is full.
class PiggyBankButton : public ExtraSkinButton<ImageButton, PiggyBankButtonSkin> {
 public:
  static void Describe(Description<PiggyBankButton>& d);
  PiggyBankButton();

  ButtonSkin PiggyBankFullSkin;
  /// Has the states "Default", "CoinAdd" and "BankFull".
  Ref<Animator> PiggyBankAnims;

  /// While the button is off it only remembers, and shows the state when it comes on.
  void SetPiggyBankFull(bool full);
  void PlayAddAnimation();

 protected:
  void EnableStep() override { ShowState(); }

 private:
  bool IsFull() const { return piggyBankFull.value_or(false); }
  void ShowState();

  std::optional<bool> piggyBankFull;
};

}  // namespace Pelzo::Casino
