#include <fmt/ranges.h>

#include "tests/host/content/DeliveryStage.h"
#include "tests/support/Messages.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr auto Command = "application/assetMap";
constexpr auto MapFailed = "AssetMap failed to load.";
constexpr auto ManifestFailed = "An AssetBundleManifest failed to load.";

class AssetMapTest : public DeliveryStage {
 protected:
  /// The next reply names these manifests, without hashes.
  void Name(const std::vector<std::string>& manifests) {
    std::vector<std::string> entries;
    for (const std::string& file : manifests) {
      entries.push_back(fmt::format(R"({{"location":"{}/content/","fileName":"{}"}})", server.HttpUrl(), file));
    }
    server.script.Amend(Command, fmt::format(R"({{"data":{{"map":[{}]}}}})", fmt::join(entries, ",")));
  }
};

TEST(AssetMapParsing, OneFaultyEntryLeavesNoMappings) {
  for (const std::string map : {"7", "[]", R"(["x"])", R"([{"location":"l","fileName":"f"},{"location":"l"}])",
                                R"([{"location":1,"fileName":"f"}])", R"([{"location":"l","fileName":"../f"}])",
                                R"([{"location":"l","fileName":""}])", R"([{"location":"l","fileName":"*"}])"}) {
    const auto parsed =
        AssetMap::Parse(Received(R"({"assetMapTimestamp":"5","clearBundles":["x"],"map":)" + map + "}"));
    EXPECT_TRUE(parsed.assetMappings.empty()) << map;
    EXPECT_EQ(parsed.timestamp, "5");
    EXPECT_THAT(parsed.clearBundles, ElementsAre("x"));
  }
  const auto parsed = AssetMap::Parse(Received(R"({"assetMapTimestamp":5,"clearBundles":"x","map":[
      {"location":"l","fileName":"f","hash":"0123456789abcdef0123456789abcdef"},{"location":"l","fileName":"f","hash":"0"}]})"));
  EXPECT_FALSE(parsed.timestamp);
  EXPECT_THAT(parsed.clearBundles, IsEmpty());
  ASSERT_EQ(parsed.assetMappings.size(), 1u);
  EXPECT_FALSE(parsed.assetMappings[0].hash);
}

TEST_F(AssetMapTest, TheTimestampIsSentBackOnlyAfterACompleteRun) {
  const auto sentAfterAStartWith = [&](const std::string& timestamp) {
    server.script.Amend(Command, R"({"data":{"assetMapTimestamp":")" + timestamp + R"("}})");
    Start();
    return server.received.Last(Command).Param("lastAssetMapTimestamp");
  };
  server.script.Miss("manifest");
  EXPECT_EQ(sentAfterAStartWith("first"), "0");
  EXPECT_EQ(sentAfterAStartWith("second"), "0");
  EXPECT_EQ(sentAfterAStartWith("third"), "second");
  EXPECT_THAT(server.received.Last(Command).ParamNames(),
              ElementsAre("clientPlatform", "clientBuildVersion", "clientBuildNumber", "lastAssetMapTimestamp",
                          "screenResolution"));
  EXPECT_EQ(server.received.Last(Command).Param("screenResolution.width"), "1280");
}

TEST_F(AssetMapTest, ItIsAskedForOnEveryNewLinkUntilItHasCome) {
  server.script.DropLinkOn(Command);
  ASSERT_TRUE(Start());
  EXPECT_EQ(server.received.Count(Command), 2);
  server.DropLinks();
  Advance(2);
  Manager::RetryAssetMap();
  Advance(1);
  EXPECT_EQ(server.OpenLinkCount(), 1);
  EXPECT_EQ(server.received.Count(Command), 2);
}

