#include "tests/shell/HostStage.h"

#include "host/content/CasinoAssetBundles.h"
#include "progressives/control/ProgressiveManager.h"
#include "shell/CasinoManager.h"
#include "tests/cabinet/FakeGame.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Casino {
namespace {

BundleTexts ServedContent() {
  BundleTexts bundles = FakeGame::Content();
  for (const std::string& name : CasinoAssetBundles::CoreAssetBundleIds()) bundles[name] = "";
  bundles["casino_carousel"] = bundles["progressives"] = bundles["extra"] = "";
  bundles["casino_shared_fonts"] = R"(
Lato-Heavy SDF: !Font { file: { font: Lato-Heavy } }
Prompt-SemiBold SDF: !Font { file: { font: Lato-Heavy } }
Prompt-Medium-CoinBalance SDF: !Font { file: { font: Lato-Heavy } }
TextSprite_Coin: !InlineSprites { sprites: {} }
)";
  bundles["splash"] = R"(
Snow:
  components:
    - Animator: { machine: { states: { Idle: ~, Show: { clip: { events: { 0.5: AnimationComplete } } } } } }
    - AnimatedComponent: { ComponentAnimator: . }
)";
  return bundles;
}

Object* FindBelow(Object& object, std::string_view name) {
  if (object.Name() == name) return &object;
  for (Object* child : object.Children()) {
    if (Object* found = FindBelow(*child, name)) return found;
  }
  return nullptr;
}

}  // namespace

HostStage::HostStage() {
  WriteBundles(scratch / "content", ServedContent());
  server.SetContentFolder(scratch / "content");
}

void HostStage::Launch(bool lobbyFirst) {
  outside.emplace(ProvideDesktopServices());
  cabinet = &App().Provide<ICabinetManager, RecordingCabinet>(calls);
  App().Provide<IProgressiveManager, ProgressiveManager>();
  lobby = std::make_unique<RecordingLobby>(calls);
  screen = Place<LoadScreenController>("application_lobby/LoadScreen");
  if (!lobbyFirst) Step();
  CasinoManager::Instance().RegisterController(*lobby);
  Step();
}

Object& HostStage::Part(std::string_view name) const { return *Ref(FindBelow(screen->Owner(), name)); }

bool HostStage::AdvanceUntilShown(std::string_view name, double limit) {
  return AdvanceUntil([&] { return Shows(name); }, limit);
}

void HostStage::TapWhenShown(std::string_view name) {
  ASSERT_TRUE(AdvanceUntilShown(name)) << name;
  Advance(0.6);
  Tap(Part(name));
}

void HostStage::ChooseGuest() {
  TapWhenShown("GuestLogin");
  TapWhenShown("NoThanks");
}

}  // namespace Pelzo::Casino
