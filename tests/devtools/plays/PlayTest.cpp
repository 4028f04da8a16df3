#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "devtools/plays/Actor.h"
#include "host/settings/AppSettings.h"
#include "runtime/authoring/BuiltContent.h"
#include "runtime/content/Template.h"
#include "runtime/core/Random.h"
#include "runtime/device/Files.h"
#include "runtime/net/WebSocket.h"
#include "runtime/pointer/PointerTargets.h"
#include "runtime/sound/SoundFile.h"
#include "runtime/text/ITextSink.h"
#include "tests/support/TestContent.h"
#include "toolkit/audio/ClipLease.h"
#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo::Plays {

/// Writes what the pointer did to it into its label. Each click chimes and switches its `door`, and the third its
/// `prize`.
class PlayProp : public Component, public IPressTarget, public IClickTarget, public IDragTarget {
 public:
  static void Describe(Description<PlayProp>& d) {
    d.Field("door", &PlayProp::door)
        .Field("prize", &PlayProp::prize)
        .Field("complaint", &PlayProp::complaint)
        .Field("chime", &PlayProp::chime);
  }

  void PointerPressed(const PointerState&) override { pressedAt = Time().Real(); }
  void PointerClicked(const PointerState&) override {
    Say(fmt::format("<size=50%>click</size>\n{} after {:.0f} s", ++clicks, Time().Real() - pressedAt));
    chime.Play();
    if (door) door->SetActive(!door->IsActive());
    SetActive(prize, clicks >= 3);
    if (!complaint.empty()) Log::Error("{}", complaint);
  }
  void DragEnded(const PointerState& pointer) override {
    const Vec2 way = pointer.position - pointer.pressPosition;
    Say(fmt::format("dragged {:.0f} {:.0f}", way.x, way.y));
  }

 private:
  void Say(const std::string& text) { Owner().FindInChildren<ITextSink>()->SetText(text); }

  Ref<Object> door;
  Ref<Object> prize;
  std::string complaint;
  ClipLease chime{*this};
  double pressedAt = 0;
  int clicks = 0;
};

/// The least of a client: it keeps a link, logs in, and shows the last thing that it heard.
class PlayRadio : public Component {
 public:
  static void Describe(Description<PlayRadio>&) {}

 protected:
  void StartStep() override { Connect(); }

 private:
  void Connect() {
    socket.emplace(WebSocket::Options{AppSettings::Instance().ServerUrl(), AppSettings::Instance().CaFile});
    socket->OpenEvent += {
        this, [this] { socket->Send(R"({"command": "account/login/guest", "params": {"uniqueDeviceId": "radio"}})"); }};
    socket->MessageEvent += {this, &PlayRadio::MessageHandler};
    socket->ClosedEvent += {this, [this] {
                              Owner().Find<ITextSink>()->SetText("silence");
                              After(1, {this, &PlayRadio::Connect});
                            }};
  }

  void MessageHandler(const std::string& text) {
    const auto message = Sandbox::ParseObject(text);
    const auto& coins = Sandbox::At(message, "data.player.coins");
    if (coins.is_null()) return;
    const auto hours = (message["data"]["serverTime"].get<std::int64_t>() - Sandbox::ScenarioStartTime) / 3'600'000;
    Owner().Find<ITextSink>()->SetText(
        fmt::format("{} with {} at hour {}", Sandbox::TextAt(message, "command"), coins.dump(), hours));
  }

  std::optional<WebSocket> socket;
};

PELZO_REGISTER(PlayProp);
PELZO_REGISTER(PlayRadio);

