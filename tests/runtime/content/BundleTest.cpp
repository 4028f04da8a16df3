#include "runtime/base/Text.h"
#include "runtime/content/Manifest.h"
#include "runtime/content/Scenes.h"
#include "runtime/core/BackgroundLoads.h"
#include "tests/runtime/content/Samples.h"
#include "tests/support/TestContent.h"

namespace Pelzo::Samples {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

class BundleTest : public Stage {
 protected:
  const BundleTexts chain{{"top", "Top: !Sheet { next: middle/Middle }"},
                          {"middle", "Middle: !Sheet { next: bottom/Bottom }"},
                          {"bottom", "Bottom: !Sheet { pages: 3 }"},
                          {"empty", "# Nothing yet."}};
};

TEST_F(BundleTest, AFileThatIsCutShortOrChangedAnywhereIsRefused) {
  const std::string bytes = CompileBundles(chain).at("top");
  for (std::size_t at = 0; at < bytes.size(); ++at) {
    EXPECT_THAT([&] { BundleFile::FromBytes(bytes.substr(0, at)); }, ThrowsMessage<ContentError>(HasSubstr("short")));
    std::string changed = bytes;
    changed[at] ^= 1;
    EXPECT_THROW(BundleFile::FromBytes(changed), ContentError) << at;
  }
  EXPECT_THROW(BundleFile::FromBytes(bytes + "x"), ContentError);
  EXPECT_THAT([&] { BundleFile::FromBytes(bytes, Digest::Of("")); }, ThrowsMessage<ContentError>(HasSubstr("digest")));

  BundleFile::Receiver receiver(Digest::Of(bytes));
  for (const char byte : bytes) receiver.Append({&byte, 1});
  EXPECT_EQ(receiver.Finish().name, "top");
}

TEST_F(BundleTest, EntriesThatTheBuildDidNotWriteGiveNone) {
  const std::map<std::string, std::string> entries{
      {"Deep", std::string(100'000, '[') + std::string(100'000, ']')},
      {"Garbled", "{\"pages\":"},
      {"Loop", R"({"$class":"Sheet","next":"forged/Loop"})"},
      {"Stray", R"({"$class":"Template","components":["x"],"children":{"a":"b"}})"},
  };
  Bundle bundle(BundleFile::FromBytes(BundleFile::Pack("forged", {}, entries)));
  for (const auto& [name, json] : entries) {
    EXPECT_FALSE(bundle.Load(name));
    EXPECT_TRUE(TookError("forged/" + name));
  }
}

TEST_F(BundleTest, AHeaderThatClaimsAGibibyteIsRefusedAtOnce) {
  std::string bytes = BundleFile::Pack("greedy", {}, {});
  bytes.replace(8, 4, {0, 0, 0, 0x40});
  EXPECT_THAT([&] { BundleFile::Receiver().Append(bytes); }, ThrowsMessage<ContentError>(HasSubstr("claims more")));
}

TEST_F(BundleTest, AChainOfThousandsOfAssetsGivesNoneHoweverItIsLinked) {
  const std::string ways[] = {
      R"({"$class":"Sheet","next":"NEXT"})",
      R"({"$class":"Sheet","next":{"next":{"next":"NEXT"}}})",
      R"({"$class":"Template","components":[{"$class":"Gadget","spare":"NEXT"},{"$class":"Gadget","spare":"NEXT"}]})",
  };
  for (const std::string& way : ways) {
    for (int i = 0; i < 2000; ++i) {
      const std::string json = ReplaceAll(way, "NEXT", fmt::format("link{}/Link", i + 1));
      const std::string bytes = BundleFile::Pack(fmt::format("link{}", i), {}, {{"Link", json}});
      Bundles::Instance().Add(std::make_shared<Bundle>(BundleFile::FromBytes(bytes)));
    }
    EXPECT_FALSE(Bundles::Instance().Find("link0")->Load("Link"));
    EXPECT_TRUE(TookError("a chain of more than"));
  }
}

TEST_F(BundleTest, WhatIsNotThereOrOfAnotherKindGivesNoneAndAnError) {
  Bundle& bundle = Author("Rules: !Sheet");
  EXPECT_FALSE(bundle.Load<Sheet>("Rule"));
  EXPECT_TRUE(TookError("no asset \"Rule\". Did you mean \"Rules\"?"));
  EXPECT_FALSE(bundle.LoadTemplate("Rules"));
  EXPECT_TRUE(TookError("it is a Samples.Sheet"));
}

TEST_F(BundleTest, NamesLeadThroughTheLoadedBundles) {
  WriteBundles(scratch / "content", chain);
  Bundle alone(BundleFile::Read(scratch / "content/top"));
  EXPECT_FALSE(alone.Load("Top"));
  EXPECT_TRUE(TookError("\"middle\" is not loaded"));

  Bundles::Instance().LoadFrom(scratch / "content", "middle");
  EXPECT_EQ(alone.Load<Sheet>("Top")->next->next->pages, 3);
  EXPECT_FALSE(Bundles::Instance().Find("empty"));
}

TEST_F(BundleTest, ABundleHidesItsNamesakeUntilItIsRemoved) {
  Author("Rules: !Sheet { pages: 1 }", "rules");
  Author("Rules: !Sheet { pages: 2 }", "rules");
  EXPECT_EQ(LoadAsset<Sheet>("rules/Rules")->pages, 2);
  Bundles::Instance().Remove("rules");
  EXPECT_EQ(LoadAsset<Sheet>("rules/Rules")->pages, 1);
}

TEST_F(BundleTest, TheManifestListsDigestsAndDependencies) {
  const ContentFiles files = CompileBundles(chain);
  const auto manifest = Bundle(BundleFile::FromBytes(files.at("manifest"))).Load<Manifest>("AssetBundleManifest");
  EXPECT_EQ(manifest->bundles.size(), 4u);
  EXPECT_EQ(manifest->Find("top")->hash, Digest::Of(files.at("top")));
  EXPECT_THAT(manifest->Find("top")->dependencies, ElementsAre("middle"));
  EXPECT_THAT(manifest->AllDependencies("top"), ElementsAre("middle", "bottom"));

  EXPECT_EQ(Digest::Of("abc"), Digest::Parse("BA7816BF8F01CFEA414140DE5DAE2223"));
  for (const auto& text : {std::string(32, '0'), std::string(31, 'a'), std::string(32, 'g')}) {
    EXPECT_FALSE(Digest::Parse(text)) << text;
  }
}

class ScenesTest : public Stage {};

TEST_F(ScenesTest, LoadInTheBackgroundFromTheBundlesAskedFor) {
  Author("BaseGame: !Scene { components: [{ Lamp: { watts: 1 } }] }", "first");
  Author("BaseGame: !Scene { components: [{ Lamp: { watts: 2 } }] }", "second");
  const auto chosen = Scenes::Instance().Load("BaseGame", {"first"});
  const auto newest = Scenes::Instance().Load("BaseGame");
  const auto missing = Scenes::Instance().Load("Bonus");
  EXPECT_TRUE(TookError("scene \"Bonus\""));
  BackgroundLoads::Instance().SetHeld(true);
  Step(3);
  EXPECT_FALSE(chosen->IsDone());

  BackgroundLoads::Instance().SetHeld(false);
  Step();
  ASSERT_TRUE(chosen->IsDone() && newest->IsDone() && missing->IsDone());
  EXPECT_EQ(chosen->Root()->Find<Lamp>()->watts, 1);
  EXPECT_EQ(newest->Root()->Find<Lamp>()->watts, 2);
  EXPECT_FALSE(missing->Root());
}

TEST_F(ScenesTest, AnUnloadGivesNoticeAfterTheDestroySteps) {
  Author("Lobby: !Scene { components: [Lamp] }");
  Scenes& scenes = Scenes::Instance();
  scenes.Load("Lobby");
  Step();
  std::vector<std::string> heard;
  scenes.Find("Lobby")->Find<Lamp>()->DestroyedEvent += [&] { heard.push_back("destroyed"); };
  scenes.UnloadedEvent += [&](const std::string& name) { heard.push_back(name); };

  const auto unload = scenes.Unload("Lobby"), again = scenes.Unload("Lobby");
  EXPECT_TRUE(scenes.Find("Lobby")->IsActive());
  ASSERT_TRUE(AdvanceUntil([&] { return unload->IsDone() && again->IsDone(); }));
  EXPECT_THAT(heard, ElementsAre("destroyed", "Lobby"));
  EXPECT_FALSE(scenes.Find("Lobby"));
}

}  // namespace
}  // namespace Pelzo::Samples
