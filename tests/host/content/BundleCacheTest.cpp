#include "tests/host/content/DeliveryStage.h"
#include "tests/support/FullDisk.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class BundleCacheTest : public DeliveryStage {
 protected:
  void FillCache() { ASSERT_TRUE(Start() && Load("a") && Load("b") && Load("lone")); }
  void Clear(const std::string& names) {
    server.script.Amend("application/assetMap", R"({"data":{"clearBundles":)" + names + "}}");
  }
};

TEST_F(BundleCacheTest, TheSecondStartFetchesNothing) {
  FillCache();
  ASSERT_TRUE(Start());
  EXPECT_EQ(StatusOf("a"), Cached);
  EXPECT_TRUE(Load("a"));
  EXPECT_THAT(server.received.gets, IsEmpty());
}

TEST_F(BundleCacheTest, ANewBuildDropsWhatChangedWithAllThatNeedsIt) {
  FillCache();
  Serve({{"art"}, {"reels", {"art"}, "new"}, {"a", {"reels"}}, {"lone"}});
  ASSERT_TRUE(Start());
  EXPECT_EQ(StatusOf("art"), Cached);
  EXPECT_EQ(StatusOf("a"), RequiresDownload);
  EXPECT_THAT(Manager::GetMissingDependencies("a"), ElementsAre("reels"));
  for (const char* name : {"reels", "a", "b"}) EXPECT_THAT(CachedFiles(name), IsEmpty()) << name;
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(cache / "ManifestCache/manifest"), {}), 1);

  ASSERT_TRUE(Load("a"));
  Manager::UnloadAssetBundle("a");
  remove_all(cache / "AssetBundleCache/art");
  EXPECT_EQ(StatusOf("a"), RequiresDependencyDownloads);
}

TEST_F(BundleCacheTest, TheServerClearsByPlainNameOrEverything) {
  FillCache();
  MustWrite(scratch / "data/precious/file", "");
  Clear(fmt::format(R"(["lone", "", ".", "..", "../../precious", "{}"])", (scratch / "data/precious").string()));
  ASSERT_TRUE(Start());
  EXPECT_EQ(StatusOf("lone"), RequiresDownload);
  EXPECT_EQ(StatusOf("a"), Cached);
  EXPECT_TRUE(exists(scratch / "data/precious/file"));

  Clear(R"(["*"])");
  ASSERT_TRUE(Start());
  EXPECT_EQ(Gets("manifest"), 1);
  EXPECT_TRUE(is_empty(cache / "AssetBundleCache"));
}

TEST_F(BundleCacheTest, ABadDownloadIsNotCachedAndTheRetrySucceeds) {
  const std::function<void()> troubles[] = {
      [&] { server.script.Miss("lone"); },
      [&] { server.script.Corrupt("lone"); },
      [&] { MustWrite(served / "lone", BytesOf({"lone", {}, "sound, but not the listed one"})); },
      [&] { MustWrite(served / "lone", ""); },
  };
  for (const auto& trouble : troubles) {
    remove_all(cache);
    ASSERT_TRUE(Start());
    trouble();
    EXPECT_FALSE(Load("lone"));
    EXPECT_FALSE(Manager::FetchAssetBundle("lone"));
    EXPECT_EQ(StatusOf("lone"), RequiresDownload);
    EXPECT_THAT(CachedFiles("lone"), IsEmpty());
    MustWrite(served / "lone", BytesOf({"lone"}));
    EXPECT_TRUE(Load("lone"));
  }
}

TEST_F(BundleCacheTest, ADownloadThatIsCutShortGoesOnAndIsCachedWhole) {
  ASSERT_TRUE(Start());
  server.script.CutShort("lone", 2);
  EXPECT_TRUE(Load("lone"));
  EXPECT_EQ(Gets("lone"), 3);
  EXPECT_EQ(MustRead(CachedFiles("lone").at(0)), BytesOf({"lone"}));
}

TEST_F(BundleCacheTest, WhatCameWithTheProgramIsFetchedOnlyWhereTheServerHasAnother) {
  ApplicationStartedEvent += [] {
    for (const Served& shipped : {Served{"art"}, Served{"lone", {}, "older"}}) {
      Bundles::Instance().Add(std::make_shared<Bundle>(BundleFile::FromBytes(BytesOf(shipped))));
    }
  };
  ASSERT_TRUE(Start());
  EXPECT_EQ(StatusOf("art"), Cached);
  EXPECT_TRUE(Load("a") && Load("lone"));
  EXPECT_EQ(Manager::GetAssetBundleLoadSize("art"), std::ssize(BytesOf({"art"})));
  EXPECT_EQ(Gets("art"), 0);
  EXPECT_EQ(Gets("lone"), 1);
}

TEST_F(BundleCacheTest, WhatANewProgramBringsKeepsWhatNeedsItEvenIfTheServerClearsIt) {
  FillCache();
  Serve({{"art", {}, "new"}, {"reels", {"art"}}, {"a", {"reels"}}});
  ApplicationStartedEvent +=
      [] { Bundles::Instance().Add(std::make_shared<Bundle>(BundleFile::FromBytes(BytesOf({"art", {}, "new"})))); };
  ASSERT_TRUE(Start() && Load("a"));
  EXPECT_THAT(server.received.gets, ElementsAre("manifest"));

  Clear(R"(["art"])");
  ASSERT_TRUE(Start() && Load("a"));
  EXPECT_THAT(server.received.gets, IsEmpty());
}

TEST_F(BundleCacheTest, AHungContentHostFailsTheLoadAndTheRetrySucceeds) {
  ASSERT_TRUE(Start());
  server.script.Hold("art", 5);
  Manager::LoadAssetBundle("a", Note());
  Advance(35);
  EXPECT_THAT(heard, IsEmpty());
  EXPECT_THAT(Hear(), ElementsAre("a failed"));
  EXPECT_TRUE(Load("a"));
}

TEST_F(BundleCacheTest, ACacheFolderThatCannotBeMadeOnlyCostsTheCopies) {
  MustWrite(cache / "ManifestCache", "A file is in the way.");
  MustWrite(cache / "AssetBundleCache", "Here too.");
  EXPECT_TRUE(Start() && Load("a"));
}

TEST_F(BundleCacheTest, ACopyThatWentBadIsFetchedAgainUnnoticed) {
  FillCache();
  resize_file(CachedFiles("lone").at(0), 30);
  ASSERT_TRUE(Start());
  EXPECT_TRUE(Load("lone"));
  EXPECT_EQ(MustRead(CachedFiles("lone").at(0)), BytesOf({"lone"}));
}

TEST_F(BundleCacheTest, AFullDiskOnlyCostsTheCopy) {
  Serve({{"big", {}, std::string(2 << 20, 'x')}});
  ASSERT_TRUE(Start());
  const FullDisk full(1 << 20);
  EXPECT_TRUE(Load("big"));
  EXPECT_THAT(CachedFiles("big"), IsEmpty());
}

}  // namespace
}  // namespace Pelzo
