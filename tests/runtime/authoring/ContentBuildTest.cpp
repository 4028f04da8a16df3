/*
 * Compiles small YAML bundles and source folders and checks either the exact complaints or the
 * objects and assets that come out. Tests of mistakes go through MistakesIn, which turns the
 * thrown error into text and needs no files. Tests of results author a text and place its objects,
 * or write source files below the scratch folder, build them, and read the finished bundles back.
 * The folder builds of one test share a cache, which is what lets the later tests tell a needed
 * rebuild from a needless one.
 */
#include "runtime/authoring/ContentBuild.h"

#include <boost/endian/conversion.hpp>

#include "runtime/authoring/Files.h"
#include "runtime/base/Text.h"
#include "runtime/core/UiRect.h"
#include "runtime/drawing/Sprite.h"
#include "tests/runtime/content/Samples.h"
#include "tests/support/TestContent.h"

namespace Pelzo::Samples {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class ContentBuild : public Stage {
 protected:
  // The try block spans the whole body. An empty result means that the texts compiled without a
  // mistake; an exception other than ContentError goes on to the test.
  static std::string MistakesIn(const BundleTexts& texts) try {
    CompileBundles(texts);
    return "";
  } catch (const ContentError& error) {
    return error.what();
  }

  // Reads the size straight from the PNG header: after 8 bytes of signature and 8 bytes of chunk
  // length and type come the width, at byte 16, and the height, at byte 20, both big-endian. The
  // data must hold at least 24 bytes.
  static Vec2 PictureSize(const Sheet& png) {
    const auto* header = reinterpret_cast<const unsigned char*>(png.data.bytes.data());
    return {boost::endian::load_big_u32(header + 16), boost::endian::load_big_u32(header + 20)};
  }

  /// Builds the folders of "sources" into "built".
  void BuildFolders() {
    // A folder directly below "sources" becomes one bundle of the same name, so sources/art ends
    // up as built/art. The sources are collected anew on each call because the build consumes
    // them, while the cache folder stays for the next call.
    Sources sources;
    sources.AddFolders(scratch / "sources");
    WriteContent(BuildContent(std::move(sources), scratch / "cache"), scratch / "built");
  }

