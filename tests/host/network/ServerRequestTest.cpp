#include "host/network/messages/ServerRequest.h"

#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "tests/support/Messages.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using ServerRequestTest = Stage;

TEST_F(ServerRequestTest, WrapsTheCommandInAnEnvelopeWithAFreshId) {
  const ServerRequest ping(ServerCommands::Ping);

  EXPECT_EQ(Written(ping),
            R"({"type":"REQUEST","command":"application/ping","requestId":")" + ping.RequestId() + "\"}");
  EXPECT_THAT(ping.RequestId(), testing::MatchesRegex("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}"));
  EXPECT_NE(ping.RequestId(), ServerRequest(ServerCommands::Ping).RequestId());
  EXPECT_TRUE(ServerRequest("with/params", {})["params"]);
}

TEST_F(ServerRequestTest, TheTokenLeadsTheParametersUnlessTheyBringTheirOwn) {
  const ServerRequest before("c", {IntData("n", 1)});
  ServerRequest::SetAppToken("T");

  EXPECT_EQ(Written(before["params"]), R"({"n":1})");
  EXPECT_EQ(Written(ServerRequest("c")["params"]), R"({"appToken":"T"})");
  EXPECT_EQ(Written(ServerRequest("c", {IntData("n", 1)})["params"]), R"({"appToken":"T","n":1})");
  EXPECT_EQ(Written(ServerRequest("c", {IntData("n", 1), StringData("appToken", "own")})["params"]),
            R"({"n":1,"appToken":"own"})");

  ServerRequest::SetAppToken("");
  EXPECT_FALSE(ServerRequest("c")["params"]);
}

struct Receiver {
  void Note(const INetworkData& message) { heard += message.Text("data"); }
  void Clear() { heard.clear(); }
  std::string heard;
};

TEST(CommandTable, RunsTheRowThatListsTheCommand) {
  const CommandTable<Receiver> commands{
      {ServerCommands::Logins, &Receiver::Note},
      {{"a", "b"}, [](Receiver& receiver) { receiver.heard += '!'; }},
      {ServerCommands::ReturnToLobby, &Receiver::Clear},
  };
  Receiver receiver{"old"};

  EXPECT_TRUE(commands.Dispatch(receiver, Received(R"({"command":"machine/exit"})")));
  EXPECT_TRUE(commands.Dispatch(receiver, Received(R"({"command":"account/login/guest","data":"in"})")));
  EXPECT_TRUE(commands.Dispatch(receiver, Received(R"({"command":"b"})")));
  EXPECT_FALSE(commands.Dispatch(receiver, Received(R"({"command":"B"})")));
  EXPECT_FALSE(commands.Dispatch(receiver, Received("{}")));
  EXPECT_EQ(receiver.heard, "in!");
}

}  // namespace
}  // namespace Pelzo
