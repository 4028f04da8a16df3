#include "engine/flow/data/GenericDataForwarder.h"
#include "tests/engine/FlowStage.h"
#include "tests/support/FakeServerProxy.h"

namespace Pelzo::Games {
namespace {

/// Notes "Object:node" for each node, and "Object!command" when all is forwarded.
struct ProbeForwarder : Component, IDataForwarder, IAllDataForwardedListener {
  void ForwardData(const INetworkData& node) override {
    if (Owner().Name() == "Broken") throw std::runtime_error("Broken forwarder");
    FlowJournal::Instance().Note(Owner().Name() + ":" + (node ? node.Name() : "none"));
  }
  void AllDataForwarded(const std::string& command) override {
    FlowJournal::Instance().Note(Owner().Name() + "!" + command);
  }
};
PELZO_REGISTER(ProbeForwarder);

class Forwarding : public FlowStage {
 protected:
  void Feed(const std::string& feeder) {
    Build(
        "$n: { repeat: [A, B, Broken], components: [ProbeForwarder] }\n"
        "Off: { active: false, components: [ProbeForwarder] }\nFeeder: { components: [" +
        feeder + "] }");
    Step();
  }
  std::string Deliver(std::string_view command, std::string_view data) {
    server.Deliver(fmt::format(R"({{"command":"{}","data":{}}})", command, data));
    return Journal();
  }

  FakeServerProxy& server = FakeServerProxy::Install();
};

TEST_F(Forwarding, TheManagerHandsOutThePathsOfTheCommandAndThenTellsItsListeners) {
  Feed(R"(DataForwardingManager: { allDataForwardedListeners: [B],
    onMachineInfo: [{ topDataPaths: [data\x, data\gone, data\y\z], dataForwarders: [A, B] }],
    onSpin: [{ topDataPaths: data\x, dataForwarders: [Off] }, { dataForwarders: [Off, A], operateIfInactive: false }],
    forwardersByCommand: [{ validDataCommands: [own], dataForwarderGroups: [{ dataForwarders: [Broken, A] }] }] })");
  const auto data = R"({"x":1,"y":{"z":2}})";
  EXPECT_EQ(Deliver("machine/info", data), "A:x B:x A:z B:z B!machine/info");
  EXPECT_EQ(Deliver("machine/spin/cheat", data), "Off:x A: B!machine/spin/cheat");
  EXPECT_EQ(Deliver("machine/exit", data), "");
  EXPECT_EQ(Deliver("own", data), "A: B!own");
  EXPECT_TRUE(TookError("Broken forwarder"));
}

TEST_F(Forwarding, AConditionJudgesTheVeryMessageThatItGatesHoweverDeepItLies) {
  Feed(R"(DataForwardingManager: { allDataForwardedListeners: [B], onSpin: [{ topDataPaths: data, dataForwarders: [A],
    operatingCondition: { ConditionalGrouping: [
      InvertConditional: { conditionalToInvertComponent: { DataExistsParsingConditional: { dataPaths: [data\no, data\never] } } },
      StringParsingConditional: { dataPaths: [data\first, data\second], comparedStrings: [Wheel, Pick] }] } }] })");
  const std::pair<const char*, bool> cases[] = {{R"({"first":"Pick"})", true},
                                                {R"({"first":"Reels","second":"Pick"})", false},
                                                {R"({"first":3,"second":"Wheel"})", true},
                                                {R"({})", false},
                                                {R"({"first":"Pick","never":0})", false}};
  for (const auto& [data, passes] : cases) {
    EXPECT_EQ(Deliver("machine/spin", data), passes ? "A:data B!machine/spin" : "B!machine/spin") << data;
  }
}

TEST_F(Forwarding, TheBasicUpdaterPassesOnWhatIsPlayedInItsSceneOrLeadsThere) {
  Feed("BasicDataUpdater: { sceneName: Free, machineInfoDataForwarders: [A], spinResultDataForwarders: [B] }");
  EXPECT_EQ(Deliver("machine/info", R"({"machineInfo":{"Free":{}},"lastSpin":{"Location":{"Scene":"Free"}}})"),
            "A:Free B:lastSpin");
  EXPECT_EQ(Deliver("machine/info", "{}"), "A:none");
  EXPECT_EQ(Deliver("machine/spin", R"({"spinResult":{"Location":{"Scene":"Base"}}})"), "");
  EXPECT_EQ(Deliver("machine/spin", R"({"spinResult":{"NextLocation":{"Scene":"Free"}}})"), "B:spinResult");
}