  // The height is fixed at 4, so tests tell pictures apart by their width. The parts go in as raw
  // SVG, without escaping.
  static std::string Drawing(int width, const std::string& parts = "") {
    return fmt::format(R"(<svg xmlns="http://www.w3.org/2000/svg" width="{}" height="4">{}</svg>)", width, parts);
  }
};

TEST_F(ContentBuild, EveryMistakeIsToldOnceWithItsPlace) {
  const std::string text = MistakesIn({{"lobby", R"(
Panel:
  children:
    Title:
      components:
        - Lamp:
            wats: 3
            watts: many
Derived: { children: { Inner: { template: Panel } } }
User: { components: [{ Gadget: { spare: Panel } }] }
Rules: !Sheet { next: Rulez }
)"}});
  // Derived and User both build on Panel, yet its two mistakes are told once, at Panel. The
  // message ends with a line break, which Split turns into the last, empty entry.
  EXPECT_THAT(
      Split(text, '\n'),
      ElementsAre(
          R"(lobby.yaml:7: Panel/Title: Samples.Lamp.wats: Samples.Lamp has no field "wats". Did you mean "watts"?)",
          R"(lobby.yaml:8: Panel/Title: Samples.Lamp.watts: Expected a whole number, but found "many".)",
          R"(lobby.yaml:11: Rules.next: Neither this bundle nor a shared one has an asset "Rulez". Did you mean "Rules"?)",
          ""));
}

TEST_F(ContentBuild, AMissingTemplateIsToldWithoutAllThatFollowsFromIt) {
  // With Pannel missing, Title.text and the template of News cannot be resolved either. Just the
  // cause is told, or one typing error would bury itself under its consequences.
  EXPECT_EQ(
      MistakesIn({{"lobby",
                   "Popup: { template: Pannel, set: { Title.text: Hi } }\nNews: { template: Popup, set: { x: 1 } }\n"
                   "Panel: { children: { Title: } }"}}),
      "lobby.yaml:1: Popup: template: Neither this bundle nor a shared one has an asset \"Pannel\". Did you mean "
      "\"Panel\"?\n");
}

TEST_F(ContentBuild, MistakesSayWhatWasExpected) {
  // Puts the text into the component list of an object A. It may hold several components,
  // separated by commas, and more YAML may be appended after the closing brace.
  const auto with = [](std::string component) { return "A: { components: [" + component + "] }"; };
  // The drawing stands in a YAML string in single quotes, so a part must not contain a single
  // quote itself.
  const auto drawn = [](std::string part) { return "A: !Sheet { data: { svg: '" + Drawing(4, part) + "' } }"; };
  const std::pair<std::string, std::string> cases[] = {
      {"A: [", "not valid YAML"},
      {"A: &a { children: { B: *a } }", "holds itself"},
      {"A:\nA:", "stands twice"},
      {"A: { activ: false }", "Did you mean \"active\"?"},
      {"A: { position: [1, 2] }", "The choices are: components, children,"},
      {"A: { tracks: {} }", "need a tag"},
      {"A: { children: { B/C: {} } }", "has no \"/\""},
      {"A: !scene", "Did you mean \"Scene\"?"},
      {with("Image: { color: [255, 0, 0] }"), "from 0 to 1"},
      {"A: { components: { Lamp: } }", "a list of components"},
      {"A: !Shet", "Did you mean \"Sheet\"?"},
      {"A: !Sheet { pages: -1 }", "cannot owe pages"},
      {"A: !Sheet { pages: 3000000000 }", "range"},
      {"A: !Sheet { next: A }", "circle"},
      {"A: !Sheet { next: B }\nB:", "Expected a Samples.Sheet"},
      {"A: !Sheet { next: shared/B }", "no bundle \"shared\""},
      {"A: !Sheet { data: A.svg }", "Expected a recipe"},
      {"A: !Sheet { data: { svg: Gone.svg } }", "cannot be read"},
      {"A: !Sheet { data: { svg: <svg } }", "rsvg-convert failed"},
      {drawn(R"(<image href="gone.png"/>)"), "\"gone.png\""},
      {drawn(R"(<use href="#gone"/>)"), "\"#gone\""},
      {drawn(R"(<path d="M0 0h4v4" style="fill: url(#gone);"/>)"), "\"#gone\""},
      {drawn(R"(<path d="M0 0h4v4" style="filter: url(#gone);"/>)"), "\"#gone\""},
      {drawn(R"(<include xmlns="http://www.w3.org/2001/XInclude" href="Gone.xml"/>)"), "\"Gone.xml\""},
      {"A: !Sheet { data: { emoji: ab } }", "one emoji"},
      {"A: !Sheet { data: { emoji: 🪙, scale: 2 } }", "The choices are: size."},
      {"A: !Sheet { data: { sox: '|true' } }", "begin with"},
      {"A: !Sheet { data: { sox: synth 0.3 triangle 420/300 fade 0 0.3 0.3 } }", "below 20 Hz"},
      {"A: !Sheet { data: { font: Lato-Haevy } }", "Did you mean \"Lato-Heavy\"?"},
      {"A: { template: B }\nB: { children: { C: { template: A } } }", "builds on itself"},
      {"A: { template: B }\nB: !Sheet", "Expected a template"},
      {"A: { template: B, children: { Titel: ~ } }\nB: { children: { Title: } }", "Did you mean \"Title\"?"},
      {"A: { set: { Titel.text: a }, children: { Title: } }", "Did you mean \"Title\"?"},
      {"A: { components: [Lamp], set: { wats: 5 } }", "Did you mean \"watts\"?"},
      {"A: { components: [Lamp, Lamp], set: { watts: 5 } }", "as in \"Path:Samples.Lamp#1.watts\""},
      {"A: { components: [Lamp, Gadget], set: { enabled: false } }", "each have a field \"enabled\""},
      {"A: { components: [Lamp], set: { ':Lamp#2.watts': 5 } }", "has no such Lamp"},
      {"A: { set: { X.at: [1, 1] }, children: { B: { children: { X: } }, C: { children: { X: } } } }", "Write a path"},
      {"A: { children: { B: { repeat: 2 } } }", "as in Reel$i"},
      {"A: { children: { B$i: { repeat: 5..1 } } }", "from 1 to 1000 copies"},
      {"A: { children: { B$i: { repeat: many } } }", "a range such as 1..5"},
      {"A: { children: { B$i: { repeat: 2, at: [1, 1], step: 5 } } }", "as lists"},
      {"A: {}\nB: { overlays: A }", "Expected an !Overlay"},
      {"A: !Overlay { overlays: A }\nB: { overlays: A }", "is laid over itself"},
      {"A: !Fragment { components: [Lamp: { wats: 1 }] }", "Did you mean \"watts\"?"},
      {"A: !Fragment { components: [Gadget: { objects: [Out] }] }\nB: { template: A }", "No object is named \"Out\""},
      {"A: !Fragment { components: [Label] }\nB: { template: A }", "needs the field \"font\""},
      {with("Gadget: { spare: B }") + "\nB: !Fragment { components: [Lamp] }", "is a Fragment"},
      {with("Lamp, NeonLamp, Gadget: { shiny: [.] }"), "as in \".:Lamp\""},
      {with("Gadget: { shiny: B* }"), "No object with a Samples.IShiny fits"},
      {with("Gadget: { rows: [lamp: B*] }") + "\nC: { template: A, children: { B1: { components: [Lamp] } } }",
       "only in a list"},
      {with("Gadget: { shiny: [Gadget: {}] }"), "which a Samples.Gadget is not"},
      {with("Gadget: { shiny: [Lamp: { wats: 1 }] }"), "shiny[0].Lamp.wats"},
      {with("Samples.Socket: 5"), "no field that this could fill"},
      {with("Gadget: { mood: [Calm, Lucky] }"), "but found a list"},
      {with("Lamp as NeonLamp"), "no Lamp whose class could change"},
      {with("NeonLamb"), "Did you mean \"NeonLamp\"?"},
      {with("Socket"), "Samples.Other.Socket"},
      {with("Samples.Socket"), "The socket is empty."},
      {with("Gadget: { mood: Luky }"), "Did you mean \"Lucky\"?"},
      {with("Gadget: { on: yes }"), "true or false"},
      {with("Gadget: { rows: [{ delay: 1 }] }"), "rows[0]: Samples.Gadget.Row needs the field \"lamp\""},
      {with("Label: { text: Unseen }"), "Label needs the field \"font\""},
      {with("Gadget: { shiny: [.] }"), "Expected a Samples.IShiny"},
      {with("Gadget: { objects: [..] }"), "has no child"},
      {with("Gadget: { spare: B }") + "\nB:", "on its root"},
      {"A: { components: [Gadget: { objects: [X] }], children: { B: { children: { X: } }, C: { children: { X: } } } }",
       "Write a path"},
  };
  // The cases give just the telling piece of a message, so its place and the rest of its wording
  // may change freely. The YAML is printed to show which case failed.
  for (const auto& [yaml, expected] : cases) EXPECT_THAT(MistakesIn({{"lobby", yaml}}), HasSubstr(expected)) << yaml;

  EXPECT_THAT(MistakesIn({{"a", "W: !Sheet\nX: !Sheet { next: b/Y }"}, {"b", "Y: !Sheet\nZ: !Sheet { next: a/W }"}}),
              HasSubstr("b.yaml:2: Bundles depend on one another in a circle: a > b > a"));
}

TEST_F(ContentBuild, ABareNameIsSoughtInTheOwnAndTheSharedBundlesOnly) {
  const std::string wild = "Wild: !Sheet", user = "Strip: !Sheet { next: Wild }";
  // The bells bundle is not a shared one, so its Wild is not taken for the bare name, but the
  // message tells how to write it in full.
  EXPECT_THAT(MistakesIn({{"bells", wild}, {"gems", user}}), HasSubstr("write it as in \"bells/Wild\""));
  // games_shared counts as shared, and the Wild in bells does not make the name ambiguous. Two
  // shared bundles with the same name do, as the next case shows.
  EXPECT_EQ(MistakesIn({{"bells", wild}, {"games_shared", wild}, {"gems", user}}), "");
  EXPECT_THAT(MistakesIn({{"shared_1", wild}, {"shared_2", wild}, {"gems", user}}),
              HasSubstr("\"Wild\" is in shared_1 and shared_2"));
}

TEST_F(ContentBuild, AMistakeInAFragmentNamesTheBundleThatUsesIt) {
  // The name Reels in the fragment is looked up in the object that uses it. It fits in bells and
  // fails in gems, so the message gives the line in shared.yaml and then the path of the user.
  EXPECT_EQ(MistakesIn({{"shared", "Chain: !Fragment { components: [Gadget: { objects: [Reels] }] }"},
                        {"bells", "Game: { children: { Spin: { template: Chain }, Reels: } }"},
                        {"gems", "Game: { children: { Spin: { template: Chain }, Reelz: } }"}}),
            "shared.yaml:1: gems/Game/Spin: Samples.Gadget.objects[0]: No object is named \"Reels\". "
            "Did you mean \"Reelz\"?\n");
}

TEST_F(ContentBuild, ATemplateIsLaidOverAnother) {
  // An empty child in Base, as in "Dropped:", makes a plain object. In Derived, "Dropped: ~"
  // stands over a child that the template already has, and removes it.
  Author(R"(
Base:
  at: [5, 5]
  scale: 3
  rect: { size: [10, 10], anchor: top }
  components: [Lamp: { watts: 1, text: one }, Lamp: { watts: 2, text: two }]
  children: { Kept: { layer: Game, scale: 2 }, Dropped: }
Derived:
  template: Base
  at: [7, 0]
  rect: { size: [20, 20] }
  components: ["Lamp#2": { watts: 20 }, Lamp as NeonLamp: { text: neon }, Lamp]
  children: { Added: {}, Dropped: ~, Kept: { layer: Rules } }
)");
  Object& derived = Place("Derived");
  EXPECT_EQ(derived.GetTransform().position, Vec3(7, 0, 0));
  EXPECT_EQ(derived.GetTransform().scale, Vec3(3));
  // The rect is merged field by field: the size is replaced, while the anchor at the top, (0.5,
  // 1), stays from Base.
  EXPECT_EQ(derived.GetRect()->size, Vec2(20));
  EXPECT_EQ(derived.GetRect()->anchor.min, Vec2(0.5f, 1));

  std::vector<std::string> lamps;
  for (Lamp* lamp : derived.FindAll<Lamp>())
    lamps.push_back(fmt::format("{} {} {}", lamp->Class().name, lamp->watts, lamp->text));
  // The first Lamp changes its class and text but keeps its 1 watt, and Lamp#2 keeps its text
  // "two". The bare Lamp at the end of the list is a new one with the default of 40 watts and no
  // text.
  EXPECT_THAT(lamps, ElementsAre("Samples.NeonLamp 1 neon", "Samples.Lamp 20 two", "Samples.Lamp 40 "));

  // Kept holds its place from the template although Derived lists it last; Added comes after it.
  ASSERT_EQ(derived.ChildCount(), 2u);
  EXPECT_EQ(derived.Child(0).layer, Layer::Rules);
  EXPECT_EQ(derived.Child(0).GetTransform().scale, Vec3(2));
  EXPECT_EQ(derived.Child(1).Name(), "Added");
  // The layer that Derived gives to Kept must not leak back into the template.
  EXPECT_EQ(Place("Base").Child(0).layer, Layer::Game);
}

TEST_F(ContentBuild, SingleFieldsAreSetByTheirPaths) {
  // Base has two Lamps, so watts alone would be ambiguous and the path has to name Lamp#1. Added
  // is a child that Derived itself brings; its 30 wins over the 3, so paths are applied after the
  // children are laid over.
  Author(R"(
Base:
  components: [Gadget, Lamp: { watts: 1, text: kept }, Lamp: { watts: 2 }]
  children: { Arm: { children: { Tip: { components: [Lamp] } } } }
Derived:
  template: Base
  set: { ":Lamp#1.watts": 10, Arm/Tip.text: deep, Added.watts: 30 }
  children: { Added: { components: [Lamp: { watts: 3 }] } }
)");
  std::vector<std::string> lamps;
  for (Lamp* lamp : Place("Derived").FindAllInChildren<Lamp>()) {
    lamps.push_back(fmt::format("{} {}", lamp->watts, lamp->text));
  }
  EXPECT_THAT(lamps, ElementsAre("10 kept", "2 ", "40 deep", "30 "));
}

TEST_F(ContentBuild, WhatATemplateNamesKeepsItsMeaningWhereItIsBuiltIn) {
  // Both bundles have a Skin, told apart by their pages, so a name looked up in the wrong bundle
  // would show. In the objects of the Gadget, / is the root of Button and /Face its child, however
  // deep the Button is built in.
  const BundleTexts texts{{"shared", R"(
Skin: !Sheet { pages: 1 }
Button:
  children:
    Face: { components: [Gadget: { sheets: [Skin, { data: { sox: synth 0.01 sine 440 } }], objects: [/, /Face] }] }
)"},
                          {"lobby", R"(
Skin: !Sheet { pages: 2 }
Row: { children: { Close: { template: Button } } }
Popup: { children: { Footer: { template: Row } } }
)"}};
  // Places the Popup afresh on each call, so it checks the bundles as they are loaded at that
  // moment. Popup takes Row as its Footer, and Row takes Button as its Close, which makes two
  // levels of templates.
  const auto expectMeaningKept = [&] {
    Object& close = *Place("lobby/Popup").FindChild("Footer/Close");
    const auto& gadget = *close.FindInChildren<Gadget>();
    EXPECT_EQ(gadget.sheets[0]->pages, 1);
    EXPECT_THAT(gadget.sheets[1]->Bytes(), testing::StartsWith("RIFF"));
    EXPECT_THAT(gadget.objects, ElementsAre(&close, &gadget.Owner()));
  };
  WriteBundles(scratch / "built", texts);
  Bundles::Instance().LoadFrom(scratch / "built", "lobby");
  expectMeaningKept();
  // The same holds when the template comes from a bundle that was built before.
  Author(texts.at("lobby"), "lobby");
  expectMeaningKept();
}

TEST_F(ContentBuild, RecipesAreBaked) {
  Author(R"(
Coin: !Sheet { data: { emoji: 🪙, size: 48 } }
Heart: !Sheet { data: { emoji: ❤️ } }
Beep: !Sheet { data: { sox: synth 0.5 sine 880 } }
Type: !Sheet { data: { font: Lato-Heavy } }
)");
  // Coin gives its size; Heart leaves it out and gets 128. The heart is also written as two code
  // points, a heart and a variation selector, and still has to count as one emoji.
  EXPECT_EQ(PictureSize(*LoadAsset<Sheet>("Coin")), Vec2(48));
  EXPECT_GT(LoadAsset<Sheet>("Coin")->Bytes().size(), 1000u) << "The picture is blank.";
  EXPECT_EQ(PictureSize(*LoadAsset<Sheet>("Heart")), Vec2(128));
  // Half a second at 44100 samples a second is 22050 samples of 2 bytes, 44100 bytes in all; the
  // margin leaves room for the header.
  EXPECT_NEAR(LoadAsset<Sheet>("Beep")->Bytes().size(), 44100, 100);
  EXPECT_THAT(LoadAsset<Sheet>("Type")->Bytes(), HasSubstr("glyf"));
}

TEST_F(ContentBuild, ADrawingAloneIsASprite) {
  // No YAML mentions this drawing. The asset takes its name from the file.
  MustWrite(scratch / "sources/art/Panel.svg", Drawing(10));
  BuildFolders();
  EXPECT_TRUE(Bundle(BundleFile::Read(scratch / "built/art")).Load<Sprite>("Panel"));
}

TEST_F(ContentBuild, AFileThatWouldBePassedOverIsAMistake) {
  // Loose.yaml lies outside the folder of a bundle, and Short.yml has the wrong ending. Both must
  // be told in one error.
  MustWrite(scratch / "sources/Loose.yaml", "");
  MustWrite(scratch / "sources/art/Short.yml", "");
  EXPECT_THAT([this] { BuildFolders(); }, testing::ThrowsMessage<ContentError>(
                                              testing::AllOf(HasSubstr("Loose.yaml:1"), HasSubstr("Short.yml:1"))));
}

TEST_F(ContentBuild, AChangeToAFileThatADrawingLinksToHoweverIndirectlyIsBaked) {
  // Panel includes Frame, and Frame takes its fill from Paint, so the change happens two links
  // away from the drawing that is baked.
  MustWrite(scratch / "sources/art/Panel.svg",
            Drawing(4, R"(<include xmlns="http://www.w3.org/2001/XInclude" href="Frame.xml"/>)"));
  MustWrite(scratch / "sources/art/Frame.xml",
            R"(<path xmlns="http://www.w3.org/2000/svg" d="M0 0h4v4" style="fill: url(Paint.svg#a);"/>)");
  // Just the colour in Paint.svg differs between the two builds, which share a cache. If the cache
  // overlooked that file, both bundles would be equal and the set would hold one entry.
  std::set<std::string> bundles;
  for (const std::string colour : {"red", "blue"}) {
    MustWrite(scratch / "sources/art/Paint.svg",
              Drawing(4, R"(<linearGradient id="a"><stop stop-color=")" + colour + R"("/></linearGradient>)"));
    BuildFolders();
    bundles.insert(MustRead(scratch / "built/art"));
  }
  EXPECT_EQ(bundles.size(), 2u);
}

TEST_F(ContentBuild, ARebuildTouchesOnlyWhatChanged) {
  // The file lies a folder deeper, yet its assets belong to the bundle art. The path of the
  // drawing counts from the folder of the YAML file.
  MustWrite(scratch / "sources/art/deep/Art.yaml", "Panel: !Sheet { data: { svg: Panel.svg, scale: 2 } }");
  MustWrite(scratch / "sources/art/deep/Panel.svg", Drawing(10));
  MustWrite(scratch / "sources/noise/Noise.yaml", "Hiss: !Sheet { data: { sox: synth 0.1 whitenoise } }");
  MustWrite(scratch / "sources/old/Old.yaml", "");
  BuildFolders();
  // The time is set back an hour so that a rewrite shows even if both builds fall within the same
  // tick of the file clock.
  const auto written = last_write_time(scratch / "built/noise") - std::chrono::hours(1);
  last_write_time(scratch / "built/noise", written);

  MustWrite(scratch / "sources/art/deep/Panel.svg", Drawing(30));
  remove_all(scratch / "sources/old");
  BuildFolders();
  // The new width of 30 and the height of 4, both at scale 2, give 60 by 8.
  EXPECT_EQ(PictureSize(*Bundle(BundleFile::Read(scratch / "built/art")).Load<Sheet>("Panel")), Vec2(60, 8));
  EXPECT_FALSE(exists(scratch / "built/old"));

  // Without the cache the noise has to be baked anew. Its file keeps the old time, so a bundle
  // whose bytes come out the same is not written again.
  remove_all(scratch / "cache");
  BuildFolders();
  EXPECT_TRUE(last_write_time(scratch / "built/noise") == written);
}

}  // namespace
}  // namespace Pelzo::Samples