namespace {

using testing::AllOf;
using testing::HasSubstr;

constexpr auto Set = R"(
Ding: !SoundClip { sound: { sox: synth 0.2 sine 880 } }
Words: { components: [Label: { font: Lato-Heavy, size: 20, text: idle }] }
Prop:
  rect: { size: [100, 100] }
  components: [Image, PlayProp]
  children: { Words: { template: Words } }
Set:
  children:
    Screen:
      components: [Canvas]
      children:
        Left:
          children:
            Knob: { template: Prop, at: [-500, 200], set: { prize: Prize } }
        Right:
          children:
            Knob: { template: Prop, at: [500, 200] }
        Lever: { template: Prop, at: [-500, 0], set: { door: Veil } }
        Faulty: { template: Prop, at: [-300, 0], set: { complaint: It has come off. } }
        Revealer: { template: Prop, at: [-100, 0], set: { door: Raw } }
        Switch: { template: Prop, at: [100, 0], set: { door: /Screen } }
        Veil: { active: false, rect: { size: [200, 200] }, at: [-500, 200], components: [Image] }
        Prize: { template: Words, active: false }
        Raw: { template: Words, active: false, set: { text: "You won %DT% coins" } }
        Faded: { template: Words, components: [OpacityGroup: { opacity: 0 }] }
        Bell: { template: Prop, at: [500, 0], set: { chime: Ding } }
        Outside: { template: Prop, at: [2000, 0] }
        Pile:
          template: Prop
          at: [100, 200]
          children:
            Lower: { rect: { size: [100, 100] }, components: [Image] }
            Upper: { rect: { size: [100, 100] }, components: [Image] }
        Locked: { rect: { size: [100, 100] }, at: [300, 0], components: [Image, AnalyticButton] }
        Radio: { template: Words, at: [0, 300], components: [PlayRadio] }
    Camera: { at: [5000, 0], components: [Camera: { height: 360 }] }
    Coin:
      at: [5200, -140]
      components: [CircleCollider: { radius: 10 }, PlayProp: { door: Coin/Words, prize: Prize }]
      children: { Words: { template: Words, active: false } }
)";

void OpenSet(const std::filesystem::path& content) {
  BuiltContent built(content);
  const ContentFiles files = CompileBundles({{"set", Set}}, &built);
  Bundles::Instance().Add(std::make_shared<Bundle>(BundleFile::FromBytes(files.at("set"))));
  Object& set = Template<Object>(built.Load("set").Load<TemplateAsset>("Set")).Instantiate(nullptr);
  set.FindInChildren<AnalyticButton>()->Disable();
}

class APlay : public testing::Test {
 protected:
  APlay() {
    Log::SetPrinting(false);
    Write("parts/knock.play", "# A part.\ntap $1\nexpect $1 \"$2\" within 1");
    Write("parts/echo.play", "include echo");
  }
  ~APlay() override { std::filesystem::remove_all(folder); }

  void Write(const std::string& file, const std::string& text) {
    ASSERT_FALSE(WriteFileAtomically(folder / file, text));
  }

  /// Why it fails; empty when it doesn't.
  std::string FailureOf(const std::string& text) try {
    Write("tried.play", text);
    const Play play = Play::Read(folder / "tried.play");
    Actor({.content = BuiltContentFolder(), .startClient = OpenSet, .audible = true}, folder / "pictures")
        .Perform(play);
    return "";
  } catch (const PlayError& failure) {
    return failure.what();
  }

  const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("pelzo-test-" + NewGuid());
};

TEST_F(APlay, MovesTheRealPointerOnACanvasAndUnderACamera) {
  EXPECT_EQ(FailureOf(R"(
    include knock Knob#2 "click 1 after 0 s"   # Tags and the line break don't count.
    expect Left/Words "idle"
    expect Screen "idle" "click 1 *" "idle"
    hold Right/Words 2
    expect Right "click 2 after 2 s"
    tap Lever
    tap Kn*                                    # The first is under the veil.
    expect Right "click 3 *"
    tap Lever
    wait gone Veil
    tap Left/Knob until Prize
    expect Left "click 3 *"
    tap disabled Locked
    resize 2560 1440
    drag Lever 100 -50
    expect Lever "dragged 200 -100"
    press Coin
    hold Right/Words 2                         # With another finger.
    lift Coin
    expect Coin "click 1 after 2 s"
    restart
    expect no Prize
    error "come off"
    tap Faulty
    picture end)"),
            "");
  EXPECT_TRUE(exists(folder / "pictures/tried-end.png"));
}

