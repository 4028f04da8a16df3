#include "runtime/core/UiRect.h"
#include "runtime/drawing/OpacityGroup.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Gestures.h"
#include "tests/support/Sounds.h"
#include "tests/toolkit/panels/PanelStage.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo {
namespace {

using enum ComponentState;

float OpacityOf(const Component& panel) { return panel.Owner().Find<OpacityGroup>()->opacity; }

/// What holds for the plain and the reversible panel alike.
class EitherPanel : public PanelStage, public testing::WithParamInterface<const char*> {
 protected:
  AnimatedComponent& panel = MakePanel(GetParam());
};
INSTANTIATE_TEST_SUITE_P(Panels, EitherPanel, testing::Values("AnimatedComponent", "ReversableAnimatedComponent"));

TEST_P(EitherPanel, ShowsAndHidesOnceHoweverOftenItIsAsked) {
  for (int round = 0; round < 2; ++round) {
    panel.Show();
    panel.Show();
    EXPECT_TRUE(panel.Owner().IsActive());
    EXPECT_LT(OpacityOf(panel), 0.1);
    Advance(Settled);
    panel.Show();
    EXPECT_EQ(TakeEvents(), "Showing Shown ");
    EXPECT_EQ(OpacityOf(panel), 1);

    panel.Hide();
    panel.Hide();
    EXPECT_TRUE(panel.HiddenOrHiding());
    Advance(Settled);
    panel.Hide();
    EXPECT_EQ(TakeEvents(), "Hiding Hidden ");
    EXPECT_FALSE(panel.Owner().IsActive());
  }
}

TEST_P(EitherPanel, HidesItselfWhenItWakesWithoutAShow) {
  panel.Owner().SetActive(true);
  EXPECT_FALSE(panel.Owner().IsActive());
  EXPECT_EQ(panel.VisualState(), Hidden);
  EXPECT_EQ(events, "");
}

TEST_P(EitherPanel, ChangesCourseMidway) {
  panel.Show();
  Step(5);
  panel.Hide();
  Advance(Settled);
  EXPECT_EQ(TakeEvents(), "Showing Hiding Hidden ");

  panel.Show();
  Advance(Settled);
  panel.Hide();
  Step(5);
  panel.Show();
  Advance(Settled);
  EXPECT_EQ(TakeEvents(), "Showing Shown Hiding Showing Shown ");
  EXPECT_EQ(OpacityOf(panel), 1);

  panel.Hide();
  Advance(Settled);
  EXPECT_EQ(TakeEvents(), "Hiding Hidden ");
}

TEST_P(EitherPanel, ClosesByItselfAnIntervalAfterTheLastShowThatAskedForIt) {
  panel.Show(true);
  ASSERT_TRUE(AdvanceUntil([&] { return panel.VisualState() == Shown; }));
  Advance(0.9);
  panel.Show(true);
  Advance(0.9);
  panel.Show(false);
  EXPECT_EQ(panel.VisualState(), Shown);
  Advance(0.15);
  EXPECT_EQ(panel.VisualState(), Hiding);

  panel.Show(true);
  Advance(Settled);
  panel.Hide();
  panel.Show(false);
  Advance(3);
  EXPECT_EQ(panel.VisualState(), Shown);
}

TEST_P(EitherPanel, ReportsOpeningAndClosing) {
  FakeServerProxy& server = FakeServerProxy::Install();
  panel.GetOpenAnalytic()->Auto = true;
  panel.Show(true);
  Advance(2);
  panel.Show(false);
  panel.SetExitCondition(AnalyticsManager::UIExitCondition::CTA);
  panel.Hide();

  ASSERT_EQ(server.sent.size(), 4u);
  EXPECT_TRUE(server.sent[0].Bool("params.event_params.auto_open", false));
  EXPECT_EQ(server.sent[1].Text("params.event_params.exit_condition"), "auto");
  EXPECT_FALSE(server.sent[2].Bool("params.event_params.auto_open", true));
  EXPECT_EQ(server.sent[3].Text("params.event_params.exit_condition"), "cta");
}

TEST_P(EitherPanel, CarriesOnWhenItsParentComesBack) {
  const auto blink = [&] {
    Step(3);
    parent.SetActive(false);
    Step(3);
    parent.SetActive(true);
  };
  panel.Show(true);
  blink();
  Advance(Settled);
  EXPECT_EQ(TakeEvents(), "Showing Shown ");
  blink();
  ASSERT_TRUE(AdvanceUntil([&] { return panel.VisualState() == Hiding; }));
  blink();
  Advance(Settled);
  EXPECT_EQ(TakeEvents(), "Hiding Hidden ");
}

TEST_P(EitherPanel, IsHiddenAfterItWasSwitchedOffUnderAnInactiveParent) {
  panel.Show();
  Advance(Settled);
  parent.SetActive(false);
  panel.Owner().SetActive(false);
  parent.SetActive(true);
  EXPECT_EQ(panel.VisualState(), Hidden);
  panel.Hide();
  panel.Show();
  Advance(Settled);
  EXPECT_EQ(events, "Showing Shown Showing Shown ");
  EXPECT_TRUE(panel.Owner().IsActive());
}

TEST_P(EitherPanel, TellsOfTheStartFirstWhenItsClipsTakeNoTime) {
  Author(R"(
Cut: !Clip { events: { 0: AnimationComplete } }
Instant: !StateMachine { parameters: { Direction: float 1 }, states: { Idle: ~, Show: Cut, Hide: Cut } }
)");
  AnimatedComponent& instant = MakePanel(GetParam(), "Instant");
  instant.Show();
  instant.Hide();
  EXPECT_EQ(instant.VisualState(), Hidden);
  Step(2);
  EXPECT_EQ(events, "Showing Shown Hiding Hidden ");
}

TEST_P(EitherPanel, SurvivesWhateverItsOwnEventsDoToIt) {
  using Act = void (*)(AnimatedComponent&);
  const Act show = [](auto& each) { each.Show(); }, hide = [](auto& each) { each.Hide(); };
  const Act switchOff = [](auto& each) { each.Owner().SetActive(false); };
  const Act destroy = [](auto& each) {
    each.Owner().Destroy();
    each.Show();
  };
  const auto showing = &IVisualComponent::ComponentShowingEvent, shown = &IVisualComponent::ComponentShownEvent;
  const auto hiding = &IVisualComponent::ComponentHidingEvent, hidden = &IVisualComponent::ComponentHiddenEvent;
  const std::tuple<Event<IVisualComponent&> IVisualComponent::*, Act, const char*> cases[] = {
      {showing, show, "Showing Shown Hiding Hidden "},
      {showing, hide, "Showing Hiding Hidden "},
      {showing, switchOff, "Showing "},
      {showing, destroy, "Showing "},
      {shown, show, "Showing Shown Hiding Hidden "},
      {shown, hide, "Showing Shown Hiding Hidden "},
      {shown, switchOff, "Showing Shown "},
      {shown, destroy, "Showing Shown "},
      {hiding, show, "Showing Shown Hiding Showing Shown "},
      {hiding, hide, "Showing Shown Hiding Hidden "},
      {hiding, switchOff, "Showing Shown Hiding "},
      {hiding, destroy, "Showing Shown Hiding "},
      {hidden, show, "Showing Shown Hiding Hidden Showing Shown "},
      {hidden, hide, "Showing Shown Hiding Hidden "},
      {hidden, destroy, "Showing Shown Hiding Hidden "},
  };
  for (int row = 0; const auto& [event, act, expected] : cases) {
    SCOPED_TRACE(row++);
    const Ref<AnimatedComponent> subject = MakePanel(GetParam());
    (*subject).*event += {this, [&subject, run = act] { run(*subject); }};
    subject->Show();
    Advance(Settled);
    if (subject) subject->Hide();
    Advance(Settled);
    EXPECT_EQ(TakeEvents(), expected);
    ASSERT_EQ(!subject, act == destroy);
    if (!subject) continue;
    EXPECT_EQ(subject->VisualState(), subject->Owner().IsActive() ? Shown : Hidden);
  }
}

using Panels = PanelStage;

TEST_F(Panels, DoNothingWithoutAnAnimator) {
  AnimatedComponent& panel = MakePanel();
  panel.ComponentAnimator = nullptr;
  panel.Show();
  panel.Hide();
  panel.AnimationComplete();
  EXPECT_EQ(panel.VisualState(), Idle);
  EXPECT_FALSE(panel.Owner().IsActive());
  EXPECT_EQ(events, "");
}

TEST_F(Panels, AnIdleOneCountsAsHiddenAndCanStillHide) {
  AnimatedComponent& panel = MakePanel();
  panel.Show();
  panel.Idle();
  Advance(Settled);
  EXPECT_TRUE(panel.HiddenOrHiding());
  panel.Hide();
  Advance(Settled);
  EXPECT_EQ(events, "Showing Hiding Hidden ");
}

TEST_F(Panels, AReversibleOneTurnsBackFromWhereItIs) {
  AnimatedComponent& panel = MakePanel("ReversableAnimatedComponent");
  panel.AutoClose = true;
  panel.Show();
  Step(6);
  const float turningPoint = OpacityOf(panel);
  panel.Hide();
  EXPECT_NEAR(OpacityOf(panel), turningPoint, 0.001);
  Step(2);
  EXPECT_LT(OpacityOf(panel), turningPoint);
  panel.Show();
  Advance(3);
  EXPECT_EQ(events, "Showing Hiding Showing Shown ");
}

TEST_F(Panels, AReversibleOneWithoutDirectionIsNotSetUp) {
  Author("OneWay: !StateMachine { states: { Idle: ~, Show: PanelFade_Show, Hide: PanelFade_Hide } }");
  AnimatedComponent& panel = MakePanel("ReversableAnimatedComponent", "OneWay");
  panel.Owner().SetActive(true);
  EXPECT_TRUE(panel.Owner().IsActive());
  EXPECT_EQ(panel.GetOpenAnalytic(), nullptr);
}

TEST_F(Panels, SelfClosingOnesOutlastOnlyTheReleaseThatOpenedThem) {
  for (const auto* kind : {"SelfClosingAnimatedComponent", "SelfClosingReversableAnimatedComponent"}) {
    AnimatedComponent& panel = MakePanel(kind);
    panel.Show();
    Advance(Settled);
    Press({10, 10});
    panel.Show();
    Release();
    Press({10, 10});
    EXPECT_EQ(panel.VisualState(), Shown) << kind;
    Release();
    EXPECT_EQ(panel.VisualState(), Hiding) << kind;
  }
}

TEST_F(Panels, SelfClosingOnesDoNotComeBackWithTheirParent) {
  for (const auto* kind : {"SelfClosingAnimatedComponent", "SelfClosingReversableAnimatedComponent"}) {
    AnimatedComponent& panel = MakePanel(kind);
    Object& parent = Object::Create("Parent");
    panel.Owner().SetParent(&parent);
    panel.Show();
    Advance(Settled);
    parent.SetActive(false);
    parent.SetActive(true);
    EXPECT_EQ(panel.VisualState(), Hidden) << kind;
    panel.Show();
    Advance(Settled);
    EXPECT_EQ(panel.VisualState(), Shown) << kind;
  }
}

TEST_F(Panels, TheSharedMachinesBringTheBodyFromOutOfSightToRest) {
  const Rect frame{-200, -100, 400, 200};
  for (const auto* machine :
       {"PanelPop", "PanelSlideFromTop", "PanelSlideFromBottom", "PanelSlideFromLeft", "PanelSlideFromRight"}) {
    AnimatedComponent& panel = MakePanel("ReversableAnimatedComponent", machine);
    const UiRect& body = *panel.Owner().Child(0).GetRect();
    panel.Show();
    Advance(Settled);
    EXPECT_EQ(body.WorldRect(), frame) << machine;
    panel.Hide();
    Advance(Settled);
    EXPECT_TRUE(body.WorldRect().width == 0 || !frame.Contains(body.WorldRect().Center())) << machine;
    EXPECT_EQ(TakeEvents(), "Showing Shown Hiding Hidden ") << machine;
  }
}

class PanelSounds : public PanelStage {
 protected:
  PanelSounds() {
    panel.AudioShow.SetClip(showSound);
    panel.AudioHide.SetClip(hideSound);
    panel.AudioMusic.SetClip(music);
  }
  static std::size_t Playbacks(const AssetRef<SoundClip>& clip) {
    return AudioManager::GetGrouping().GetPlaybackInstances(clip->Id()).size();
  }

