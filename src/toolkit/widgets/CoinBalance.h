#pragma once

#include "runtime/animation/Animator.h"
#include "runtime/text/ITextSink.h"
#include "toolkit/audio/ClipLease.h"

namespace Pelzo {

/// Shows an amount of coins, and counts from the one that it shows to the next.
class CoinBalance : public Component {
 public:
  static constexpr auto DefaultAnimation = "Default";
  static constexpr auto TallyAnimation = "Tally";

  static void Describe(Description<CoinBalance>& d);

  /// The length of the next count, in seconds.
  float TallyDuration = 2;
  /// Plays "Tally" when a count starts, and "Default" when a balance is written at once.
  Ref<Animator> CoinAnimations;
  ClipLease TallyAudioLoop{*this};
  ClipLease TallyAudioComplete{*this};

  /// Raised when the display has reached a new balance.
  Event<> BalanceSetEvent;

  /// Ends any running count. It counts only while it is active and shows a number; otherwise it writes the balance at
  /// once. A count to the number that it shows already does nothing, and raises nothing.
  void SetBalance(std::int64_t balance, bool animate, bool playSounds);
  /// Where its count is. None if it shows no number.
  std::optional<std::int64_t> ShownBalance() const;

 protected:
  /// Finishes, in silence, a count that was cut short when the display was switched off.
  void EnableStep() override;

 private:
  void WriteAtOnce(std::int64_t balance);
  void Count(std::int64_t from, std::int64_t to);
  void SetBalanceCompleteHandler();

  Ref<ITextSink> balanceText;

  /// None once a count has finished. A new display is on its way to 0, whatever its template says.
  std::optional<std::int64_t> targetBalance = 0;
  bool withSounds = false;
  RoutineHandle balanceAnimation;
};

}  // namespace Pelzo
