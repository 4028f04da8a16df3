#include "runtime/core/UiRect.h"
#include "tests/runtime/content/Samples.h"

namespace Pelzo::Samples {
namespace {

using testing::ElementsAre;

class Reading : public Stage {};

TEST_F(Reading, ObjectsAndValuesComeAsWrittenAndTheRestKeepsItsDefault) {
  Author(R"(
Panel:
  at: [1, 2]
  rotation: 90
  scale: 2
  layer: Game
  components:
    - Gadget: { mood: Lucky, tint: "#FF000080", texts: [007, true, 1.50, a\b, "a\nb", ~, ""] }
    - Lamp: { enabled: false }
  rect: { size: [640, 400] }
  children: { Zed: { active: false }, Abe: }
)");
  auto& gadget = Place<Gadget>("Panel");
  Object& panel = gadget.Owner();
  EXPECT_THAT(gadget.texts, ElementsAre("007", "true", "1.50", "a\\b", "a\nb", "", ""));
  EXPECT_EQ(gadget.mood, Mood::Lucky);
  EXPECT_EQ(gadget.tint, Color::FromBytes(255, 0, 0, 128));
  EXPECT_TRUE(gadget.on);
  EXPECT_EQ(panel.GetTransform().position, Vec3(1, 2, 0));
  EXPECT_EQ(panel.GetTransform().rotation, Vec3(0, 0, 90));
  EXPECT_EQ(panel.GetTransform().scale, Vec3(2));
  EXPECT_EQ(panel.layer, Layer::Game);
  EXPECT_EQ(panel.Components()[0].get(), panel.GetRect());
  EXPECT_FALSE(panel.Find<Lamp>()->IsEnabled());
  EXPECT_EQ(panel.Child(0).Name(), "Zed");
  EXPECT_FALSE(panel.Child(0).IsActive());
  EXPECT_TRUE(panel.Child(1).IsActive());
}

TEST_F(Reading, ReferencesLeadIntoTheCopy) {
  Author(R"(
Panel:
  children:
    Body:
      components:
        - Gadget:
            objects: [., /, ../Sign, /Sign/Deep, Deep, ~, Twin]
            shiny: ["Sign:Lamp#1", "Sign:NeonLamp", "Sign:Lamp#2"]
            rows: [{ lamp: "Sign:NeonLamp" }, { lamp: Deep, delay: 2 }]
      children: { Box: { children: { Twin: } } }
    Sign:
      components: [Lamp, NeonLamp, Lamp]
      children: { Deep: { components: [Lamp] }, Twin: }
)");
  Object& panel = Place("Panel", &Object::Create("Host"));
  const auto& gadget = *panel.FindInChildren<Gadget>();
  const auto at = [&](const char* path) { return panel.FindChild(path); };
  EXPECT_THAT(gadget.objects, ElementsAre(at("Body"), &panel, at("Sign"), at("Sign/Deep"), at("Sign/Deep"),
                                          Ref<Object>(), at("Body/Box/Twin")));
  EXPECT_THAT(gadget.shiny, testing::ElementsAreArray(at("Sign")->FindAll<IShiny>()));
  EXPECT_EQ(gadget.rows[0].delay, -1);
  EXPECT_EQ(gadget.rows[1].lamp, at("Sign/Deep")->Find<Lamp>());
}

TEST_F(Reading, AssetsAreSharedByNameOrStandInPlace) {
  Author(R"(
Rules: !Sheet { pages: 7 }
Panel:
  components:
    - Gadget:
        sheets: [Rules, { name: Odds, pages: 2, next: !Sheet { next: Rules } }]
        spare: !Template { components: [NeonLamp] }
)");
  const auto& gadget = Place<Gadget>("Panel");
  EXPECT_EQ(gadget.sheets[0], LoadAsset<Sheet>("Rules"));
  EXPECT_EQ(gadget.sheets[1]->Name(), "Odds");
  EXPECT_EQ(gadget.sheets[1]->next->Name(), "next");
  EXPECT_EQ(gadget.sheets[1]->next->next->pages, 7);
  EXPECT_TRUE(dynamic_cast<NeonLamp&>(gadget.spare.Instantiate(nullptr)).awake);
}

TEST_F(Reading, ATemplateStaysDormantAndOutlivesItsBundle) {
  const auto bulb = Author("Bulb: { components: [{ NeonLamp: { watts: 9 } }] }", "lamps").LoadTemplate<Lamp>("Bulb");
  Bundles::Instance().Remove("lamps");
  EXPECT_TRUE(bulb.Instantiate(nullptr).awake);
  EXPECT_FALSE(bulb->awake);
  EXPECT_EQ(bulb->watts, 9);
  EXPECT_FALSE(Template<Gadget>(bulb));
  EXPECT_THROW(Template<Gadget>().Instantiate(nullptr), ContentError);
}

}  // namespace
}  // namespace Pelzo::Samples