  AnimatedComponent& panel = MakePanel();
  AssetRef<SoundClip> showSound = Tone(3), hideSound = Tone(3), music = Tone(1);
};

TEST_F(PanelSounds, PlayOnceForEachShowingAndAreAllGivenBack) {
  panel.Show();
  EXPECT_EQ(Playbacks(showSound), 0);
  Advance(Settled);
  parent.SetActive(false);
  parent.SetActive(true);
  Advance(Settled);
  EXPECT_EQ(Playbacks(showSound), 1);
  EXPECT_EQ(Playbacks(music), 1);

  panel.Hide();
  EXPECT_EQ(Playbacks(hideSound), 1);
  Advance(4);
  EXPECT_EQ(Playbacks(music), 0);
  for (const auto& clip : {showSound, hideSound, music}) {
    EXPECT_FALSE(AudioManager::GetGrouping().IsClipLoaded(clip->Id()));
  }
}

TEST_F(PanelSounds, AMelodyEndsWithItsPanelWhileAnyOtherSoundRingsOut) {
  for (const bool leads : {false, true}) {
    showSound->leads = leads;
    panel.Show();
    Advance(Settled);
    panel.Hide();
    EXPECT_EQ(Playbacks(showSound), leads ? 0 : 1);
    Advance(4);
  }
}

TEST_F(PanelSounds, AShowDuringTheHideBringsTheMusicBackButNotTheShowSound) {
  panel.Show();
  Advance(1.5);
  panel.Hide();
  Step(8);
  EXPECT_LT(panel.AudioMusic.Volume(), 1);
  panel.Show();
  Advance(1.2);
  EXPECT_EQ(panel.AudioMusic.Volume(), 1);
  EXPECT_EQ(Playbacks(showSound), 1);
}

TEST_F(PanelSounds, APanelThatNeverCameIntoViewNeitherLoadsNorPlaysItsMusic) {
  parent.SetActive(false);
  panel.Show();
  panel.Hide();
  panel.Show();
  Advance(Settled);
  EXPECT_EQ(music->DataState(), SoundClip::State::Unloaded);
}

TEST_F(PanelSounds, AHideEndsTheMusicOfAPanelThatWasSwitchedOffUnderAnInactiveParent) {
  panel.Show();
  Advance(Settled);
  parent.SetActive(false);
  panel.Owner().SetActive(false);
  panel.Hide();
  EXPECT_EQ(Playbacks(music), 0);
}

TEST_F(PanelSounds, MusicEndsWithAPanelThatIsDestroyedUnderAnInactiveParent) {
  panel.Show();
  Advance(Settled);
  parent.SetActive(false);
  EXPECT_EQ(Playbacks(music), 1);
  panel.Owner().Destroy();
  Step();
  EXPECT_EQ(Playbacks(music), 0);
}

}  // namespace
}  // namespace Pelzo
