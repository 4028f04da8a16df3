#include <fmt/ranges.h>

#include "engine/flow/forwarders/BetInfoForwarder.h"
#include "engine/flow/forwarders/BetStopsForwarder.h"
#include "engine/flow/forwarders/PaylinesForwarder.h"
#include "engine/flow/forwarders/PowerhitDataForwarder.h"
#include "engine/flow/forwarders/SymbolWindowForwarder.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeCabinet.h"
#include "tests/support/FakeServerProxy.h"

namespace Pelzo::Games {
namespace {

struct ProbePowerhit : Component, IPowerhitListener {
  void Powerhit(const std::string& feature, const std::optional<IPowerhitData>& data) override {
    FlowJournal::Instance().Note(data ? fmt::format("{} {}/{}", feature, data->State, data->Iterations) : feature);
  }
};
PELZO_REGISTER(ProbePowerhit);

class Forwarders : public FlowStage {
 protected:
  template <class T>
  T& Use(const std::string& component) {
    Build("Listener: { components: [ProbePowerhit] }\nData: { components: [" + component + "] }");
    return At<T>("Data");
  }
  void Forward(std::string_view json) { At<IDataForwarder>("Data").ForwardData(Received(json)); }

  FakeServerProxy& server = FakeServerProxy::Install();
  FakeCabinet& cabinet = FakeCabinet::Install();
};

TEST_F(Forwarders, TheBetIsToldForTheFirstDefaultEverySpinAndEachChangeOnTheDash) {
  std::vector<std::pair<int, std::int64_t>> told;
  auto& forwarder = Use<BetInfoForwarder>("BetInfoForwarder");
  forwarder.ForwardBetInfo += [&](const IBetInfo& bet) { told.emplace_back(bet.CurrentBetStop, bet.TotalWager); };
  Forward(R"({"DefaultBetStop":"4","BetInformation":7})");
  Forward(R"({"DefaultBetStop":4})");
  Forward(R"({"DefaultBetStop":3})");
  Forward(R"({"DefaultBetStop":3,"BetInformation":{"TotalWager":20}})");
  Forward(R"({"BetInformation":{"TotalWager":40}})");
  forwarder.SetEnabled(false);
  Forward(R"({"BetInformation":{"TotalWager":60}})");
  cabinet.BetIndexChangedEvent(2, false);
  EXPECT_EQ(told, (decltype(told){{4, 0}, {3, 20}, {3, 40}, {2, 40}}));
}

/// With the casino's jackpots the last game's bet stays.
TEST_F(Forwarders, TheMachinesDefaultDoesNotHideTheBetOnTheDash) {
  auto& forwarder = Use<BetInfoForwarder>("BetInfoForwarder");
  cabinet.BetIndexChangedEvent(2, false);
  Forward(R"({"DefaultBetStop":0})");
  EXPECT_EQ(forwarder.CurrentBetInfo().CurrentBetStop, 2);
}

TEST_F(Forwarders, BetStopsWithoutAWholeAmountAreSkipped) {
  std::vector<std::int64_t> stops;
  auto& forwarder = Use<BetStopsForwarder>("BetStopsForwarder");
  forwarder.BetStopsReceived += [&](const auto& received) { stops = received; };
  forwarder.ForwardData(Received(R"({"s":[{"perLine":1},{"perLine":"2"},{},{"perLine":5}]})")["s"]);
  Forward("{}");
  EXPECT_THAT(stops, testing::ElementsAre(1, 5));
}

TEST_F(Forwarders, PaylinesAreTakenWholeOrNotAtAll) {
  std::vector<PaylinePatterns> told;
  Use<PaylinesForwarder>("PaylinesForwarder").PaylinesChanged += [&](const auto& lines) { told.push_back(lines); };
  Forward(R"({"Paylines":{"Patterns":{"1":[2,2],"0":[0,1]}}})");
  Forward(R"({"Paylines":{"Patterns":{"0":[1,1],"2":[1,1]}}})");
  Forward("{}");
  EXPECT_EQ(told, std::vector(2, PaylinePatterns{{0, 1}, {2, 2}}));
}

TEST_F(Forwarders, TheWindowWrapsRoundTheStripsOnceStopsAndStripsAgree) {
  Use<SymbolWindowForwarder>("SymbolWindowForwarder: [3, 3, 3]").SymbolWindowChanged +=
      [](const SymbolWindow& window, bool newStrips) {
        std::string text = newStrips ? "strips" : "stops";
        for (const auto& column : window) text += fmt::format("|{}", fmt::join(column, ""));
        FlowJournal::Instance().Note(text);
      };
  Forward(R"({"SpinResult":{"ReelStops":[3,1,0,0]}})");
  Forward(R"({"Reels":{"Strips":{"0":["A","B","C","D"],"1":["E","F","G"],"2":[1],"3":["H"]}}})");
  Forward(R"({"SpinResult":{"ReelStops":[-1,2147483647,0,0]}})");
  Forward(R"({"SpinResult":{"ReelStops":"none"}})");
  Forward(R"({"SpinResult":{},"Reels":{"Strips":{"0":["A"],"1":["A"],"2":["A"],"3":["A"]}}})");
  Forward(R"({"SpinResult":{"ReelStops":[1]}})");
  EXPECT_EQ(Journal(), "strips|DAB|FGE|| stops|DAB|FGE||");
}

TEST_F(Forwarders, WinsKeepTheServersOrderAndFallBackWhereAKeyIsOfAnotherKind) {
  std::vector<WinList> told;
  Use<WinsForwarder>("WinsForwarder: Free").ForwardWins += [&](const WinList& wins) { told.push_back(wins); };
  Forward(R"({"SpinResult":{"Winnings":{"ScatterWins":{"0":{"WinType":1,"Mult":"2","Amount":1.5,"Locations":7}},
    "PaylineWins":{"3":{"WinType":2,"WinName":"A","Amount":6000000000,"BasePay":3,"Mult":2,
                        "ProgressiveLevelName":"Grand","Locations":[[0,1],[5],[1,2,9]]},
                   "total":{},"4x":{},"":{},"1":5,"0":{}}}}})");
  Forward(R"({"Location":{"Scene":"Base"},"SpinResult":{}})");
  Forward(R"({"Location":{"Scene":"Free"}})");
  Forward(R"({"Location":{"Scene":"Free"},"SpinResult":{}})");
  const WinList expected{
      {WinType::LineWin, "A", 3, 6'000'000'000, 3, 2, {{0, 1}, {1, 2}}, "Grand"}, {}, {.WinType = WinType::ScatterWin}};
  EXPECT_EQ(told, (std::vector{expected, WinList()}));
}

TEST_F(Forwarders, IncludedWinsComeFromTheStateThatASpinCarries) {
  Use<IncludedWinsFowarder>("IncludedWinsFowarder").ForwardIncludedWins +=
      [](auto& state, const WinList& wins) { FlowJournal::Instance().Note(state + ":" + wins.at(0).WinName); };
  Forward(R"({"SpinResult":{},"NextLocation":{"IncludeMachineState":"Base"}})");
  Forward(R"({"NextLocation":{"IncludeMachineState":"Base",
              "MachineState":{"SpinResult":{"Winnings":{"ScatterWins":{"0":{"WinName":"SC"}}}}}}})");
  EXPECT_EQ(Journal(), "Base:SC");
}

