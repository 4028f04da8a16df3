#include "host/network/messages/GameRequests.h"
#include "host/network/messages/LobbyRequests.h"
#include "host/settings/AppSettings.h"
#include "tests/support/Messages.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using RequestsTest = Stage;

void ExpectOnTheWire(std::initializer_list<std::pair<ServerRequest, std::string>> cases) {
  for (const auto& [request, expected] : cases) {
    EXPECT_EQ(request.Command() + (request["params"] ? ' ' + Written(request["params"]) : ""), expected);
  }
}

TEST_F(RequestsTest, TheLobbysRequests) {
  ExpectOnTheWire({
      {AddEmailRequest("e", "p"), R"(account/add/email {"email":"e","password":"p"})"},
      {CheckEmailRequest("e"), R"(account/check/email {"email":"e"})"},
      {ForgotPasswordRequest("e"), R"(account/reset/password {"email":"e"})"},
      {ResendVerificationEmailRequest("e"), R"(account/verify/email {"email":"e"})"},
      {UpdateEmailRequest("e", "p", "n"), R"(account/change/email {"email":"e","password":"p","newEmail":"n"})"},
      {UpdatePasswordRequest("e", "p", "n"),
       R"(account/change/password {"email":"e","password":"p","newPassword":"n"})"},
      {PrivacyTermsAcceptedRequest("7"), R"(account/accept/gdrp {"id":"7"})"},
      {UpdateSettingsRequest(true), R"(account/settings/update {"shareFlag":true})"},
      {CollectGiftRequest({}), R"(gift/collect {"ids":[]})"},
      {SendHelpRequest({"a", "b"}, true), R"(gift/response {"ids":["a","b"],"declined":true})"},
      {DailyBonusCollectRequest(false), R"(minigame/play/DailyBonusMinigame {"facebookConnected":false})"},
      {HourlyBonusCollectRequest(), R"(minigame/play/HourlyBonusMinigame {"gameId":"HourlyBonusMinigame"})"},
      {PromoGoodieBagCollectRequest(), "account/goodie/reward"},
      {AcknowledgeEventRequest(Received(R"({"at":1798281600000,"none":null,"list":[]})")),
       R"(event/acknowledge {"passThrough":{"at":1798281600000,"none":null,"list":[]}})"},
      {LogErrorRequest("m", "s"), R"(application/log/error {"message":"m","stacktrace":"s"})"},
      {ReturnToLobby(), "machine/exit"},
  });
}

TEST_F(RequestsTest, TheGamesRequests) {
  const BetInformation bet{.creditsPerLine = 50, .lines = 20, .isMaxBet = true, .betStopIndex = 3};
  const std::string betText =
      R"("BetInformation":{"CreditsPerLine":50,"LinesPlayed":20,"Denomination":1,"MaxBet":true,"BetStopIndex":3})";
  const INetworkData powerHit = PowerHitServerRequestData::PowerHitStateData(2);

  ExpectOnTheWire({
      {SpinRequest("G", bet, false), R"(machine/spin {"machineId":"G","autoSpin":false,)" + betText + "}"},
      {CheatSpinRequest("G", bet, 9, {IntData("z", 1), IntData("a", 2)}),
       R"(machine/spin/cheat {"machineId":"G","cheatCode":9,)" + betText + R"(,"z":1,"a":2})"},
      {GameInfoRequest("G"), R"(machine/info {"machineId":"G"})"},
      {GameSpinRequest("G"), R"(machine/spin {"machineId":"G"})"},
      {GameSpinRequest("G", powerHit), R"(machine/spin {"machineId":"G","powerHitData":{"state":2}})"},
      {GamePickRequest("G", "4", powerHit),
       R"(machine/spin {"machineId":"G","ClientResponse":{"pick":"4"},"powerHitData":{"state":2}})"},
      {GamePickRequest("G", std::nullopt, powerHit), R"(machine/spin {"machineId":"G","powerHitData":{"state":2}})"},
      {SetPowerHitData("G", 1, 5),
       R"(machine/powerHitData/set {"machineId":"G","powerHitData":{"state":1,"iterations":5}})"},
      {SetPowerhitState("G", 1), R"(machine/powerHitData/set {"machineId":"G","powerHitData":{"state":1}})"},
      {SetPowerhitIterations("G", 5), R"(machine/powerHitData/set {"machineId":"G","powerHitData":{"iterations":5}})"},
      {ClearPowerhitData("G"), R"(machine/powerHitData/set {"machineId":"G","powerHitData":{}})"},
  });
}

TEST_F(RequestsTest, AnEmailLoginTellsOfTheBuildAndTheDevice) {
  AppSettings::Instance().ClientBuildNumber = "412";

  const INetworkData params = EmailLoginRequest("e", "p")["params"];

  EXPECT_THAT(params.Keys(), testing::ElementsAre("email", "password", "clientPlatform", "clientBuildVersion",
                                                  "clientBuildNumber", "clientTimeOffset", "deviceModel", "osVersion"));
  EXPECT_EQ(params.Text("clientBuildNumber"), "412");
  EXPECT_EQ(params["clientTimeOffset"].GetDataType(), DataType::Int);
}

}  // namespace
}  // namespace Pelzo
