#include "host/content/CasinoAssetBundleManager.h"
#include "tests/host/content/DeliveryStage.h"
#include "tests/support/CannedHttpServer.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class BundleLoading : public DeliveryStage {
 protected:
  void Unload(const std::string& path) {
    Manager::UnloadAssetBundle(path, [this](const std::string& name) { heard.push_back(name + " released"); });
  }

  static std::set<std::string> InMemory() {
    std::set<std::string> names;
    for (const auto& bundle : Bundles::Instance().All()) names.insert(bundle->Name());
    return names;
  }
};

TEST_F(BundleLoading, EarlyRequestsWaitAndRunInOrder) {
  Manager::LoadAssetBundle("unlisted", Note());
  Manager::LoadAssetBundleGroup("strangers", {"unlisted"}, Note());
  Manager::CrossLoadAssetBundleGroup("game", {"a", "unlisted"}, {"b"}, Note());
  Step(5);
  EXPECT_THAT(heard, IsEmpty());
  NetworkManager::Instance().Init();
  EXPECT_THAT(Hear(3), ElementsAre("unlisted failed", "strangers ok", "game ok"));

  Manager::LoadAssetBundleGroup("again", {"a", "reels"}, Note());
  EXPECT_THAT(heard, ElementsAre("again ok"));
}

TEST_F(BundleLoading, ABundleStaysUntilEveryLoadIsUndone) {
  ASSERT_TRUE(Start());
  server.script.Hold("art");
  for (const char* path : {"a", "a", "b"}) Manager::LoadAssetBundle(path, Note());
  Step(30);
  EXPECT_EQ(StatusOf("a"), Loading);
  EXPECT_FALSE(Manager::FetchAssetBundle("a"));
  server.ReleaseHeldFiles();
  EXPECT_THAT(Hear(3), testing::UnorderedElementsAre("a ok", "a ok", "b ok"));
  EXPECT_EQ(Gets("a") + Gets("reels"), 2);

  Unload("reels");
  Unload("a");
  EXPECT_THAT(InMemory(), ElementsAre("a", "art", "b", "reels"));
  Unload("a");
  EXPECT_THAT(InMemory(), ElementsAre("art", "b", "reels"));
  Unload("b");
  Unload("unlisted");
  EXPECT_THAT(InMemory(), IsEmpty());
  EXPECT_THAT(heard, ElementsAre("reels released", "a released", "a released", "b released", "unlisted released"));
}

TEST_F(BundleLoading, AnUnloadWaitsForTheLoad) {
  ASSERT_TRUE(Start());
  Manager::LoadAssetBundle("a", Note());
  Unload("a");
  EXPECT_THAT(heard, IsEmpty());
  EXPECT_THAT(Hear(2), ElementsAre("a ok", "a released"));
  EXPECT_THAT(InMemory(), IsEmpty());
}

TEST_F(BundleLoading, ACrossLoadKeepsWhatBothGamesNeed) {
  ASSERT_TRUE(Start() && Load("a") && Load("lone"));
  const auto reels = Manager::FetchAssetBundle("reels"), lone = Manager::FetchAssetBundle("lone");
  Manager::CrossLoadAssetBundleGroup("B", {"lone", "b"}, {"a", "lone"}, Note());
  EXPECT_THAT(Hear(), ElementsAre("B ok"));
  EXPECT_EQ(Manager::FetchAssetBundle("reels"), reels);
  EXPECT_EQ(Manager::FetchAssetBundle("lone"), lone);
  EXPECT_THAT(InMemory(), ElementsAre("art", "b", "lone", "reels"));

  Manager::CrossLoadAssetBundleGroup("none", {}, {"lone", "b"});
  EXPECT_THAT(InMemory(), IsEmpty());
}