class GenericForwarders : public FlowStage {
 protected:
  void Use(const std::string& pieces, const std::string& fields = "") {
    Build("Data: { components: [GenericDataForwarder: { dataPieces: [" + pieces + "], " + fields + " }] }");
    At<GenericDataForwarder>("Data").onDataReceived += [this] { ++deliveries; };
  }
  const ForwarderData& Forward(std::string_view json) {
    At<GenericDataForwarder>("Data").ForwardData(Received(json));
    return At<GenericDataForwarder>("Data").Data();
  }

  int deliveries = 0;
};

TEST_F(GenericForwarders, APieceTakesOnlyWhatFitsItsType) {
  const std::size_t none = 0;
  const auto as = [](DataValue value) { return value.index(); };
  const struct {
    std::string type, json;
    std::size_t kept;
  } cases[] = {{"Int", "3", as(3)},
               {"Int", "3.5", none},
               {"Int", R"("3")", none},
               {"Int", "5000000000", none},
               {"Int, use64Bit: true", "5000000000", as(std::int64_t())},
               {"Float", "3", as(3.f)},
               {"Float, use64Bit: true", "3.5", as(3.5)},
               {"Bool", "1", none},
               {"String", "null", none},
               {"IntArray", R"([1,"x"])", none},
               {"FloatArray", "[1,2]", as(std::vector<float>())},
               {"ObjectArray", R"(["a"])", as(std::vector<INetworkData>())},
               {"Array", "[[1]]", as(std::vector<INetworkData>())},
               {"Object", "3", as(INetworkData())}};
  for (const auto& [type, json, kept] : cases) {
    Use("{ paths: v, type: " + type + " }");
    EXPECT_EQ(Forward(R"({"v":)" + json + "}")["v"].index(), kept) << type << " from " << json;
  }
}

TEST_F(GenericForwarders, AFetchNeedsTheExactTypeUnderAnyOfTheNames) {
  Use(R"({ name: "One, Two", paths: a\b, type: Float })");
  const ForwarderData& data = Forward(R"({"a":{"b":2.5}})");
  double wide = 7;
  EXPECT_FALSE(data.FetchData("One", wide));
  EXPECT_EQ(wide, 7);
  EXPECT_EQ(data.ValueOr<float>("Two"), 2.5f);
}

TEST_F(GenericForwarders, OfSeveralPathsTheLastBranchThatExistsDecides) {
  Use(R"({ paths: b\other, type: Int }, { name: N, paths: [a\n, b\n, c\n], type: Int })");
  EXPECT_EQ(Forward(R"({"a":{"n":1},"b":{"n":2}})").ValueOr("N", 0), 1);
  EXPECT_EQ(Forward(R"({"a":5,"b":{"n":2}})").ValueOr("N", 0), 2);
  EXPECT_FALSE(Forward(R"({"a":{"n":1},"c":{"n":"x"}})").ContainsData("N"));
}

TEST_F(GenericForwarders, ARequiredPieceHoldsTheDeliveryBackAndOnlyKeptOnesLast) {
  Use("{ paths: kept, type: Int, required: true, maintainOldData: true }, { paths: brief, type: Int }",
      "operateIfInactive: false");
  EXPECT_TRUE(Forward(R"({"brief":1})").ContainsData("brief"));
  EXPECT_EQ(deliveries, 0);
  Forward(R"({"kept":4,"brief":1})");
  EXPECT_FALSE(Forward("{}").ContainsData("brief"));
  EXPECT_EQ(deliveries, 2);
  At("Data").SetActive(false);
  EXPECT_EQ(Forward(R"({"kept":9})").ValueOr("kept", 0), 4);
}

TEST_F(GenericForwarders, InDebugModeTheySayWhereAPathEnded) {
  std::string warnings;
  Subscriptions listening;
  listening.Add(Log::MessageEvent(), [&](const LogMessage& message) { warnings += message.text; });
  for (const std::string mode : {"None", "NullValuesOnly", "AllMissedData"}) {
    Use(R"({ paths: a\b\c, type: Int, maintainOldData: true })", "debugMode: " + mode);
    Forward(R"({"a":{}})");
    EXPECT_EQ(std::exchange(warnings, "").ends_with(R"(a\b\c Could Not Find [b] @ a)"), mode != "None");
    Forward(R"({"a":{"b":{"c":1}}})");
    Forward("{}");
    EXPECT_EQ(std::exchange(warnings, "").ends_with(R"(a\b\c Could Not Find [a])"), mode == "AllMissedData");
  }
}

}  // namespace

}  // namespace Pelzo::Games
