#include "host/errors/ErrorNotice.h"

#include "tests/support/Messages.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;

class ErrorNoticeTest : public Stage {
 protected:
  INetworkData Notice(std::string text, std::string stack) {
    return Received(Written(ErrorNotice({LogLevel::Error, std::move(text), std::move(stack)}, session, {})));
  }

  static std::vector<std::string> FirstKeys(const INetworkData& object, int count) {
    std::vector<std::string> keys = object.Keys();
    keys.resize(count);
    return keys;
  }

  SessionReport session;
};

TEST_F(ErrorNoticeTest, EachFormOfStackLineBecomesAFrame) {
  const std::pair<const char*, const char*> cases[] = {
      {"Casino.Meter:Show (at src/Meter.cpp:42)", R"({"file":"Casino.Meter","line":42,"function":"Show "})"},
      {"Clock:Format (at src/Clock.cpp:7)", R"({"file":"Clock","line":7,"function":"Format "})"},
      {"  at Casino.Meter.Show (int) [0x1] in <f00>:9",
       R"({"file":"Casino.Meter","line":9,"function":"Show (int) [0x1]"})"},
      {"Meter:Show()", R"j({"file":"Meter","function":"Show()"})j"},
      {"Meter:Show (at nowhere)", R"({"file":"Meter","function":"Show "})"},
      {"Meter:Show (at a:99999999999)", R"({"file":"Meter","function":"Show "})"},
      {"main", R"({"file":"main","function":""})"},
  };
  for (const auto& [line, frame] : cases) {
    const INetworkData backtrace = Notice("Oops", fmt::format("\n{}\n", line))["errors"][0]["backtrace"];
    EXPECT_EQ(backtrace.Size(), 1) << line;
    EXPECT_EQ(Written(backtrace[0]), frame);
  }
}

TEST_F(ErrorNoticeTest, TheContextNamesTheFirstFrameOfTheApplicationsOwnCode) {
  const std::string foreign =
      "ErrorLogger:Log (at src/host/errors/ErrorLogger.cpp:1)\nObject:Copy (at src/runtime/core/Object.cpp:2)\n";
  EXPECT_THAT(Notice("Oops", foreign)["context"].Keys(), ElementsAre("environment", "os", "hostname"));

  const INetworkData notice = Notice("Oops", foreign + "Meter:Show (at src/a.cpp:3)\nLobby:Run (at src/b.cpp:4)");
  EXPECT_EQ(notice.Text("context.component"), "Meter");
  EXPECT_EQ(notice.Text("context.action"), "Show ");
}

TEST_F(ErrorNoticeTest, AFailureThatANetworkClientLoggedBringsItsOwnStack) {
  const INetworkData error =
      Notice("Ex Socket: Read: Reset by peer at Net.Socket.Read () in a.cs:5", "Other:Frame")["errors"][0];
  EXPECT_EQ(Written(error), R"j({"type":"Error","message":"Reset by peer ",)j"
                            R"j("backtrace":[{"file":"Net.Socket","line":5,"function":"Read ()"}]})j");
}

TEST_F(ErrorNoticeTest, ThePlayerLeadsTheSessionAndStoreRecordsAreEchoedWhole) {
  session.contentVersion = "7";
  const INetworkData anonymous = Notice("Oops", "");
  EXPECT_THAT(anonymous.Keys(), ElementsAre("errors", "context", "session"));
  EXPECT_FALSE(anonymous.At("context.version"));
  EXPECT_THAT(FirstKeys(anonymous["session"], 6),
              ElementsAre("version", "currentGameId", "currentScene", "gameBonusResultsQueued", "inventory", "idle"));

  session.player = {.accountId = "A1", .coins = "1,000"};
  session.coinStore = Received(R"({"inventory": [{"coins": 5000000000}]})")["inventory"].ChildData();
  session.periodicBonus.emplace();
  const INetworkData notice = Notice("Oops", "");
  EXPECT_EQ(notice.Text("context.version"), "7");
  EXPECT_THAT(FirstKeys(notice["session"], 4), ElementsAre("accountId", "coins", "facebookConnected", "inventory"));
  EXPECT_EQ(Written(notice.At("session.inventory")),
            R"({"coinStore":{"inventory[0]":{"coins":5000000000}},"periodicBonus":{}})");
}

}  // namespace
}  // namespace Pelzo
