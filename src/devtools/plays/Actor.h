#pragma once

#include "devtools/plays/Ear.h"
#include "devtools/plays/Hand.h"
#include "devtools/plays/LogWatch.h"
#include "devtools/plays/Obstacle.h"
#include "devtools/plays/Play.h"
#include "devtools/plays/Theatre.h"

namespace Pelzo::Plays {

/// One that a step has left on the screen.
struct RestingFinger {
  std::string path;
  Vec2 point{0};
};

/// Performs a play in a theatre of its own. It drives the frames, so a verb reads from top to bottom.
class Actor {
 public:
  /// Without a `pictureFolder`, pictures are checked and not kept. An audible theatre's sound is recorded beside them.
  explicit Actor(Theatre::Options options, std::filesystem::path pictureFolder = {});

  /// Throws a `PlayError` that names the line that failed, and tells why.
  void Perform(const Play& play);

  // For verbs.

  /// Runs one frame, and fails on an error that was logged without being announced.
  void Frame();
  void Wait(double seconds);
  /// Runs frames until nothing is in the way, for as long as the step's patience lasts.
  void Await(const std::function<Obstacle()>& look);
  /// From now on, taps this whenever it can while a step waits for something.
  void Dismiss(const std::string& path) { nuisances.try_emplace(path, *this); }
  void TakePicture(const std::string& name);
  Sandbox::Server& Server() { return theatre.server; }

  LogWatch log;
  Theatre theatre;
  Ear ear{theatre};
  /// By their numbers. All other steps touch with the next finger.
  std::map<int, RestingFinger> resting;

 private:
  void Perform(const Step& step);
  void Keep(const Bitmap& picture, const std::string& name) const;

  std::filesystem::path pictureFolder;
  std::string playName;
  double patience = Step().patience;
  std::map<std::string, Hand> nuisances;
};

}  // namespace Pelzo::Plays
