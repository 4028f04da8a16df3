#pragma once

#include <cstdint>

namespace Pelzo {

/// Where in a clip the playing stands. It moves one leg at a time, and a leg never passes an end of the clip, so that
/// every lap of a loop has its events however long the frame was.
class Playhead {
 public:
  /// No advance makes more legs than this, whatever its speed and however short the clips.
  static constexpr int MostLegs = 256;

  /// The stretch of the clip that one move covered.
  struct Leg {
    bool Passes(float moment) const;

    double from = 0;
    double to = 0;
    bool backwards = false;
    bool setsOut = false;  ///< It is the first since a seek or a wrap, so what lies at `from` counts too.
    bool arrives = false;  ///< It reached the end that it was heading for.
    double beyond = 0;     ///< The part of the distance that was left over then.
  };

  explicit Playhead(float length = 0) : length(length) {}

  /// Seconds and laps since the start. Both keep growing while the clip loops.
  double Time() const { return lap * length + within; }
  double NormalizedTime() const { return lap + (length > 0 ? within / length : resting != 0); }
  /// The moment of the clip that shows.
  double Moment(bool loops) const { return loops || lap == 0 ? within : lap > 0 ? length : 0; }
  /// Whether a clip that does not loop has arrived at one of its ends.
  bool IsResting() const { return resting != 0; }
  /// Changes with every seek. Whoever calls out to handlers can tell by it that one of them took over.
  unsigned Seeks() const { return seeks; }

  void Seek(double time);
  /// Starts on a clip of another length.
  void Seek(double time, float newLength);
  /// A negative distance runs backwards.
  Leg Move(double distance, bool loops);

 private:
  double length;
  double within = 0;
  std::int64_t lap = 0;
  unsigned seeks = 0;
  int resting = 0;  ///< The direction in which it arrived.
  bool fresh = true;
};

}  // namespace Pelzo
