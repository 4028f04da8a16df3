#include "runtime/core/UiRect.h"
#include "runtime/text/Label.h"
#include "tests/runtime/content/Samples.h"
#include "tests/support/TestContent.h"

namespace Pelzo::Samples {
namespace {

using testing::ElementsAre;

class ShortForms : public Stage {
 protected:
  static std::vector<std::string> Paths(const std::vector<Ref<Object>>& objects) {
    std::vector<std::string> paths;
    for (const auto& object : objects) paths.push_back(object->Path());
    return paths;
  }

  /// Each lamp at or below the object, as "name watts text x,y".
  static std::vector<std::string> Lamps(const Object& root) {
    std::vector<std::string> lamps;
    for (const Lamp* lamp : root.FindAllInChildren<Lamp>()) {
      const Vec3 at = lamp->GetTransform().position;
      lamps.push_back(fmt::format("{} {} {} {},{}", lamp->Owner().Name(), lamp->watts, lamp->text, at.x, at.y));
    }
    return lamps;
  }
};

TEST_F(ShortForms, AFragmentNamesWhatStandsAroundItWhereItIsUsed) {
  const BundleTexts texts{{"shared", R"(
Skin: !Sheet { pages: 1 }
Chain: !Fragment
  components: [Samples.Socket, Gadget: { sheets: [Skin, data: { sox: synth 0.01 sine 440 }], objects: [Sign, /Part*] }]
  children: { PartA: , PartB: }
)"},
                          {"game", R"(
Skin: !Sheet { pages: 2 }
Game: { children: { Sign: , Flow: { template: Chain, components: [Lamp] } } }
)"}};
  const auto expectAtHome = [&] {
    const auto& gadget = *Place("game/Game").FindInChildren<Gadget>();
    EXPECT_THAT(Paths(gadget.objects), ElementsAre("Game/Sign", "Game/Flow/PartA", "Game/Flow/PartB"));
    EXPECT_EQ(gadget.sheets[0]->pages, 1);
  };
  WriteBundles(scratch / "built", texts);
  Bundles::Instance().LoadFrom(scratch / "built", "game");
  expectAtHome();
  Author(texts.at("game"), "game");
  expectAtHome();
}

TEST_F(ShortForms, OverlaysComeBetweenATemplateAndTheObjectsOwnKeys) {
  Author(R"(
Base: { components: [Lamp: { watts: 1 }], children: { Part: { components: [Lamp: { watts: 1 }] } } }
Brighter: !Overlay { set: { watts: 2, Part.watts: 2 } }
Fitted: !Overlay { overlays: Brighter, components: [Gadget: { objects: [/Part] }] }
Room: { children: { Light: { template: Base, overlays: [Fitted], set: { watts: 3 } } } }
)");
  Object& light = Place("Room").FindInChildren<Gadget>()->Owner();
  EXPECT_THAT(Paths(light.Find<Gadget>()->objects), ElementsAre("Room/Light/Part"));
  EXPECT_EQ(light.Find<Lamp>()->watts, 3);
  EXPECT_EQ(light.Find<Gadget>()->objects[0]->Find<Lamp>()->watts, 2);
}

TEST_F(ShortForms, ASetReachesSettingsRectanglesAndSingleComponents) {
  Author(R"(
Base:
  components: [Lamp, NeonLamp]
  children:
    Body:
      children:
        Title: { rect: { anchor: top }, components: [Label: { font: Lato-Heavy }] }
        Bulb$i: { repeat: 2, components: [Lamp] }
Sized: { template: Base, set: { Title.size: [600, 80], Title.enabled: false, Body.active: false } }
Derived:
  template: Sized
  set: { at: [1, 2], :NeonLamp.watts: 7, Body/Title.size: 33, Bulb*.watts: 5, Bulb1.at: [3, 4], Bulb1:Lamp.text: on }
)");
  Object& derived = Place("Derived");
  EXPECT_THAT(Lamps(derived), ElementsAre("Derived 40  1,2", "Derived 7  1,2", "Bulb0 5  0,0", "Bulb1 5 on 3,4"));
  const Object& title = *derived.FindChild("Body/Title");
  EXPECT_EQ(title.GetRect()->size, Vec2(600, 80));
  EXPECT_EQ(title.Find<Label>()->size, 33);
  EXPECT_TRUE(title.GetRect()->IsEnabled() && !title.Find<Label>()->IsEnabled());
  EXPECT_FALSE(title.Parent()->IsActive());
}

TEST_F(ShortForms, AWithinBuildsOnObjectsHoweverDeepTheyAre) {
  Author(R"(
Wired: { components: [Gadget: { objects: [/Plug] }], children: { Plug: } }
Base: { children: { Body: { children: { Arm$i: { repeat: 2 } } } } }
Derived:
  template: Base
  within: { Arm*: { components: [Lamp] }, Arm1: { children: { Wire: { template: Wired } } } }
  set: { Arm0.watts: 5 }
)");
  Object& derived = Place("Derived");
  EXPECT_THAT(Lamps(derived), ElementsAre("Arm0 5  0,0", "Arm1 40  0,0"));
  EXPECT_THAT(Paths(derived.FindInChildren<Gadget>()->objects), ElementsAre("Derived/Body/Arm1/Wire/Plug"));
}

TEST_F(ShortForms, ARepeatCountsStepsAndNests) {
  Author(R"(
Bulb_$c: { repeat: [Red, Blue], components: [Lamp: { text: $c }] }
Board:
  children:
    Row$y:
      repeat: 1..2
      turn: -30
      children:
        Cell$y$x: { repeat: 2, at: [-80, 5], step: [160.5], template: Bulb_Red, set: { watts: $y$x } }
        Cell$y1: { set: { text: last of $y } }
    $c: { repeat: [Blue], template: Bulb_$c }
)");
  Object& board = Place("Board");
  EXPECT_THAT(Lamps(board), ElementsAre("Cell10 10 Red -80,5", "Cell11 11 last of 1 80.5,5", "Cell20 20 Red -80,5",
                                        "Cell21 21 last of 2 80.5,5", "Blue 40 Blue 0,0"));
  EXPECT_EQ(board.FindChild("Row2")->GetTransform().rotation.z, -30);
}

TEST_F(ShortForms, APatternListsAllThatItFitsInChildOrder) {
  Author(R"(
Reel: { components: [Lamp], children: { Glow: } }
Game:
  components: [Gadget: { shiny: Reel*, objects: [Reels/Reel*/Glow, ReelFrame, "*Frame"] }]
  children:
    ReelFrame:
    Reels: { children: { Reel2: { template: Reel }, Reel10: { template: Reel }, Reel1: { template: Reel } } }
)");
  const auto& gadget = Place<Gadget>("Game");
  EXPECT_THAT(gadget.shiny, testing::ElementsAreArray(gadget.Owner().FindAllInChildren<IShiny>()));
  EXPECT_THAT(Paths(gadget.objects), ElementsAre("Game/Reels/Reel2/Glow", "Game/Reels/Reel10/Glow",
                                                 "Game/Reels/Reel1/Glow", "Game/ReelFrame", "Game/ReelFrame"));
}

TEST_F(ShortForms, AComponentInPlaceLivesBesideItsHolderAndStaysOutOfOthersWay) {
  Author(R"(
Panel:
  components:
    - Lamp: 1
    - Gadget: { shiny: [NeonLamp: { text: neon }, ., Lamp: 3], rows: [lamp: { Lamp: }], objects: "*" }
  children: { Sign: }
)");
  const auto& gadget = Place<Gadget>("Panel");
  const auto lamp = [&](int index) -> Lamp& { return dynamic_cast<Lamp&>(*gadget.shiny[index]); };
  EXPECT_EQ(lamp(0).text, "neon");
  EXPECT_EQ(lamp(1).watts, 1);
  EXPECT_EQ(lamp(2).watts, 3);
  EXPECT_TRUE(lamp(2).awake && gadget.rows[0].lamp->awake);
  EXPECT_THAT(Paths(gadget.objects), ElementsAre("Panel/Sign"));
}

TEST_F(ShortForms, ABitSetTakesOneNameOrAList) {
  Author("Panel: { components: [Gadget: { sides: [Left, Top] }, Gadget: { sides: Top }, Gadget: { sides: [] }] }");
  const auto gadgets = Place("Panel").FindAll<Gadget>();
  EXPECT_EQ(gadgets[0]->sides, Sides::Left | Sides::Top);
  EXPECT_EQ(gadgets[1]->sides, Sides::Top);
  EXPECT_EQ(gadgets[2]->sides, Sides{});
}

}  // namespace
}  // namespace Pelzo::Samples
