#include "runtime/window/Window.h"

#include <SDL.h>

#include <thread>

#include "runtime/content/Bundles.h"
#include "runtime/core/Random.h"
#include "runtime/core/Screen.h"
#include "runtime/device/Files.h"
#include "runtime/drawing/Camera.h"
#include "runtime/drawing/SpriteRenderer.h"
#include "runtime/keyboard/Keyboard.h"
#include "runtime/window/FrameLoop.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

struct Typist : Tracked, IKeyboardTarget {
  void TextTyped(const std::string& text) override { heard += text; }
  void KeyPressed(KeyPress press) override { heard += press.key == Key::Left && press.shift ? "<" : "?"; }
  void FocusLost() override {}
  std::string heard;
};

class Windows : public Stage {
 protected:
  void Report(SDL_Event event) {
    SDL_PushEvent(&event);
    window.PollEvents();
    Step();
  }

  void ReportOfWindow(SDL_WindowEventID what) {
    const Uint32 id = SDL_GetWindowID(sdlWindow);
    Report({.window = {.type = SDL_WINDOWEVENT, .windowID = id, .event = static_cast<Uint8>(what)}});
  }

  Window& window = App().Provide<Window>(Window::Options{.size = {400, 200}, .offScreen = true});
  SDL_Window* const sdlWindow = SDL_GL_GetCurrentWindow();
  Pointer& pointer = Pointer::Instance();
};

TEST_F(Windows, MouseAndFingersArriveAsScreenPoints) {
  Report({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_RIGHT}});
  EXPECT_FALSE(pointer.IsHeld());
  Report({.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT, .x = 10, .y = 0}});
  EXPECT_EQ(pointer.Position(), Vec2(10.5f, 199.5f));
  ReportOfWindow(SDL_WINDOWEVENT_LEAVE);
  EXPECT_TRUE(pointer.IsHeld());
  ReportOfWindow(SDL_WINDOWEVENT_FOCUS_LOST);
  EXPECT_FALSE(pointer.IsHeld());

  Report({.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 7, .x = 0.5f, .y = 0.25f}});
  EXPECT_TRUE(pointer.WasPressedThisFrame());
  EXPECT_EQ(pointer.Position(), Vec2(200, 150));
}

TEST_F(Windows, KeysTextAndTheClipboardReachWhatHasTheFocus) {
  Typist typist;
  Keyboard::Instance().Focus(&typist);
  Keyboard::Instance().CopiedEvent("pasted");
  Report({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_a}}});
  // On top of SDL 3, SDL 2 crashes when a program puts a text into the queue itself.
  WindowEvents().Translate({.text = {.type = SDL_TEXTINPUT, .text = "a"}});
  Report({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_LEFT, .mod = KMOD_LSHIFT}}});
  Report({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_v, .mod = KMOD_RCTRL}}});
  EXPECT_EQ(typist.heard, "a<pasted");
  EXPECT_TRUE(SDL_IsTextInputActive());
  Keyboard::Instance().Focus(nullptr);
  window.PollEvents();
  EXPECT_FALSE(SDL_IsTextInputActive());
}

TEST_F(Windows, ShortcutsWorkAndTypeNothingOnAKeyboardWithoutLatinLetters) {
  Typist typist;
  Keyboard::Instance().Focus(&typist);
  Keyboard::Instance().CopiedEvent("pasted");
  WindowEvents events;
  const auto press = [&](SDL_Scancode place, SDL_Keycode letter, Uint16 mod) {
    events.Translate({.key = {.type = SDL_KEYDOWN, .keysym = {.scancode = place, .sym = letter, .mod = mod}}});
    events.Translate({.text = {.type = SDL_TEXTINPUT, .text = "м"}});
    events.Translate({.key = {.type = SDL_KEYUP}});
  };
  press(SDL_SCANCODE_V, 0x43C, KMOD_LCTRL);
  press(SDL_SCANCODE_A, 0x444, KMOD_LCTRL);
  press(SDL_SCANCODE_X, 0xF6, KMOD_LCTRL);
  press(SDL_SCANCODE_V, 0x43C, KMOD_NONE);
  press(SDL_SCANCODE_V, 0x43C, KMOD_LCTRL | KMOD_RALT);
  Step();
  EXPECT_EQ(typist.heard, "pasted?мм");
}

