#include "runtime/drawing/Camera.h"
#include "runtime/drawing/PictureSink.h"
#include "tests/toolkit/buttons/ButtonStage.h"
#include "toolkit/buttons/CollectGiftButton.h"
#include "toolkit/buttons/FacebookConnectButton.h"
#include "toolkit/buttons/ShareButton.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class Buttons : public ButtonStage {
 protected:
  void Listen(AnalyticButton& button) {
    button.DownEvent += [this] { heard.push_back("down"); };
    button.ClickEvent += [this] { heard.push_back(fmt::format("click after {} reports", server.sent.size())); };
  }
  static std::string Shown(const Component& button) { return button.Owner().Find<PictureSink>()->sprite->Name(); }

  std::vector<std::string> heard;
};

TEST_F(Buttons, ATapSoundsShowsAndReportsBeforeItsListenersRun) {
  auto& button = Show<ImageButton>("Button_Blue");
  Listen(button);
  Press(button);
  EXPECT_EQ(Shown(button), "Slab_Blue_Down");
  EXPECT_TRUE(Sounds(button.AudioDown));
  Release();
  EXPECT_EQ(Shown(button), "Slab_Blue");

  Drag(button, elsewhere);
  EXPECT_EQ(Shown(button), "Slab_Blue");
  EXPECT_THAT(heard, ElementsAre("down", "click after 1 reports", "down"));
}

TEST_F(Buttons, ADisabledButtonIgnoresThePointerEvenInMidPress) {
  auto& button = Show<ImageButton>("Button_Close");
  Press(button);
  Listen(button);
  button.Disable();
  Release();
  Advance(1);
  Tap(button);
  EXPECT_EQ(Shown(button), "Disc_Disabled");
  EXPECT_FALSE(Sounds(button.AudioDown));
  EXPECT_THAT(heard, IsEmpty());
  EXPECT_THAT(server.sent, IsEmpty());

  button.Enable();
  EXPECT_EQ(Shown(button), "Disc_Red");
}

TEST_F(Buttons, AButtonMayBeSwitchedOffOrDestroyedByItsOwnPress) {
  auto& button = Show<ImageButton>("Button_Green");
  Listen(button);
  button.DownEvent += [&] { button.SetActive(false); };
  Tap(button);
  EXPECT_FALSE(button.DownState);
  EXPECT_TRUE(Sounds(button.AudioDown));

  auto& doomed = Show<ImageButton>("Button_Green");
  Listen(doomed);
  doomed.DownEvent += [&] { doomed.Owner().Destroy(); };
  Tap(doomed);
  EXPECT_THAT(heard, ElementsAre("down", "down"));
}

TEST_F(Buttons, APressDoesNotOutlastTheShowingThatItMet) {
  auto& button = Show<ImageButton>("Button_Green");
  Listen(button);
  Press(button);
  for (const bool on : {false, true}) button.Owner().SetActive(on);
  Release();
  EXPECT_THAT(heard, ElementsAre("down"));
}

TEST_F(Buttons, ASkinSetBeforeTheButtonWakesHoldsUntilItIsTakenAway) {
  canvas.SetActive(false);
  auto& button = Show<ImageButton>("Button_Green");
  button.SetSkin(ButtonSkin{.Down = LoadAsset<Sprite>("Slab_Gold_Down"), .Enabled = LoadAsset<Sprite>("Slab_Gold")});
  canvas.SetActive(true);
  EXPECT_EQ(Shown(button), "Slab_Gold");

  Press(button);
  button.SetSkin(std::nullopt);
  EXPECT_EQ(Shown(button), "Slab_Green_Down");
}

TEST_F(Buttons, EachChoiceShowsItsOwnSkin) {
  Author(R"(
    Gift:
      template: Button_Green
      components: [ImageButton as CollectGiftButton: { CollectAndGiftBackSkin: { Enabled: Slab_Gold } }]
    Share:
      template: Button_Green
      components: [ImageButton as ShareButton: { ShareDisabledSkin: { Enabled: Slab_Gold } }]
    Connect:
      template: Button_Green
      components: [ImageButton as FacebookConnectButton: { AlreadyConnectedSkin: { Enabled: Slab_Gold } }]
  )");
  const auto check = [](auto& button, auto standard, auto extra) {
    button.SetButtonSkin(extra);
    button.SetButtonSkin(static_cast<decltype(extra)>(7));
    EXPECT_EQ(Shown(button), "Slab_Gold") << button.Owner().Name();
    button.SetButtonSkin(standard);
    EXPECT_EQ(Shown(button), "Slab_Green") << button.Owner().Name();
  };
  check(Show<CollectGiftButton>("Gift"), CollectGiftButtonSkin::Collect, CollectGiftButtonSkin::CollectAndGiftBack);
  check(Show<ShareButton>("Share"), ShareButtonButtonSkin::ShareEnabled, ShareButtonButtonSkin::ShareDisabled);
  check(Show<FacebookConnectButton>("Connect"), FacebookConnectButtonSkin::RewardConnect,
        FacebookConnectButtonSkin::AlreadyConnected);
}

