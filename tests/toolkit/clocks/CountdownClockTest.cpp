#include "toolkit/clocks/CountdownClock.h"

#include "model/CasinoModel.h"
#include "tests/support/Sounds.h"
#include "tests/support/Stage.h"
#include "tests/support/TextRecorder.h"

namespace Pelzo {
namespace {

using Casino::CasinoModel;
using enum CountdownClock::ClockState;

constexpr std::int64_t Second = 1000, Minute = 60 * Second, Hour = 60 * Minute, Day = 24 * Hour;
constexpr std::int64_t Expiry = 1'700'000'000'000;
constexpr Color Gold{1, 0.8f, 0}, Red{1, 0, 0};

/// A clock that is started before it wakes, as those of popups are.
class Countdown : public Stage {
 protected:
  Countdown() {
    App().PhaseEvent(Phase::Input) += {this, &Countdown::HoldServerClock};
    label.SetColor(Gold);
    clock.CountdownThreshold = 10;
    clock.CountdownTextColor = Red;
    clock.CountdownAudio.SetClip(Tone(0.05));
    clock.CompleteAudio.SetClip(Tone(0.05));
    clock.TimeExpiredEvent += [this] { ++expiries; };
    clock.SetExpirationTime(Expiry);
    clock.StartCountdown();
    object.SetActive(true);
    Leave(9 * Day);
  }

  /// Sets the server's clock so that this much is left, lets a moment pass, and says whether anything sounded.
  bool Leave(std::int64_t milliseconds) {
    now = Expiry - milliseconds;
    Step(2);
    const bool sounded = Loudness() > 0.1f;
    Step(8);
    EXPECT_LT(Loudness(), 0.01f) << "A sound plays once, not in every frame.";
    return sounded;
  }

  /// The server's clock runs on in whole seconds of its own, which is taken off again here.
  void HoldServerClock() {
    CasinoModel::SetServerTime(0);
    CasinoModel::SetServerTime(now - CasinoModel::ServerTime());
  }

  std::int64_t now = 0;
  Object& object = Object::Create("Clock", nullptr, false);
  CountdownClock& clock = object.Add<CountdownClock>();
  TextRecorder& label = object.Add<TextRecorder>();
  int expiries = 0;
};

TEST_F(Countdown, OneThatIsOverWhenItIsEnabledStillSounds) {
  object.SetActive(false);
  Step(2);
  now = Expiry + Minute;
  object.SetActive(true);
  EXPECT_TRUE(AdvanceUntil([&] { return Loudness() > 0.1f; }, 0.2));
}

TEST_F(Countdown, TellsTheTimeInTheVeryFrameInWhichItIsShownOrGetsAnotherEnd) {
  for (const auto& [left, text] : {std::pair(Minute, "01:00"), std::pair(0 * Minute, "00:00:00")}) {
    object.SetActive(false);
    now = Expiry - left;
    App().PhaseEvent(Phase::Arrivals).AddOnce({this, [this] { object.SetActive(true); }});
    Step();
    EXPECT_EQ(label.Text(), text);
  }
  EXPECT_EQ(expiries, 0) << "Its listeners have only just been shown, too.";

  App().PhaseEvent(Phase::Animation).AddOnce({this, [this] { clock.CountDownTo(Expiry + Minute); }});
  Step();
  EXPECT_EQ(label.Text(), "01:00");
  EXPECT_EQ(expiries, 1);
}

TEST_F(Countdown, ShowsDaysAndHoursOnlyWhileTheyAreAboveZero) {
  clock.SetTimePrefix("Ends in ");
  const std::pair<std::int64_t, std::string> cases[] = {
      {120 * Day + 2 * Hour, "120:02:00:00"},
      {Day + 5 * Minute + 30 * Second, "01:05:30"},
      {2 * Hour + 3 * Minute + 4 * Second, "02:03:04"},
      {Hour - 1, "59:59"},
      {1999, "00:01"},
      {999, "00:00:00:00"},
  };
  for (const auto& [left, text] : cases) {
    EXPECT_EQ(expiries, 0);
    Leave(left);
    EXPECT_EQ(label.Text(), "Ends in " + text);
  }
  EXPECT_EQ(clock.CurrentState, Expired);
  EXPECT_EQ(expiries, 1);
}

TEST_F(Countdown, WarnsAndTicksOnlyInItsLastSeconds) {
  EXPECT_FALSE(Leave(5 * Second));
  EXPECT_EQ(label.GetColor(), Gold);

  clock.CountdownEnabled = true;
  const std::tuple<std::int64_t, Color, bool> cases[] = {
      {11'000, Gold, false}, {10'900, Red, true}, {10'100, Red, false}, {1'000, Red, true}, {0, Gold, true},
  };
  for (const auto& [left, color, sounds] : cases) {
    EXPECT_EQ(Leave(left), sounds) << left;
    EXPECT_EQ(label.GetColor(), color) << left;
  }
}

TEST_F(Countdown, FollowsJumpsOfTheServersClock) {
  clock.CountdownEnabled = true;
  Leave(3 * Second);
  Leave(5 * Minute);
  EXPECT_EQ(label.Text(), "05:00");
  EXPECT_EQ(label.GetColor(), Gold);

  Leave(-Day);
  Leave(Minute);
  EXPECT_EQ(label.Text(), "00:00:00");
  EXPECT_EQ(expiries, 1);
}

TEST_F(Countdown, NeverGoesUpByTheSecondThatAMessageMaySetTheServersClockBack) {
  const std::pair<std::int64_t, std::string> cases[] = {
      {Minute, "01:00"}, {Minute + Second, "01:00"}, {59'000, "00:59"}};
  for (const auto& [left, text] : cases) {
    Leave(left);
    EXPECT_EQ(label.Text(), text) << left;
  }
  clock.SetExpirationTime(Expiry + Second);
  Step(2);
  EXPECT_EQ(label.Text(), "01:00") << "A later end shows at once.";
}

TEST_F(Countdown, StandsStillUntilItIsStartedAgain) {
  Leave(Minute);
  clock.StopCountdown();
  clock.SetExpirationTime(INT64_MIN);
  Step();
  EXPECT_EQ(label.Text(), "01:00");

  for (const int round : {1, 2}) {
    clock.StartCountdown();
    Step(3);
    EXPECT_EQ(label.Text(), "00:00");
    EXPECT_EQ(expiries, round);
  }
}

TEST_F(Countdown, WithoutATextItComplainsOnceAndStillExpires) {
  auto& blind = Spawn<CountdownClock>();
  EXPECT_TRUE(TookError("must sit on an object with a label"));
  EXPECT_EQ(blind.CurrentState, Stopped);
  blind.StartCountdown();
  Step(2);
  EXPECT_EQ(blind.CurrentState, Expired);
}

}  // namespace
}  // namespace Pelzo
