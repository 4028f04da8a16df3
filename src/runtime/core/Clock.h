#pragma once

#include <cstdint>

namespace Pelzo {

/// The application's clocks, in seconds. They move only between frames.
class Clock {
 public:
  static constexpr float FixedStepLength = 0.02f;
  /// However long the phone slept, a frame counts no more scaled time than this.
  static constexpr double LongestFrame = 1.0 / 3;
  /// Sixty frames of a sixtieth must count as a second, though their sum falls a hair short.
  static constexpr double Tolerance = 1e-6;

  /// The scaled length of this frame; inside a fixed step, the length of that step.
  float Delta() const { return inFixedStep ? FixedStepLength : delta; }
  float UnscaledDelta() const { return unscaledDelta; }
  /// Time since the start, scaled.
  double Scaled() const { return scaled; }
  /// Time since the start, whatever the scale.
  double Real() const { return real; }
  /// How far the scaled time is past the last fixed step, to show smoothly what moves in those.
  double SinceFixedStep() const { return scaled - static_cast<double>(fixedSteps) * FixedStepLength; }
  std::uint64_t Frame() const { return frame; }

  float Scale() const { return scale; }
  void SetScale(float newScale) { scale = newScale; }

 private:
  friend class Application;

  void BeginFrame(double realSeconds);
  /// Enters the next fixed step if one is due, and otherwise leaves the last one.
  bool NextFixedStep();

  double scaled = 0;
  double real = 0;
  std::uint64_t frame = 0;
  std::uint64_t fixedSteps = 0;
  float delta = 0;
  float unscaledDelta = 0;
  float scale = 1;
  bool inFixedStep = false;
};

/// The clocks of the running application.
Clock& Time();

}  // namespace Pelzo