class SpriteButtons : public Buttons {
 protected:
  LongPressSpriteButton& PlaceLever() {
    Spawn<Camera>();
    Author(R"(
      Lever:
        components:
          - SpriteRenderer: {}
          - BoxCollider: {}
          - LongPressSpriteButton: { DefaultSkin: { Enabled: Disc_Red, Down: Disc_Red_Down, Over: Disc_Red_Over } }
    )");
    auto& lever = Place<LongPressSpriteButton>("Lever");
    Listen(lever);
    lever.LongPressEvent += [this] { heard.push_back("long"); };
    return lever;
  }
  /// With the mouse, which stays over the button between presses.
  void Hold(double seconds, bool hovered = true) {
    Press(button, With::Mouse);
    if (!hovered) MoveTo(elsewhere, With::Mouse);
    Advance(seconds);
    MoveTo(button, With::Mouse);
  }
  void LetGo() { Release(With::Mouse); }

  LongPressSpriteButton& button = PlaceLever();
};

TEST_F(SpriteButtons, AButtonThatUsesItsColliderIgnoresTheCanvas) {
  button.useCollider = true;
  Tap(button);
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("down", "click after 0 reports"));

  auto& onCanvas = Show<ImageButton>("Button_Green");
  onCanvas.useCollider = true;
  Listen(onCanvas);
  Tap(onCanvas);
  EXPECT_THAT(heard, IsEmpty());
}

TEST_F(SpriteButtons, OnlyAMarkedButtonWithAPictureForItShowsHovering) {
  MoveTo(button, With::Mouse);
  EXPECT_EQ(Shown(button), "Disc_Red");
  Hold(0);
  LetGo();
  EXPECT_EQ(Shown(button), "Disc_Red_Over");
  MoveTo(elsewhere, With::Mouse);
  EXPECT_EQ(Shown(button), "Disc_Red");

  button.CurrentSkin.Over = nullptr;
  Tap(button, With::Mouse);
  EXPECT_EQ(Shown(button), "Disc_Red");

  auto& plain = Show<ImageButton>("Button_Blue");
  Tap(plain, With::Mouse);
  EXPECT_EQ(Shown(plain), "Slab_Blue");
}

TEST_F(SpriteButtons, AFingerThatRestsOnItIsALongPress) {
  Press(button);
  Advance(2.1);
  Release();
  EXPECT_THAT(heard, ElementsAre("down", "long"));
}

TEST_F(SpriteButtons, ALongPressTakesThePlaceOfTheClick) {
  const struct {
    double seconds;
    bool hovered, suppressed, enabled;
    std::vector<std::string> heard;
  } cases[] = {
      {5, true, false, true, {"down", "long"}},
      {1.9, true, false, true, {"down", "click after 0 reports"}},
      {5, false, false, true, {"down", "click after 0 reports"}},
      {1.9, true, true, true, {"down"}},
      {5, true, true, true, {"down", "long"}},
      {5, true, false, false, {}},
  };
  for (const auto& each : cases) {
    button.SuppressClickEvent = each.suppressed;
    button.SetEnabledState(each.enabled);
    Hold(each.seconds, each.hovered);
    LetGo();
    EXPECT_EQ(std::exchange(heard, {}), each.heard) << "Case " << &each - cases;
  }
}

TEST_F(SpriteButtons, APressThatEndedElsewhereCountsNoFurther) {
  Hold(1.5);
  Release(elsewhere, With::Mouse);
  MoveTo(button, With::Mouse);
  Advance(3);
  Hold(1.9);
  EXPECT_THAT(heard, ElementsAre("down", "down"));
  Advance(3);
  EXPECT_THAT(heard, ElementsAre("down", "down", "long"));
}

}  // namespace
}  // namespace Pelzo
