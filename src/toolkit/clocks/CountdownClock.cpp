/*
 * Turns the time between the server's clock and a set moment into whole seconds and writes them
 * into the text sink on the same object. A running clock is handled twice in a frame: the frame
 * step ends it when no second is left, and the late step draws what remains and handles the
 * warning colour and tick. Both read the server's time afresh, so nothing is counted down locally.
 */
#include "toolkit/clocks/CountdownClock.h"

#include "host/errors/ErrorLogger.h"
#include "model/CasinoModel.h"

namespace Pelzo {

PELZO_REGISTER(CountdownClock);

void CountdownClock::Describe(Description<CountdownClock>& d) {
  d.Field("ClockTextPrefix", &CountdownClock::ClockTextPrefix)
      .Field("CountdownEnabled", &CountdownClock::CountdownEnabled)
      .Field("CountdownThreshold", &CountdownClock::CountdownThreshold)
      .Field("CountdownTextColor", &CountdownClock::CountdownTextColor)
      .Field("CountdownAudio", &CountdownClock::CountdownAudio)
      .Field("CompleteAudio", &CountdownClock::CompleteAudio)
      .Field("CurrentState", &CountdownClock::CurrentState);
}

void CountdownClock::SetExpirationTime(std::int64_t timestamp) {
  hasDays = hasHours = false;
  // Only a different moment forgets the last drawn second. Setting the same one again keeps it, so
  // the late step can still hold back a jump of one second.
  if (std::exchange(expirationTime, timestamp) != timestamp) shownSeconds = -1;
  RestoreColor();
}

void CountdownClock::CountDownTo(std::int64_t timestamp) {
  SetExpirationTime(timestamp);
  StartCountdown();
}

std::int64_t CountdownClock::SecondsUntil(std::int64_t timestamp) {
  const std::int64_t now = Casino::CasinoModel::ServerTime();
  // The later of the two moments is taken first, so a past one gives 0 and not a negative number.
  // With 2,999 ms left the result is 2, and with 999 ms it is already 0.
  return (std::max(timestamp, now) - now) / 1000;
}

void CountdownClock::WakeStep() {
  // Only the initial state is replaced, so a clock that was started before it woke goes on
  // running.
  if (CurrentState == ClockState::Unintialized) CurrentState = ClockState::Stopped;
  countdownText = Owner().Find<ITextSink>();
  if (!countdownText) {
    return ErrorLogger::Log(
        fmt::format("The countdown clock of {} must sit on an object with a label or a glyph field.", Owner().Path()));
  }
  defaultTextColor = countdownText->GetColor();
  SetText(ClockTextPrefix);
}

void CountdownClock::FrameStep() {
  if (CurrentState == ClockState::Running && SecondsLeft() == 0) Expire();
}

void CountdownClock::LateStep() {
  if (CurrentState != ClockState::Running) return;
  std::int64_t secondsRemaining = SecondsLeft();
  if (secondsRemaining == 0) return RenderClockText(0);  // The next frame step ends it.

  // Each message sets the server's clock, which is right to a second. A countdown must not go up and down for that.
  if (secondsRemaining == shownSeconds + 1) secondsRemaining = shownSeconds;
  // After 10 was drawn, a reading of 11 is drawn as 10 again, but a reading of 12 is taken as it
  // is.
  shownSeconds = secondsRemaining;
  RenderClockText(secondsRemaining);
  if (CountdownEnabled && secondsRemaining <= CountdownThreshold) {
    Warn(secondsRemaining);
  } else if (warning) {
    RestoreColor();  // The server's clock was set back.
  }
}

void CountdownClock::RenderClockText(std::int64_t secondsRemaining) {
  const std::int64_t days = secondsRemaining / (24 * 3600);
  const std::int64_t hours = secondsRemaining / 3600 % 24;
  // These flags stay set while the fields fall to zero, so a clock that once showed hours ends
  // with "00:00:00" and not with "00:00".
  hasDays |= days > 0;
  hasHours |= hours > 0;

  const bool over = secondsRemaining == 0;
  std::string text = ClockTextPrefix;
  if (over ? hasDays : days > 0) text += fmt::format("{:02}:", days);
  if (over ? hasHours : hours > 0) text += fmt::format("{:02}:", hours);
  SetText(text + fmt::format("{:02}:{:02}", secondsRemaining / 60 % 60, secondsRemaining % 60));
}

void CountdownClock::SetText(std::string_view text) {
  if (countdownText && countdownText->Text() != text) countdownText->SetText(text);
}

void CountdownClock::Warn(std::int64_t secondsRemaining) {
  warning = true;
  if (countdownText) countdownText->SetColor(CountdownTextColor);
  // The late step gets here in each frame of the warning, but the tick sounds only when the second
  // differs from the last one that ticked.
  if (std::exchange(lastTick, secondsRemaining) != secondsRemaining) CountdownAudio.Play();
}

void CountdownClock::Expire() {
  // The state changes first and the event comes last, so a listener may start the clock again
  // without having that undone here.
  CurrentState = ClockState::Expired;
  RenderClockText(0);
  RestoreColor();
  CompleteAudio.PlayWhenLoaded();
  TimeExpiredEvent();
}

void CountdownClock::RestoreColor() {
  warning = false;
  if (countdownText) countdownText->SetColor(defaultTextColor);
}

}  // namespace Pelzo
