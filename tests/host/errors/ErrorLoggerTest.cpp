#include "host/errors/ErrorLogger.h"

#include "host/settings/AppSettings.h"
#include "tests/support/Messages.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

class ErrorLoggerTest : public SandboxStage, public ISessionReporter {
 protected:
  ErrorLoggerTest() {
    AppSettings::Instance().AirbrakeId = "42";
    AppSettings::Instance().AirbrakeKey = "hushhush";
    ErrorLogger::Instance().CasinoModel = this;
    Log::MessageEvent() +=
        {this, [](const LogMessage& message) { EXPECT_THAT(message.text, Not(HasSubstr("hushhush"))); }};
  }

  SessionReport ReportSession() const override {
    if (modelIsBroken) throw std::runtime_error("The model is broken.");
    return {.currentScene = "Lobby"};
  }

  /// The type and message of every notice posted so far.
  std::vector<std::string> Posted() const {
    std::vector<std::string> posted;
    for (const auto& notice : server.received.notices) {
      const INetworkData error = Received(notice.body)["errors"][0];
      posted.push_back(error.Text("type") + " " + error.Text("message"));
    }
    return posted;
  }

  INetworkData LastNotice() const { return Received(server.received.notices.back().body); }

  bool modelIsBroken = false;
};

TEST_F(ErrorLoggerTest, PostsErrorsAndExplicitReportsOneAtATime) {
  server.script.Hold("notices");
  Log::Warning("ignored");
  Log::Error("first");
  ErrorLogger::Log("second", LogLevel::Warning);
  ErrorLogger::Log("third");
  Advance(2);
  EXPECT_THAT(Posted(), ElementsAre("Error first"));

  server.ReleaseHeldFiles();
  Advance(2);
  ASSERT_THAT(Posted(), ElementsAre("Error first", "Warning second", "Error third"));
  EXPECT_EQ(server.received.notices[0].target, "/api/v3/projects/42/notices?key=hushhush");
  EXPECT_EQ(server.received.notices[0].contentType, "application/x-www-form-urlencoded");
  EXPECT_EQ(LastNotice().Text("session.currentScene"), "Lobby");
  EXPECT_EQ(LastNotice().Int("session.previousAirbrakesCount"), 2);
  EXPECT_EQ(LastNotice().At("session.previousAirbrakes")[1].Text(), server.HttpUrl() + "/notices");
  EXPECT_THAT(LastNotice()["errors"][0]["backtrace"][0].Text("file"), HasSubstr("ErrorLogger"));
  EXPECT_TRUE(TookError("first") && TookError("third"));
}

TEST_F(ErrorLoggerTest, ANoticeThatFailsInAnyWayIsLostAloneAndUnreported) {
  modelIsBroken = true;
  ErrorLogger::Log("unbuilt", LogLevel::Info);
  modelIsBroken = false;
  server.script.Miss("notices");
  server.script.CutShort("notices");
  server.script.Hold("notices");
  for (const char* text : {"refused", "cut", "hung", "fine"}) ErrorLogger::Log(text, LogLevel::Info);
  Advance(60);

  ASSERT_THAT(Posted(), ElementsAre("Log refused", "Log cut", "Log hung", "Log fine"));
  EXPECT_EQ(LastNotice().Int("session.previousAirbrakesCount", -1), 0);
}

TEST_F(ErrorLoggerTest, AFloodAndTheHistoryAreBounded) {
  for (int i = 0; i < 150; ++i) {
    ErrorLogger::Instance().AddPreloadedAssets({std::to_string(i)});
    ErrorLogger::Log(std::to_string(i), LogLevel::Info);
  }
  Advance(30);

  ASSERT_EQ(Posted().size(), ErrorLogger::HistoryLength);
  EXPECT_EQ(Posted().back(), "Log 99");
  const auto assets = LastNotice().List<std::string>("session.preloadedAssets");
  ASSERT_EQ(assets.size(), ErrorLogger::HistoryLength);
  EXPECT_EQ(assets.back(), "149");
}

TEST_F(ErrorLoggerTest, ReportingAsTheApplicationEndsDoesNoHarm) {
  struct Complainer : Component {
    void DestroyStep() override { ErrorLogger::Log("last words"); }
  };
  Spawn<Complainer>();
  Restart();
  EXPECT_TRUE(TookError("last words"));
}

}  // namespace
}  // namespace Pelzo