TEST_F(Windows, AShortcutLosesNothingOfWhatAnInputMethodHasComposed) {
  Typist typist;
  Keyboard::Instance().Focus(&typist);
  WindowEvents events;
  for (const SDL_Keycode key : {SDLK_LCTRL, SDLK_a}) {
    events.Translate({.key = {.type = SDL_KEYDOWN, .keysym = {.sym = key, .mod = KMOD_LCTRL}}});
    events.Translate({.text = {.type = SDL_TEXTINPUT, .text = "ơi"}});
  }
  Step();
  EXPECT_EQ(typist.heard, "ơi?ơi");
}

TEST_F(Windows, EachChangeOfFocusOrPauseIsToldOnce) {
  std::string heard;
  App().FocusChangedEvent += [&](bool on) { heard += on ? "focus " : "blur "; };
  App().PauseChangedEvent += [&](bool on) { heard += on ? "pause " : "resume "; };
  // Some versions of SDL have given the unseen window the focus themselves.
  ReportOfWindow(SDL_WINDOWEVENT_FOCUS_GAINED);
  ReportOfWindow(SDL_WINDOWEVENT_FOCUS_LOST);
  SDL_HideWindow(sdlWindow);
  Report({.type = SDL_APP_WILLENTERBACKGROUND});
  Report({.type = SDL_APP_DIDENTERFOREGROUND});
  SDL_ShowWindow(sdlWindow);
  ReportOfWindow(SDL_WINDOWEVENT_FOCUS_GAINED);
  EXPECT_EQ(heard, "focus blur pause resume focus ");
}

TEST_F(Windows, AMinimisedOneRestsUntilItIsSeenAgain) {
  std::string heard;
  App().PauseChangedEvent += [&](bool on) { heard += on ? "pause " : "resume "; };
  SDL_HideWindow(sdlWindow);
  // Most desktops go on calling it maximised, which a player can take back from the task bar.
  for (const auto what : {SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_MAXIMIZED, SDL_WINDOWEVENT_RESTORED}) {
    ReportOfWindow(what);
  }
  EXPECT_EQ(heard, "pause ");
  SDL_ShowWindow(sdlWindow);
  window.PollEvents();
  EXPECT_EQ(heard, "pause resume ");
}

TEST_F(Windows, ScreenFollowsTheWindowAndKeepsItAwake) {
  EXPECT_EQ(Screen::Instance().size, Vec2(400, 200));
  SDL_SetWindowSize(sdlWindow, 640, 300);
  for (const bool awake : {false, true}) {
    Screen::Instance().keepAwake = awake;
    window.PollEvents();
    EXPECT_NE(SDL_IsScreenSaverEnabled(), awake);
  }
  EXPECT_EQ(Screen::Instance().size, Vec2(640, 300));
}

TEST_F(Windows, FrameLoopKeepsToTheTargetRateUntilTheWindowCloses) {
  Screen::Instance().targetFrameRate = 200;
  App().PhaseEvent(Phase::Drawing) += [] {
    SDL_Event quit{.type = SDL_QUIT};
    if (Time().Frame() == 10) SDL_PushEvent(&quit);
  };
  EXPECT_FALSE(RunFrameLoop(window));
  EXPECT_EQ(Time().Frame(), 11);
  EXPECT_GE(Time().Real(), 0.0499);
}

