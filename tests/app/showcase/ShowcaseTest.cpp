/*
 * Drives the showcase scene as a player would, tapping its tabs and exhibits and reading back
 * texts, sprites, sounds and the readout in the header. The fixture loads the scene and keeps the
 * name of the open page, against which At() resolves each path, so a test calls Open() before it
 * names an exhibit of another page. Time is moved on by the tests themselves, and the waits are
 * therefore part of what is checked. Some tests also save pictures, which they do not compare.
 */
#include "host/services/ExternalServicesManager.h"
#include "model/CasinoModel.h"
#include "runtime/content/Bundles.h"
#include "runtime/content/Scenes.h"
#include "runtime/core/Random.h"
#include "runtime/core/Screen.h"
#include "runtime/core/UiRect.h"
#include "runtime/drawing/Camera.h"
#include "runtime/drawing/Image.h"
#include "runtime/text/Label.h"
#include "tests/support/Picture.h"
#include "tests/support/Sounds.h"
#include "tests/support/Stage.h"
#include "tests/support/TestContent.h"
#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo {
namespace {

using testing::EndsWith;
using testing::HasSubstr;

constexpr std::array Pages{"Welcome", "Buttons", "Panels", "Popups", "Numbers", "Widgets", "Camera", "Sound"};

/// Opens the scene as the program does, and reaches its exhibits only through the pointer.
class ShowcaseTest : public Stage {
 protected:
  void SetUp() override {
    Bundles::Instance().LoadFrom(BuiltContentFolder(), "application_showcase");
    const auto load = Scenes::Instance().Load("Showcase");
    ASSERT_TRUE(AdvanceUntil([&] { return load->IsDone(); }));
    scene = load->Root();
    Advance(0.5);
  }

  void Open(const std::string& name) {
    // Paths resolve from the new page from here on; the tab is found either way, since "../"
    // climbs out of whichever page is named.
    page = name;
    Tap(At("../Tabs/" + name));
    Advance(0.6);
  }

  /// By its path from the open page.
  Object& At(const std::string& path) const {
    // With the page "Panels", "../Header" is looked up as "Screen/Panels/../Header". A path that
    // leads nowhere throws, so a misspelt one fails its test at once and by name.
    Object* found = scene->FindChild(fmt::format("Screen/{}/{}", page, path));
    return found ? *found : throw std::out_of_range("There is no object at " + path);
  }

  void TapAndWait(const std::string& path, double seconds) {
    Tap(At(path));
    Advance(seconds);
  }

  bool Shows(const std::string& path) const { return At(path).IsActiveInHierarchy(); }
  std::string TextAt(const std::string& path) const { return At(path).FindInChildren<ITextSink>()->Text(); }
  AssetRef<Sprite> SpriteAt(const std::string& path) const { return At(path).FindInChildren<PictureSink>()->sprite; }
  std::string Readout() const { return TextAt("../Header/Readout"); }
  // Waits up to a second for a sound, so a false answer means that the whole second stayed quiet.
  bool Sounds() {
    return AdvanceUntil([] { return Loudness() > 0.01f; }, 1);
  }

