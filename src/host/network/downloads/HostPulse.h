#pragma once

#include <cstddef>

namespace Pelzo {

/// Whether a host can still be reached. Its downloads wait for each other, so only all of them together can tell.
class HostPulse {
 public:
  /// Seconds. A tunnel takes half of them, and then a connection must come about.
  static constexpr double Patience = 40;

  /// A new request is given all of them.
  void Restart();
  void Note(std::size_t bytes);
  bool HasStopped() const;

 private:
  std::size_t bytes = 0;
  double lastBeat = 0;
};

}  // namespace Pelzo