/// In real time, as pictures are decoded beside the frames only there.
TEST(WindowInRealTime, APressIsIgnoredWhileTheScreenStillShowsAnOlderFrame) {
  const auto folder = std::filesystem::temp_directory_path() / ("pelzo-test-" + NewGuid());
  std::filesystem::create_directories(folder);
  Bitmap(512, 512, {255, 0, 0, 255}).SavePng(folder / "picture");
  const auto png = std::make_shared<const std::string>(ReadFile(folder / "picture").value());
  std::filesystem::remove_all(folder);

  Application application({.dataFolder = folder});
  Window& window = application.Provide<Window>(Window::Options{.size = {400, 200}, .offScreen = true});
  const auto isPressTaken = [&window] {
    for (const Uint32 type : {SDL_MOUSEBUTTONUP, SDL_MOUSEBUTTONDOWN}) {
      SDL_Event event{.button = {.type = type, .button = SDL_BUTTON_LEFT}};
      SDL_PushEvent(&event);
    }
    window.PollEvents();
    App().RunFrame(Stage::FrameLength);
    return Pointer::Instance().IsHeld();
  };
  EXPECT_TRUE(isPressTaken());

  Object::Create("Eye").Add<Camera>();
  const Blob file{std::as_bytes(std::span(*png)), png};
  Object::Create("Picture").Add<SpriteRenderer>().sprite = std::make_shared<Sprite>(std::make_shared<Texture>(file));
  // This holds for a player who comes back after a while, too.
  App().RunFrame(8);
  EXPECT_FALSE(isPressTaken());
  bool taken = false;
  for (int frame = 0; frame < 200 && !taken; ++frame) {
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
    taken = isPressTaken();
  }
  EXPECT_TRUE(taken);
}

using WindowThatDecodesAhead = Stage;

TEST_F(WindowThatDecodesAhead, ShowsAtOnceWhatWasLoadedWhileItWasMinimised) {
  Window& window = App().Provide<Window>(Window::Options{.offScreen = true, .decodesAhead = true});
  SDL_Window* const sdlWindow = SDL_GL_GetCurrentWindow();
  SDL_HideWindow(sdlWindow);
  window.PollEvents();
  Bitmap(512, 512, {255, 0, 0, 255}).SavePng(scratch / "picture");
  const std::string reels = ReadFile(scratch / "picture").value();
  const BundleFile game = BundleFile::FromBytes(BundleFile::Pack("game", {}, {{"#reels", reels}}));
  Bundles::Instance().Add(std::make_shared<Bundle>(game));
  Step(3);
  SDL_ShowWindow(sdlWindow);
  window.PollEvents();

  Spawn<Camera>();
  Spawn<SpriteRenderer>().sprite =
      std::make_shared<Sprite>(std::make_shared<Texture>(game.BlobOf(game.entries.at("#reels"))));
  Step();
  SDL_Event press{.button = {.type = SDL_MOUSEBUTTONDOWN, .button = SDL_BUTTON_LEFT}};
  SDL_PushEvent(&press);
  window.PollEvents();
  Step();
  EXPECT_TRUE(Pointer::Instance().IsHeld());
}

using WindowForPictures = Stage;

TEST_F(WindowForPictures, DrawsWithoutTheThreadsThatCorruptTheHeap) {
  setenv("LP_NUM_THREADS", "4", true);
  App().Provide<Window>(Window::Options{.offScreen = true, .drawsFrames = false}).TakePicture();
  for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task")) {
    EXPECT_FALSE(ReadFile(thread.path() / "comm").value().starts_with("llvmpipe"));
  }
}

using WindowWithoutDisplay = Stage;

TEST_F(WindowWithoutDisplay, OpensForADeveloperAndTellsAPlayerThatThereIsNone) {
  setenv("SDL_VIDEODRIVER", "x11", true);
  setenv("DISPLAY", ":nowhere", true);
  // Without an address, the desktop's message bus is looked for on that display, and its library leaks when that fails.
  setenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere", true);
  EXPECT_THROW(App().Provide<Window>(Window::Options{.needsDisplay = true}), std::runtime_error);
  EXPECT_NO_THROW(App().Provide<Window>(Window::Options{}));
  unsetenv("SDL_VIDEODRIVER");
  unsetenv("DISPLAY");
}

TEST_F(WindowWithoutDisplay, OpensForAPlayerNoLargerThanTheScreenWithATitleBar) {
  // There the screen that SDL makes up has 1024 × 768 points.
  setenv("SDL_VIDEODRIVER", "offscreen", true);
  App().Provide<Window>(Window::Options{.size = {1280, 760}, .needsDisplay = true});
  unsetenv("SDL_VIDEODRIVER");
  EXPECT_EQ(Screen::Instance().size, Vec2(1024, 728));
}

}  // namespace
}  // namespace Pelzo
