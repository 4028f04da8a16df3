#include "model/CasinoModel.h"
#include "runtime/animation/Animator.h"
#include "tests/support/Picture.h"
#include "tests/toolkit/buttons/ButtonStage.h"
#include "toolkit/buttons/Checkbox.h"
#include "toolkit/buttons/FooterButton.h"
#include "toolkit/buttons/ImageButton.h"
#include "toolkit/buttons/TempFooterButton.h"
#include "toolkit/buttons/TextButton.h"
#include "toolkit/buttons/ToggleControl.h"

namespace Pelzo {
namespace {

using Check = Checkbox::CheckState;
using Toggle = ToggleControl::ToggleState;
using testing::ElementsAre;

class LobbyControls : public ButtonStage {
 protected:
  static bool Plays(const Component& control, const char* state) {
    return control.Owner().Find<Animator>()->IsIn(state);
  }

  Casino::CasinoModel model;
  int clicks = 0;
};

TEST_F(LobbyControls, ACheckboxTakesTheShareSettingWheneverItComesUpAndReportsEachFlip) {
  Casino::CasinoModel::SetShareFlag(true);
  server.sent.clear();
  auto& box = Show<Checkbox>("Checkbox_Share");
  std::vector<Check> heard;
  box.CheckboxStateChangeEvent += [&](Check state) { heard.push_back(state); };
  EXPECT_TRUE(box.Checked->IsActive());

  Tap(box);
  EXPECT_FALSE(box.Checked->IsActive());
  EXPECT_FALSE(Casino::CasinoModel::ShareFlag());
  Tap(box);
  box.SetState(Check::Off);
  EXPECT_TRUE(Casino::CasinoModel::ShareFlag());
  EXPECT_THAT(heard, ElementsAre(Check::Off, Check::On));
  EXPECT_EQ(server.sent.size(), 2u);

  box.Owner().SetActive(false);
  box.Owner().SetActive(true);
  EXPECT_TRUE(box.Checked->IsActive());
}

TEST_F(LobbyControls, AToggleFlipsOnceForEachTap) {
  auto& toggle = Show<ToggleControl>("Toggle_Switch");
  std::vector<Toggle> heard;
  toggle.ToggleStateChangeEvent += [&](Toggle state) { heard.push_back(state); };
  Press(toggle);
  EXPECT_TRUE(Plays(toggle, "On"));
  Release();
  EXPECT_TRUE(Plays(toggle, "ToggleOff"));
  EXPECT_TRUE(Sounds(toggle.AudioClick));

  toggle.UsePointerDown = true;
  Press(toggle);
  EXPECT_TRUE(Plays(toggle, "ToggleOn"));
  Release();
  EXPECT_THAT(heard, ElementsAre(Toggle::Off, Toggle::On));
}

TEST_F(LobbyControls, AToggleShowsWhatItsOwnerSetAlsoAfterItWasHidden) {
  canvas.SetActive(false);
  auto& toggle = Show<ToggleControl>("Toggle_Switch");
  toggle.SetToggleState(Toggle::Off, false);
  for (int showing = 0; showing < 2; ++showing) {
    canvas.SetActive(true);
    toggle.SetToggleState(Toggle::Off);
    Step();
    EXPECT_TRUE(Plays(toggle, "Off"));
    EXPECT_LT(toggle.Owner().FindChild("Knob")->GetTransform().position.x, 0);
    canvas.SetActive(false);
  }
}

TEST_F(LobbyControls, ADisabledFooterButtonOnlyComesUp) {
  auto& button = Show<FooterButton>("Button_Footer");
  button.ClickEvent += [this] { ++clicks; };
  for (const bool enabled : {false, true}) {
    button.SetEnabledState(enabled);
    Press(button);
    EXPECT_EQ(Plays(button, "DownMobile"), enabled);
    EXPECT_EQ(Sounds(button.AudioDown), enabled);
    Release();
    EXPECT_TRUE(Plays(button, "UpMobile"));
    EXPECT_EQ(clicks, enabled);
    EXPECT_EQ(server.sent.size(), enabled);
  }
}

TEST_F(LobbyControls, ATempFooterButtonPlaysNoHoverOffAfterAClick) {
  Author(R"(
    Temp:
      rect: { size: [100, 100] }
      components:
        - Image: {}
        - Animator: { machine: { states: { HoverOff: {}, HoverOn: {}, Click: {} } } }
        - TempFooterButton: {}
  )");
  auto& button = Show<TempFooterButton>("Temp");
  button.ClickEvent += [this] { ++clicks; };
  MoveTo(button, With::Mouse);
  EXPECT_TRUE(Plays(button, "HoverOn"));
  MoveTo(elsewhere, With::Mouse);
  EXPECT_TRUE(Plays(button, "HoverOff"));
  Tap(button);
  EXPECT_TRUE(Plays(button, "Click"));
  EXPECT_EQ(clicks, 1);
}

TEST_F(LobbyControls, ATextButtonActsOnThePressAndStillSoundsAndReportsWhileDisabled) {
  auto& link = Show<TextButton>("Button_Text");
  link.ClickEvent += [this] { ++clicks; };
  for (const bool enabled : {false, true}) {
    link.SetEnabledState(enabled);
    Press(link);
    EXPECT_EQ(clicks, enabled);
    EXPECT_EQ(Sounds(link.AudioOver), enabled);
    EXPECT_TRUE(Sounds(link.AudioDown));
    Release();
    EXPECT_EQ(std::exchange(server.sent, {}).size(), 1u);
  }
}

TEST_F(LobbyControls, ThePressOfAButtonAndTheFlipOfAToggleCanBeSeen) {
  Author(R"(
    Sampler:
      rect: { anchor: stretch }
      components: [Image: { color: "#2C1160" }]
      children:
        Green: { template: Button_Green, at: [-320, 200] }
        Blue: { template: Button_Blue, at: [0, 200] }
        Gold: { template: Button_Gold, at: [320, 200] }
        Tall: { template: Button_Green, at: [-280, 60], rect: { size: [360, 120] } }
        Disabled: { template: Button_Blue, at: [80, 60] }
        Close: { template: Button_Close, at: [320, 60] }
        Share: { template: Checkbox_Share, at: [-300, -80] }
        Lit: { template: Toggle_Switch, at: [0, -80] }
        Flipped: { template: Toggle_Switch, at: [160, -80] }
        Footer: { template: Button_Footer, at: [-320, -220] }
        Link: { template: Button_Text, at: [0, -220] }
  )");
  Casino::CasinoModel::SetShareFlag(true);
  Object& sampler = Place("Sampler", &canvas);
  sampler.FindChild("Disabled")->Find<ImageButton>()->Disable();
  Step();
  const Spot face = Spot(*sampler.FindChild("Green")).point - Vec2(80, 0);
  const Spot light = Spot(*sampler.FindChild("Flipped")).point - Vec2(0, 18);
  const Picture before;

  Tap(light);
  Press(face);
  Advance(0.5);
  const Picture after;
  after.Save("buttons");
  EXPECT_LT(after.At(face).g, before.At(face).g - 20);
  EXPECT_LT(after.At(light).g, before.At(light).g - 60);
}

}  // namespace
}  // namespace Pelzo
