#pragma once

#include "runtime/core/Singleton.h"
#include "runtime/window/Painter.h"
#include "runtime/window/WindowEvents.h"

namespace Pelzo {

class Bundle;

/// The application's window: it shows every frame, and keeps the `Screen` true. Without one nothing is drawn.
/// Open it with `App().Provide<Window>(options)`, before the first scene so that canvases wake at their true size.
///
/// It decodes the pictures of each loaded bundle ahead. A frame never waits for one: should it be drawn too early, the
/// last whole frame stays on the screen for some seconds at most, so that no button or scene is seen half drawn, and
/// presses are ignored meanwhile. On a stepped clock, and for `TakePicture`, a picture is decoded when it is drawn.
class Window : public Tracked, public Singleton<Window> {
 public:
  struct Options {
    std::string title;
    /// In the desktop's points, of which a fine display has fewer than pixels.
    glm::ivec2 size{1280, 720};
    /// Draws unseen even where there is a display.
    bool offScreen = false;
    /// For a person who plays. Where there is no display it throws in place of drawing unseen, and on a desktop without
    /// room for its size it opens maximised.
    bool needsDisplay = false;
    /// Off for a test that wants a picture now and then, and quick frames between.
    bool drawsFrames = true;
    /// Off where each frame must be whole, as tests expect.
    bool decodesAhead = !App().GetOptions().stepped;
  };

  explicit Window(const Options& options);

  /// Takes in all that the system has reported: input goes to `Pointer` and `Keyboard`, notices to the `Application`.
  void PollEvents();
  void Resize(glm::ivec2 size);
  /// Draws the world as it stands and reads the result back.
  Bitmap TakePicture();

 private:
  void MeasureScreen();
  void PreparePictures(const Bundle& bundle);
  void DrawingHandler();

  SdlVideo video;
  SdlOwned<SDL_Window> window;
  SdlOwned<SDL_Renderer> renderer;
  Painter painter;
  WindowEvents events;
  const TextureCopies::Missing missingPictures;
  /// For how long unfinished frames have been kept from the screen.
  double secondsWaited = 0;
};

}  // namespace Pelzo
