#pragma once

#include "devtools/plays/LocalSandbox.h"
#include "runtime/Runtime.h"
#include "runtime/drawing/Bitmap.h"
#include "runtime/window/FrameLoop.h"
#include "sandbox/Server.h"

namespace Pelzo::Plays {

/// The program and a sandbox in one process, for a new player on a throwaway state with fixed seeds. The server works
/// between the frames.
class Theatre {
 public:
  struct Options {
    std::filesystem::path content;
    /// These put the program together in a new application.
    void (*startClient)(const std::filesystem::path& content) = nullptr;
    /// Frames follow each other at once, and only pictures are drawn. Otherwise it runs in real time, in a window.
    bool stepped = true;
    double frameLength = 1.0 / 60;
    /// A stepped program mixes its sound as finely as a player would hear it.
    bool audible = false;
    std::string title;
  };

  explicit Theatre(Options options);

  /// Around the program's own frame, without the server's work.
  Event<> FrameBeginsEvent;
  Event<> FrameEndedEvent;

  void RunFrame();
  Bitmap TakePicture();
  void Resize(glm::ivec2 size);
  /// Ends the program and starts it again, as the same player. The program may ask for that itself.
  void Restart();
  /// The same on another device, which knows only who has played there.
  void RestartOn(const std::string& device);
  /// Since the first start, through all restarts.
  double Seconds() const { return secondsBefore + Time().Real(); }
  /// Only before the first frame.
  void SetScenario(const std::string& name);
  bool IsAudible() const { return options.audible; }
  const std::filesystem::path& StateFolder() const { return sandbox.stateFolder; }
  /// Ends the program for good.
  void Close() { application.reset(); }

 private:
  struct ThrowawaySandbox : LocalSandbox {
    ThrowawaySandbox();
    ~ThrowawaySandbox();
  };

  Options options;
  ThrowawaySandbox sandbox;
  std::filesystem::path playerFolder = sandbox.PlayerFolder();

 public:
  /// The server's time since 1970. Add to it for a jump of its clock.
  double serverSeconds;
  Sandbox::Server server;

 private:
  std::optional<Application> application;
  /// Of the earlier starts.
  double secondsBefore = 0;
  FramePacer pacer;
  glm::ivec2 screenSize;
  bool begun = false;
};

}  // namespace Pelzo::Plays
