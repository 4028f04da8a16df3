#pragma once

#include <cstddef>

namespace Pelzo {

/// Whether a host can still be reached, and when to knock again. Its downloads wait for each other, so only all of them
/// together can tell.
class HostPulse {
 public:
  /// Seconds. A tunnel takes half of them, and then a connection must come about.
  static constexpr double Patience = 40;

  /// For a new request, and whenever something has come. The next connection need not wait, and has all the patience.
  void Restart();
  void Note(std::size_t bytes);
  bool HasStopped() const;

  /// Once connections break off, the next begin at growing intervals. A host that is down could not come back under the
  /// knocks of all its players.
  bool MayConnect() const;
  void NoteConnection();
  void NoteBreak() { ++breaks; }

 private:
  std::size_t bytes = 0;
  double lastBeat = 0;
  int breaks = 0;
  double restsUntil = 0;
};

}  // namespace Pelzo