TEST_F(APlay, DirectsTheServer) {
  EXPECT_EQ(FailureOf(R"(
    scenario broke
    expect Radio "account/login/guest with 100 at hour 0"
    drop link
    move clock 1 day
    wait 10
    expect Radio "silence" within 0
    restore link
    expect Radio "account/login/guest with 100 at hour 24"
    push events/LevelUp
    expect Radio "LevelUp with 100 *"
    push {"command": "Tip", "data": {"player": {"coins": 7}}}
    expect Radio "Tip with 7 *"
    restart
    expect Radio "account/login/guest with 7 *")"),
            "");
}

TEST_F(APlay, HearsWhatATapBroughtAndRecordsIt) {
  EXPECT_EQ(FailureOf("tap Bell\nwait 0.8\nexpect sound Di* within 0\nexpect no sound *\ntap Lever"), "");
  const auto recording = ReadFile(folder / "pictures/tried.wav");
  ASSERT_TRUE(recording);
  const auto samples = SoundFile(std::as_bytes(std::span(*recording))).Decode().samples;
  EXPECT_GT(std::ranges::max(samples), INT16_MAX / 2);
}

TEST_F(APlay, FailsAndSaysWhy) {
  const std::pair<const char*, const char*> cases[] = {
      {"tap Lever\ntap Left/Knob within 1", R"(the pointer hits "Set/Screen/Veil")"},
      {"tap Lower within 1", R"(the pointer hits "Set/Screen/Pile/Upper")"},
      {"tap Locked within 1", "is disabled"},
      {"tap disabled Lever within 1", "is enabled"},
      {"tap Outside within 1", "is not on the screen"},
      {"tap Radio within 1", "does not catch the pointer"},
      {"wait Left/Knop within 1", R"(no "Knop" below "Set/Screen/Left". Did you mean "Knob"?)"},
      {"wait Prize within 1", R"("Set/Screen/Prize" is switched off)"},
      {"wait Faded within 1", "nothing of it is drawn"},
      {"wait gone Lever within 1", "is shown"},
      {"expect no Lever", "is shown"},
      {"expect Lever \"idl\" within 1", R"(It says "idle")"},
      {"tap Right/Knob\nexpect Screen \"click 1 *\" \"idle\" \"click 1 *\" within 1",
       R"(but not "click 1 *" after "idle")"},
      {"expect Le* \"idle\" \"idle\" within 1", R"(but not "idle" after "idle")"},
      {"tap Bell\nexpect sound Dong within 1", "only these were heard: Ding"},
      {"tap Bell\nwait 1\ntap Lever\nexpect sound Ding within 1", "Nothing was heard"},
      {"tap Bell\nexpect no sound D*", R"("Ding" is playing)"},
      {"tap Faulty\nerror \"come off\"", "An error was logged: It has come off."},
      {"error \"another\"\ntap Faulty", "An error was logged"},
      {"error \"come off\"", "never logged"},
      {"press Coin\nlift Lever", "No finger is on it"},
      {"tap Revealer\npicture raw", "raw placeholder"},
      {"tap Switch\npicture blank", "blank"},
      {"wait 1\nscenario broke", "first line"},
      {"scenario rich-aunt", "no scenario"},
      {"move clock -1 hour", "only goes forward"},
      {"tab Lever", R"(Did you mean "tap"?)"},
      {"hold Lever long", "hold OBJECT NUMBER"},
      {"expect Lever idle", "expect OBJECT TEXT"},
      {"expect no \"idle\"", "expect no OBJECT"},
      {"expect Lever \"idle", "closing quote"},
      {"include nothing", "no play"},
      {"include echo", "circle"},
      {"# Nothing.", "no steps"},
  };
  for (const auto& [text, reason] : cases) EXPECT_THAT(FailureOf(text), HasSubstr(reason)) << text;
}

TEST_F(APlay, ThatTimesOutNamesItsLinesGivesCluesAndLeavesAPicture) {
  EXPECT_THAT(FailureOf("wait 1\n\ninclude knock Lever never"),
              AllOf(HasSubstr("tried.play:3: include knock"), HasSubstr("knock.play:3: expect Lever \"never\""),
                    HasSubstr("account/login/guest")));
  EXPECT_TRUE(exists(folder / "pictures/tried-failure.png"));
}

}  // namespace
}  // namespace Pelzo::Plays