TEST_F(Forwarders, APowerHitBelongsToWhereTheLastSpinWasPlayedAndWaitsForTheGame) {
  const struct {
    std::string scene, machineInfo, told;
  } cases[] = {{"Wheel", R"("PowerHitData":{"State":2})", "Spinner 2/0"},
               {"''", R"("PowerHitData":{})", "Spinner 0/0"},
               {"Base", R"("PowerHitData":{"State":2})", ""},
               {"Base", "", "Reels"},
               {"Wheel", "", ""}};
  for (const auto& [scene, machineInfo, told] : cases) {
    gameLayer.Unload();
    auto& forwarder = Use<PowerhitDataForwarder>(
        "PowerhitDataForwarder: { powerhitListeners: [Listener], sceneName: " + scene + " }");
    Forward(R"({"lastSpin":{"Location":{"Scene":"Wheel","Game":"Spinner"},
                "NextLocation":{"Scene":"Base","Game":"Reels"}},"machineInfo":{)" +
            machineInfo + "}}");
    forwarder.AllDataForwarded("machine/info");
    EXPECT_EQ(Journal(), "");
    gameLayer.Load("Game");
    forwarder.AllDataForwarded("machine/spin");
    EXPECT_EQ(Journal(), told) << scene << " " << machineInfo;
  }
}

TEST_F(Forwarders, ThePowerHitStepSendsWhatItsTypeSaysWithoutWaiting) {
  const std::pair<std::string, std::string> cases[] = {{"Clear", "{}"},
                                                       {"State", R"({"state":2})"},
                                                       {"Iterations", R"({"iterations":5})"},
                                                       {"StateAndIterations", R"({"state":2,"iterations":5})"}};
  for (const auto& [type, data] : cases) {
    Use<IDelayElement>("DelayedPowerhitRequest: { state: 2, iterations: 5, requestType: " + type + " }");
    Perform("Data");
    EXPECT_THAT(Written(server.sent.back()), testing::HasSubstr(R"("machineId":"Game","powerHitData":)" + data));
  }
  EXPECT_EQ(finished, 4);
}

}  // namespace

}  // namespace Pelzo::Games
