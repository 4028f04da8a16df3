#pragma once

#include "runtime/text/Label.h"
#include "toolkit/panels/SelfClosing.h"

// What pops up over the dash to explain the bet. The texts with placeholders are the content's.

namespace Pelzo {

/// A few words and an amount, which go at the next tap, or by themselves.
class DashTooltip : public SelfClosingAnimatedComponent {
 public:
  static void Describe(Description<DashTooltip>& d);

  Ref<Label> descriptionLabel;
  Ref<Label> coinAmountLabel;
};

class MaxBetTooltip : public DashTooltip {
 public:
  static void Describe(Description<MaxBetTooltip>& d);

  /// Fills in "%DT%".
  void SetMaxBet(std::int64_t bet);

 private:
  std::string initialBetAmountText;
};

class NextBetUnlockTooltip : public DashTooltip {
 public:
  static void Describe(Description<NextBetUnlockTooltip>& d);

  /// The bet goes to "%DT1%" and the level to "%DT2%".
  void SetNextBetUnlock(int level, std::int64_t bet);

 private:
  std::string initialNextBetUnlockText;
};

/// Says that the bet now plays for the casino's jackpot.
class JackpotToast : public ReversableAnimatedComponent {
 public:
  static void Describe(Description<JackpotToast>& d);

  Ref<Label> descriptionLabel;
};

/// Says that it no longer does, and which bet would.
class JackpotMinimumBetToast : public JackpotToast {
 public:
  static void Describe(Description<JackpotMinimumBetToast>& d);

  Ref<Label> coinAmountLabel;

  /// Fills in "%DT%".
  void SetMinimumBet(std::int64_t minimumBet);

 private:
  std::string originalCoinAmountText;
};

}  // namespace Pelzo