TEST_F(BundleLoading, AFailedDependencyFailsAllAboveIt) {
  ASSERT_TRUE(Start());
  server.script.Miss("art");
  server.script.Hold("lone");
  Manager::LoadAssetBundle("a", Note());
  Manager::LoadAssetBundleGroup("group", {"a", "lone"}, Note());
  EXPECT_THAT(Hear(), ElementsAre("a failed"));
  server.ReleaseHeldFiles();
  EXPECT_THAT(Hear(), ElementsAre("group failed"));
  EXPECT_EQ(StatusOf("art"), RequiresDownload);
  EXPECT_EQ(StatusOf("a"), RequiresDependencyDownloads);
  EXPECT_EQ(Manager::GetAssetBundleGroupLoadProgress("group"), -1);
  EXPECT_THAT(InMemory(), ElementsAre("lone"));
}

TEST_F(BundleLoading, ARetryInsideTheFailureDownloadsAgainThoughAnotherLoadHoldsWhatFailed) {
  ASSERT_TRUE(Start());
  server.script.Miss("art");
  server.script.Hold("b");
  Manager::LoadAssetBundle("b", Note());
  const BundleLoadedCallback retry = [this] { Manager::LoadAssetBundleGroup("group", {"a"}, Note()); };
  Manager::LoadAssetBundleGroup("group", {"a"}, Note() + retry);
  EXPECT_THAT(Hear(2), ElementsAre("group failed", "group ok"));
  server.ReleaseHeldFiles();
  EXPECT_THAT(Hear(), ElementsAre("b ok"));

  Unload("a");
  Unload("b");
  EXPECT_THAT(InMemory(), IsEmpty());
}

TEST_F(BundleLoading, ProgressWeighsBySizeAndACachedCopyCountsAsUnknown) {
  Served half{"half", {}, std::string(9'000, 'x')};
  half.filling.resize(9'000 + 10'000 - BytesOf(half).size(), 'x');
  Serve({half, {"lone"}});
  ASSERT_TRUE(Start() && Load("lone"));

  Restart();
  CannedHttpServer host;
  const std::string response = CannedHttpServer::Response(BytesOf(half));
  const std::string url = host.ServeAndLinger("/half", response.substr(0, response.size() - 5'000));
  server.script.Amend("application/assetMap",
                      fmt::format(R"({{"data":{{"map":[{{"location":"{}","fileName":"manifest","hash":"{}"}}]}}}})",
                                  url.substr(0, url.rfind('/') + 1), Digest::Of(MustRead(served / "manifest")).Text()));
  NetworkManager::Instance().Init();
  Manager::LoadAssetBundleGroup("group", {"half", "lone"});
  ASSERT_TRUE(AdvanceUntil([] { return Manager::GetAssetBundleLoadProgress("half") == 0.5f; }));
  EXPECT_FLOAT_EQ(Manager::GetAssetBundleGroupLoadProgress("group"), 5'000.f / (10'000 + 10'485'760));
  EXPECT_EQ(Manager::GetAssetBundleGroupLoadSize("group"), 10'000 + 10'485'760);
  EXPECT_EQ(Manager::GetAssetBundleLoadSize("half"), 10'000);
  EXPECT_EQ(Manager::GetAssetBundleGroupLoadProgress("never"), -1);
  EXPECT_EQ(Manager::GetAssetBundleGroupLoadSize("never"), -1);
}

TEST_F(BundleLoading, TheRetryingLoaderTriesFiveTimesASecondApartWhileItIsActive) {
  ASSERT_TRUE(Start());
  server.script.Miss("lone", 6);
  auto& loader = Spawn<CasinoAssetBundleManager>();
  loader.LoadAssetBundleGroup("group", {"lone"}, Note());
  loader.LoadAssetBundleGroup("group", {"lone"}, Note());
  Advance(4);
  EXPECT_THAT(heard, IsEmpty());
  EXPECT_THAT(Hear(), ElementsAre("group failed", "group failed"));
  EXPECT_EQ(Gets("lone"), 5);

  loader.LoadAssetBundleGroup("group", {"lone"}, Note());
  Advance(0.5);
  loader.Owner().SetActive(false);
  EXPECT_THAT(heard, ElementsAre("group failed"));
}

}  // namespace
}  // namespace Pelzo
