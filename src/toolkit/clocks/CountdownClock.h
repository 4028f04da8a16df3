#pragma once

#include "runtime/text/ITextSink.h"
#include "toolkit/audio/ClipLease.h"

namespace Pelzo {

/// Counts down to a moment of the server's clock, in the label or glyph field on its own object. In its last seconds
/// it can change colour and tick.
class CountdownClock : public Component {
 public:
  enum class ClockState { Unintialized, Expired, Running, Stopped };
  BOOST_DESCRIBE_NESTED_ENUM(ClockState, Unintialized, Expired, Running, Stopped)

  static void Describe(Description<CountdownClock>& d);

  std::string ClockTextPrefix;
  /// Whether the last `CountdownThreshold` seconds get `CountdownTextColor` and a tick of `CountdownAudio` each.
  bool CountdownEnabled = false;
  int CountdownThreshold = 0;
  Color CountdownTextColor;
  ClipLease CountdownAudio{*this};
  ClipLease CompleteAudio{*this};
  ClockState CurrentState = ClockState::Unintialized;

  /// Raised once, in the first frame in which a running clock has less than a second left.
  Event<> TimeExpiredEvent;

  /// In milliseconds of the server's clock. It neither starts nor stops the countdown.
  void SetExpirationTime(std::int64_t timestamp);
  void StartCountdown() { CurrentState = ClockState::Running; }
  /// Sets the end and starts.
  void CountDownTo(std::int64_t timestamp);
  /// Whole ones, until the end that was last set.
  std::int64_t SecondsLeft() const { return SecondsUntil(expirationTime); }
  /// At 0, a clock that counts down to this moment has run out.
  static std::int64_t SecondsUntil(std::int64_t timestamp);
  /// Leaves the text as it was last drawn.
  void StopCountdown() { CurrentState = ClockState::Stopped; }
  void SetTimePrefix(std::string prefix) { ClockTextPrefix = std::move(prefix); }

 protected:
  void WakeStep() override;
  void FrameStep() override;
  /// Writes the time, so late that what was opened or started in this frame is drawn with it.
  void LateStep() override;

  /// Writes "[days:][hours:]minutes:seconds". At 0 it writes zeros for every field that it has shown.
  virtual void RenderClockText(std::int64_t secondsRemaining);
  void SetText(std::string_view text);

 private:
  void Warn(std::int64_t secondsRemaining);
  void Expire();
  void RestoreColor();

  Ref<ITextSink> countdownText;
  Color defaultTextColor;
  std::int64_t expirationTime = 0;
  std::int64_t shownSeconds = -1;
  std::int64_t lastTick = -1;
  bool warning = false;
  bool hasDays = false;
  bool hasHours = false;
};

}  // namespace Pelzo