TEST_F(AssetMapTest, EveryDeadEndIsReportedOnceAndTheRetryAnswersTheWaitingLoads) {
  const std::pair<std::function<void()>, std::string> troubles[] = {
      {[&] { server.script.Refuse(Command); }, MapFailed},
      {[&] { server.script.Replace(Command, "{}"); }, MapFailed},
      {[&] { Name({}); }, MapFailed},
      {[&] { server.script.Corrupt("manifest"); }, ManifestFailed},
      {[&] { server.script.Hold("manifest", 5); }, ManifestFailed},
      {[&] { server.script.Corrupt("manifest"), Name({"manifest"}); }, ManifestFailed},
      {[&] { Name({"gone", "manifest"}); }, ManifestFailed},
      {[&] { Name({"gone", "lost", "missing"}); }, ManifestFailed},
  };
  for (const auto& [trouble, text] : troubles) {
    remove_all(cache);
    trouble();
    ASSERT_FALSE(Start());
    Manager::LoadAssetBundle("lone", Note());
    EXPECT_THAT(Hear(), ElementsAre(text));
    EXPECT_EQ(StatusOf("lone"), Unknown);
    Manager::RetryAssetMap();
    EXPECT_THAT(Hear(), ElementsAre("lone ok"));
  }
}

TEST_F(AssetMapTest, AManifestThatMakesNoSenseIsRefused) {
  const Digest hash = Digest::Of("");
  std::vector<Manifest::Entry> chain{{"0", hash}};
  for (int i = 1; i <= 1000; ++i) chain.push_back({std::to_string(i), hash, {chain.back().name}});
  const std::pair<std::string, std::string> manifests[] = {
      {BytesOf({"manifest"}), "no asset \"AssetBundleManifest\""},
      {Manifest::Pack({{"../up", hash}}), "plain"},
      {Manifest::Pack({{"x", hash, {"y"}}}), "not listed"},
      {Manifest::Pack({{"x", hash, {"y"}}, {"y", hash, {"x"}}}), "form a circle"},
      {Manifest::Pack(chain), "more than 200 bundles"},
  };
  for (const auto& [bytes, error] : manifests) {
    MustWrite(served / "manifest", bytes);
    EXPECT_FALSE(Start());
    EXPECT_TRUE(TookError(error));
  }
}

TEST_F(AssetMapTest, TwoManifestsThatFormACircleBetweenThemAreRefused) {
  Serve({{"x.hd", {"y.hd"}}, {"y.hd"}});
  Serve({{"x"}, {"y", {"x"}}}, "second");
  Name({"manifest", "second"});
  EXPECT_FALSE(Start());
  EXPECT_THAT(heard, ElementsAre(ManifestFailed));
  EXPECT_TRUE(TookError("form a circle"));
}

TEST_F(AssetMapTest, SeveralManifestsAddUpAndOnlyThoseWithAHashAreCached) {
  Serve({{"extra"}}, "second");
  Name({"manifest", "second", "manifest"});
  ASSERT_TRUE(Start());
  EXPECT_EQ(Gets("manifest"), 1);
  EXPECT_TRUE(Load("extra") && Load("a"));
  EXPECT_TRUE(is_empty(cache / "ManifestCache"));
}

TEST_F(AssetMapTest, HashAndVariantAreSplitOffAListedName) {
  const std::string plain = BytesOf({"hud"}), sharp = BytesOf({"hud", {}, "sharp"});
  const std::string sharpKey = "hud_" + Digest::Of(sharp).Text();
  MustWrite(served / "hud", plain);
  MustWrite(served / (sharpKey + ".hd"), sharp);
  MustWrite(served / "manifest", Manifest::Pack({{sharpKey + ".hd", Digest::Of(sharp)}, {"hud", Digest::Of(plain)}}));
  ASSERT_TRUE(Start());

  ASSERT_TRUE(Load("hud", {"uhd", "hd"}));
  EXPECT_EQ(Manager::FetchAssetBundle(sharpKey)->Entry("#filling"), "sharp");
  Manager::UnloadAssetBundle(sharpKey);
  ASSERT_TRUE(Load("hud"));
  EXPECT_EQ(Manager::FetchAssetBundle("hud")->Entry("#filling"), "filling");
}

}  // namespace
}  // namespace Pelzo
