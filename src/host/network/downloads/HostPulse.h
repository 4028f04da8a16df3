#pragma once

#include <cstdint>

namespace Pelzo {

/// Whether a host can still be reached, and when to knock again. Its downloads wait for each other, so only all of them
/// together can tell.
class HostPulse {
 public:
  /// Seconds. A tunnel takes half of them, and then a connection must come about.
  static constexpr double Patience = 40;

  /// For a new request. The next connections need not wait, and have all the patience.
  void Restart();
  void Note(std::int64_t newBytes);
  bool HasStopped() const;

  /// Once connections break off, the next begin at growing intervals. A host that is down could not come back under the
  /// knocks of all its players, and one that serves each of them singly may shut out who keeps asking for more.
  bool MayConnect() const;
  void NoteConnection();
  /// A file has come, so one more may follow at once.
  void NoteArrival();
  /// Tells what the connection had brought. Some lines only break often, and the next may follow at once.
  void NoteBreak(std::int64_t newBytes);

 private:
  std::int64_t bytes = 0;
  double lastBeat = 0;
  /// What came on connections that then broke off.
  std::int64_t salvaged = 0;
  int breaks = 0;
  double restsUntil = 0;
};

}  // namespace Pelzo