  Ref<Object> scene;
  std::string page = "Welcome";
};

TEST_F(ShowcaseTest, OpensOnAPanelWhoseButtonSoundsAndOnSpinningCoins) {
  EXPECT_TRUE(Shows("Prize/Panel"));
  const auto frame = SpriteAt("Coins/Coin1");
  Advance(0.2);
  EXPECT_NE(SpriteAt("Coins/Coin1"), frame);

  // Silence has to come first, or a sound still playing would pass for the button's.
  Advance(2);
  EXPECT_FALSE(Sounds());
  // Pressed and released apart, as the sound belongs to the press and the readout is looked at
  // only after the release.
  Press(At("Prize/Button"));
  EXPECT_TRUE(Sounds());
  Release();
  EXPECT_EQ(Readout(), "The prize is hiding");
  Advance(0.5);
  EXPECT_FALSE(Shows("Prize/Panel"));
}

class ShowcaseOnScreen : public ShowcaseTest, public testing::WithParamInterface<std::pair<int, int>> {
 protected:
  // The constructor runs before SetUp(), so the scene is loaded with the screen already in its
  // shape.
  ShowcaseOnScreen() { Screen::Instance().size = {GetParam().first, GetParam().second}; }
};

INSTANTIATE_TEST_SUITE_P(Shapes, ShowcaseOnScreen,
                         testing::Values(std::pair(1024, 768), std::pair(1280, 720), std::pair(1680, 720)));

TEST_P(ShowcaseOnScreen, EachTabShowsItsPageAloneBetweenTheBars) {
  // World y grows upwards: a page has the room from the upper edge of the tabs to the lower edge
  // of the header.
  const float top = At("../Header").GetRect()->WorldRect().Min().y;
  const float bottom = At("../Tabs").GetRect()->WorldRect().Max().y;
  for (const std::string name : Pages) {
    Open(name);
    Picture().Save(fmt::format("Showcase_{}_{}", name, GetParam().first));
    for (const std::string other : Pages) EXPECT_EQ(Shows("../" + other), other == name) << other << " on " << name;
    for (const Object* exhibit : At(".").Children()) {
      if (!exhibit->FindInChildren<Label>() || !exhibit->GetRect() || exhibit->Name() == "Overlay") continue;
      const Rect area = exhibit->GetRect()->WorldRect();
      EXPECT_TRUE(area.x >= 0 && area.Max().x <= GetParam().first && area.y >= bottom && area.Max().y <= top)
          << exhibit->Path();
    }
  }
}

TEST_F(ShowcaseTest, EveryButtonAnswers) {
  Open("Buttons");
  // The order counts: the switch button answers while enabled, the toggle turns it off, and the
  // second tap on the button must leave the toggle's readout standing.
  const std::pair<const char*, const char*> taps[] = {
      {"Plain/Button", "Click number 1"},
      {"Hold/Button", "A short press"},
      {"Link/Button", "The link was pressed"},
      {"Hover/Button", "The trophy was clicked"},
      {"Switch/Button", "An enabled button answers"},
      {"Switch/Toggle", "The switch is off"},
      {"Switch/Button", "The switch is off"},
      {"Skins/Share", "Kept to yourself"},
      {"Sprite/Button", "Connected"},
  };
  for (const auto& [path, readout] : taps) {
    Tap(At(path));
    EXPECT_EQ(Readout(), readout) << path;
  }

  Press(At("Hold/Button"));
  Advance(1.1);
  Release();
  EXPECT_EQ(Readout(), "A long press");

  const auto skin = SpriteAt("Skins/Gift");
  // The new setting is for a server that is not there, which must not end in an error however long it waits.
  TapAndWait("Tick/Checkbox", 60);
  EXPECT_NE(SpriteAt("Skins/Gift"), skin);
  Tap(At("Skins/Gift"));
  EXPECT_EQ(Readout(), "Collected, and one sent back");
}

TEST_F(ShowcaseTest, EachPanelClosesInItsOwnWay) {
  Open("Panels");
  TapAndWait("Plain/Button", 5);
  EXPECT_TRUE(Shows("Plain/Recess/Panel"));

  // Turned back a quarter of the way in, the drawer is gone long before a whole hide would be.
  TapAndWait("Reversible/Button", 0.3);
  TapAndWait("Reversible/Button", 0.5);
  EXPECT_EQ(Readout(), "The drawer is hidden");

  TapAndWait("SelfClosing/Button", 5);
  EXPECT_TRUE(Shows("SelfClosing/Recess/Panel"));
  // A tap outside the panel is what closes it; five seconds alone did not.
  TapAndWait("../Header", 0.5);
  EXPECT_FALSE(Shows("SelfClosing/Recess/Panel"));

  TapAndWait("AutoClosing/Button", 2);
  EXPECT_TRUE(Shows("AutoClosing/Recess/Panel"));
  // The toast is left in view while another page opens. By the last line about 2 + 0.6 + 0.6 + 2 =
  // 5.2 seconds have passed since its button was tapped, and it must have hidden regardless.
  Open("Sound");
  Open("Panels");
  Advance(2);
  EXPECT_EQ(Readout(), "The toast is hidden");
}

TEST_F(ShowcaseTest, EveryPopupBlocksTheTabsAndIsDestroyedOnceAnswered) {
  Open("Popups");
  const std::array<const char*, 3> visits[] = {
      {"Plain", "Close", "It was closed"},     {"Action", "CTA", "Its call to action was answered"},
      {"Countdown", "Close", "It was closed"}, {"Award", "CTA", "Its call to action was answered"},
      {"Share", "Close", "It was closed"},
  };
  for (const auto& [exhibit, answer, readout] : visits) {
    SCOPED_TRACE(exhibit);
    TapAndWait(fmt::format("{}/Button", exhibit), 2.5);
    Picture().Save(fmt::format("Showcase_Popup_{}", exhibit));
    // Tapped directly, as Open() would move the paths to the Welcome page although the popup
    // should have kept the tab from answering.
    TapAndWait("../Tabs/Welcome", 0.1);
    ASSERT_EQ(At("Overlay/Popups").ChildCount(), 1);
    TapAndWait(fmt::format("Overlay/Popups/{}/Body/{}", At("Overlay/Popups").Child(0).Name(), answer), 0.5);
    EXPECT_EQ(Readout(), readout);
    EXPECT_EQ(At("Overlay/Popups").ChildCount(), 0);
    EXPECT_FALSE(Shows("Overlay/Dim"));
  }
}

TEST_F(ShowcaseTest, AnAwardIsCountedAndSharedAndAnOfferRunsOut) {
  int shares = 0;
  ExternalServicesManager::Instance().GetShareProxy().ContentSharedEvent += [&] { ++shares; };
  Open("Popups");
  TapAndWait("Share/Button", 2.5);
  const std::string body = "Overlay/Popups/Showcase_SharedAward/Body/";
  EXPECT_EQ(TextAt(body + "Award"), "88,888,888");
  // Sharing leaves the popup open for its other button, and both taps together must count as one
  // share.
  Tap(At(body + "Share"));
  TapAndWait(body + "CTA", 0.5);
  EXPECT_EQ(shares, 1);

  // The offer is still open after 13 seconds and gone after 16, so its time runs out between the
  // two.
  TapAndWait("Countdown/Button", 13);
  EXPECT_TRUE(Shows("Overlay/Dim"));
  Advance(3);
  EXPECT_EQ(Readout(), "The offer has run out");
  EXPECT_FALSE(Shows("Overlay/Dim"));
}

TEST_F(ShowcaseTest, TheDialogTellsItsAnswerAndLeavesWithItsDim) {
  Open("Popups");
  for (const auto& [answer, readout] : {std::pair("Accept", "accepted"), std::pair("Cancel", "cancelled")}) {
    TapAndWait("Prompt/Button", 0.5);
    Picture().Save("Showcase_Dialog");
    EXPECT_TRUE(Shows("Overlay/Dialogs/Dim"));
    TapAndWait(fmt::format("Overlay/Dialogs/Dialog/Body/{}", answer), 0.5);
    EXPECT_THAT(Readout(), EndsWith(readout));
    EXPECT_FALSE(Shows("Overlay/Dialogs"));
  }
}

TEST_F(ShowcaseTest, NumbersChangeAndClocksRunWithoutAServer) {
  Open("Numbers");
  Tap(At("Sentence/Button"));
  EXPECT_THAT(TextAt("Sentence/Recess"), HasSubstr("50,000"));
  Tap(At("Shortened/Button"));
  EXPECT_EQ(TextAt("Shortened/Recess/Digits"), "283K");
  TapAndWait("Glyphs/Button", 2.1);
  EXPECT_EQ(TextAt("Glyphs/Recess"), "1,250,000");

  Advance(10);
  EXPECT_EQ(Readout(), "The last call has run out");
  // The prefix allows 03:59:40 to 03:59:49. At least 0.5 + 0.6 + 2.1 + 10 = 13.2 seconds have
  // passed since the scene loaded, which takes a clock of four hours to about 03:59:46.
  EXPECT_THAT(TextAt("Hours/Recess"), testing::StartsWith("03:59:4"));
  TapAndWait("Seconds/Button", 0.1);
  EXPECT_THAT(TextAt("Seconds/Recess"), testing::AnyOf("00:12", "00:11"));
}

TEST_F(ShowcaseTest, WidgetsFollowTheMadeUpPlayer) {
  Open("Widgets");
  for (const std::string exhibit : {"Balance", "Progress", "Gifts", "Player"}) Tap(At(exhibit + "/Button"));
  Advance(2.1);
  EXPECT_EQ(TextAt("Balance/Recess"), "1,250,000");
  EXPECT_EQ(At("Progress/Recess/Bar/Fill").Find<Image>()->Fill(), 0.5f);
  EXPECT_EQ(TextAt("Gifts/Recess"), "3");
  EXPECT_EQ(TextAt("Player/Recess"), "2");
  EXPECT_EQ(SpriteAt("Player/Recess/Trophy"), LoadAsset<Sprite>("Trophy_Second"));

  Tap(At("Gifts/Recess/Gift"));
  EXPECT_FALSE(Shows("Gifts/Recess/Gift/Badge"));

  TapAndWait("Promotions/Gems/Body/Switch", 0.5);
  Tap(At("Promotions/Luck"));
  EXPECT_EQ(Readout(), "The lucky hour was clicked");

  TapAndWait("Hold/Button", 0.5);
  EXPECT_TRUE(Casino::CasinoModel::WaitOnAnimation());
  Advance(1.2);
  EXPECT_FALSE(Casino::CasinoModel::WaitOnAnimation());
}

TEST_F(ShowcaseTest, TheCameraKeepsToItsFrameAndItsCoinsCanBeTapped) {
  const Camera& camera = *scene->FindInChildren<Camera>();
  // Whether the picture is centred in the frame and fills it along one side at least, within 1.5
  // pixels. A picture of 400 by 225 in a frame of 400 by 300 leaves (0, 75) to spare, and the
  // lesser, 0, passes; one that overflows has a negative spare and fails.
  const auto fitsInto = [&](const std::string& name) {
    const Rect frame = At(name).GetRect()->WorldRect(), picture = camera.PixelRect();
    const Vec2 spare = frame.Size() - picture.Size();
    return glm::distance(frame.Center(), picture.Center()) < 1.5f && std::abs(std::min(spare.x, spare.y)) < 1.5f;
  };
  Open("Camera");
  EXPECT_TRUE(fitsInto("Wide"));
  TapAndWait("Frames/Small", 0.2);
  // Caught on the way: after 0.2 seconds the camera has left the wide frame and not yet reached
  // the small one.
  EXPECT_FALSE(fitsInto("Wide") || fitsInto("Small"));
  Advance(0.4);
  EXPECT_TRUE(fitsInto("Small"));

  TapAndWait("../../World/Coin1", 1.5);
  EXPECT_EQ(TextAt("../../World/Score"), "500");

  Tap(At("Frames/Changing"));
  for (int look = 0; look < 4; ++look) {
    Advance(1);
    EXPECT_TRUE(fitsInto("Changing")) << look;
  }
  Picture().Save("Showcase_Camera_Changing");

  Open("Sound");
  EXPECT_FALSE(camera.IsActiveAndEnabled());
}

TEST_F(ShowcaseTest, SoundsAndMusicPlayUntilTheVolumeIsDown) {
  Open("Sound");
  Advance(2);
  Tap(At("Chimes/Key8"));
  EXPECT_TRUE(Sounds());
  EXPECT_EQ(Readout(), "High do at a pitch of 2.00");

  // By then the button's own sound is over.
  Advance(2);
  TapAndWait("Ringing/Button", 0.4);
  EXPECT_TRUE(Sounds());

  TapAndWait("Music/Toggle", 3);
  EXPECT_TRUE(Sounds());
  // Taps beyond silence must not count, or the one step up would not read 20%.
  for (int i = 0; i < 6; ++i) TapAndWait("Volume/Softer", 0.1);
  EXPECT_FALSE(Sounds());
  Tap(At("Volume/Louder"));
  EXPECT_EQ(Readout(), "The volume is 20%");
}

TEST_F(ShowcaseTest, ARestlessHandCausesNoErrorAndLocksNothing) {
  Random& random = Random::Instance();
  // A fixed seed repeats the same taps in each run, so a failure can be reproduced.
  random.Seed(7);
  for (int tap = 0; tap < 1000; ++tap) {
    Tap(Vec2(random.Number(), random.Number()) * Screen::Instance().size);
    Step(random.Integer(0, 6));
  }

  // Whatever popup was left open can still be answered, and then the tabs are free.
  Advance(0.5);
  // The fixture's page is still Welcome, whatever page the taps have opened, so the popups are
  // reached from there.
  for (const AnalyticButton* button : At("../Popups/Overlay").FindAllInChildren<AnalyticButton>()) {
    // Asked for each button in turn, as an earlier tap may have hidden it.
    if (button->IsActiveAndEnabled()) Tap(*button);
  }
  Advance(0.5);
  Open("Welcome");
  EXPECT_TRUE(Shows("."));
  EXPECT_FALSE(Casino::CasinoModel::WaitOnAnimation());
}

}  // namespace
}  // namespace Pelzo
