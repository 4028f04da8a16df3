#include "runtime/base/Text.h"
#include "tests/host/content/DeliveryStage.h"
#include "tests/support/Messages.h"

namespace Pelzo {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

class ContentNoticesTest : public DeliveryStage {
 protected:
  /// What was reported since the last start.
  std::vector<std::string> Notices() {
    Advance(1);
    std::vector<std::string> messages;
    for (const auto& notice : server.received.notices) {
      messages.push_back(Received(notice.body)["errors"][0].Text("message"));
    }
    return messages;
  }

  void AmendMap(const std::string& entry) {
    server.script.Amend("application/assetMap", R"({"data":{"map":[)" + entry + "]}}");
  }
};

TEST_F(ContentNoticesTest, AnOperatorIsToldWhatIsWrongAndWhere) {
  const std::string whole = BytesOf({"lone"});
  const std::string unnamedHost = "https://0.0.0.0:" + Split(server.GameAddress(), ':').at(1) + "/";
  const std::tuple<std::function<void()>, std::string, std::string> mistakes[] = {
      {[&] { AmendMap("{}"); }, "asset map", R"("location")"},
      {[&] { server.script.Miss("manifest"); }, "/content/manifest", "status 404"},
      {[&] { AmendMap(R"({"location":")" + unnamedHost + R"(","fileName":"manifest"})"); }, unnamedHost, "certificate"},
      {[&] { MustWrite(served / "lone", whole.substr(0, whole.size() / 2)); }, "/content/lone", "cut short"},
      {[&] { MustWrite(served / "lone", BytesOf({"lone", {}, "other"})); }, "/content/lone", "not the expected one"},
  };
  for (const auto& [make, place, cause] : mistakes) {
    remove_all(cache);
    make();
    EXPECT_FALSE(Start() && Load("lone"));
    EXPECT_THAT(Notices(), ElementsAre(AllOf(HasSubstr(place), HasSubstr(cause))));
  }
}

TEST_F(ContentNoticesTest, OnlyTheFirstOfManyAlikeIsReported) {
  ASSERT_TRUE(Start());
  for (const char* name : {"art", "reels", "lone"}) server.script.Miss(name, 2);
  EXPECT_FALSE(Load("a") || Load("lone") || Load("lone"));
  EXPECT_THAT(Notices(), ElementsAre(HasSubstr("status 404")));
}

TEST_F(ContentNoticesTest, NeitherATunnelNorADamagedCopyIsReported) {
  ASSERT_TRUE(Start() && Load("lone"));
  resize_file(CachedFiles("lone").at(0), 30);
  ASSERT_TRUE(Start() && Load("lone"));
  server.script.Hold("art", 4);
  Manager::LoadAssetBundle("art", Note());
  ASSERT_TRUE(AdvanceUntil([&] { return !heard.empty(); }, 60));
  EXPECT_THAT(Notices(), ElementsAre());
}

}  // namespace
}  // namespace Pelzo
