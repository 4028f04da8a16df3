#include "host/network/messages/NetworkData.h"

#include <gmock/gmock.h>

#include "tests/support/Messages.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

INetworkData Value(std::string_view json) { return Received(fmt::format(R"({{"value":{}}})", json))["value"]; }

/// Checks that the safe reader and the strict getter agree with a table of JSON values.
template <class T>
void ExpectConversions(T (INetworkData::*getter)() const,
                       std::initializer_list<std::pair<const char*, std::optional<T>>> cases) {
  for (const auto& [json, expected] : cases) {
    SCOPED_TRACE(json);
    const INetworkData value = Value(json);
    EXPECT_EQ(value.Try<T>(), expected);
    if (expected) {
      EXPECT_EQ((value.*getter)(), *expected);
    } else {
      EXPECT_THROW((value.*getter)(), NetworkDataError);
    }
  }
}

TEST(NetworkData, ConvertsToBooleans) {
  ExpectConversions(&INetworkData::GetBoolData, {{"1", true},
                                                 {"0.0", false},
                                                 {R"(" TRUE ")", true},
                                                 {R"("False")", false},
                                                 {R"("1")", {}},
                                                 {"null", {}},
                                                 {"[]", {}}});
}

TEST(NetworkData, ConvertsToIntegers) {
  ExpectConversions(&INetworkData::GetIntData, {{"2.5", 2},
                                                {"3.5", 4},
                                                {"-2.5", -2},
                                                {"true", 1},
                                                {R"(" +12 ")", 12},
                                                {R"("-7")", -7},
                                                {"2147483648", {}},
                                                {"3e9", {}},
                                                {R"("1.0")", {}},
                                                {R"("1,000")", {}},
                                                {R"("+-1")", {}},
                                                {R"("")", {}},
                                                {"null", {}},
                                                {"{}", {}}});
  ExpectConversions(
      &INetworkData::GetLongData,
      {{"2147483648", 2147483648}, {"9007199254740993", 9007199254740993}, {"9223372036854775808", {}}, {"1e19", {}}});
}

TEST(NetworkData, ConvertsToFloats) {
  ExpectConversions(
      &INetworkData::GetDoubleData,
      {{"3", 3}, {"false", 0}, {R"("-1,234.5e1")", -12345}, {R"("nan")", {}}, {R"("1.5x")", {}}, {"null", {}}});
  ExpectConversions(&INetworkData::GetFloatData, {{"0.1", 0.1f}, {"1e300", INFINITY}});
}

TEST(NetworkData, ConvertsToText) {
  ExpectConversions(&INetworkData::GetStringData, {{"-12", "-12"},
                                                   {"true", "True"},
                                                   {"2.50", "2.5"},
                                                   {"2.0", "2"},
                                                   {"0.30000000000000004", "0.3"},
                                                   {"1e14", "100000000000000"},
                                                   {"1e15", "1E+15"},
                                                   {"0.000015", "0.000015"},
                                                   {"0.0000015", "1.5E-06"},
                                                   {"[1]", {}}});
  EXPECT_EQ(Value("null").GetStringData(), "");
  EXPECT_EQ(Value("null").Text("", "fallback"), "fallback");
}

TEST(NetworkData, AnArrayHasTheKindOfItsFirstElement) {
  using enum DataType;
  const std::pair<const char*, DataType> cases[] = {{"[]", Array},
                                                    {"[null,1]", Array},
                                                    {"[[1]]", Array},
                                                    {"[1,2.5]", IntArray},
                                                    {"[2.5,1]", FloatArray},
                                                    {"[true]", BoolArray},
                                                    {R"(["a"])", StringArray},
                                                    {"[{}]", ObjectArray},
                                                    {"null", Undefined},
                                                    {"1", Int},
                                                    {"1e0", Float}};
  for (const auto& [json, kind] : cases) EXPECT_EQ(Value(json).GetDataType(), kind) << json;
}

TEST(NetworkData, ListsConvertEveryChildOrFail) {
  EXPECT_THAT(Value(R"([1.5,2.5,"3"])").GetIntArrayData(), ElementsAre(2, 2, 3));
  EXPECT_THAT(Value(R"({"b":1,"a":2})").List<std::string>(), ElementsAre("1", "2"));
  EXPECT_THAT(Value("7").GetIntArrayData(), IsEmpty());
  EXPECT_THROW(Value("7").ChildData(), NetworkDataError);
  EXPECT_THROW(Value(R"([1,"x"])").GetIntArrayData(), NetworkDataError);
  EXPECT_THAT(Value(R"([1,"x"])").List<int>(), IsEmpty());
}

TEST(NetworkData, LookUpsThatLeadNowhereGiveAnAbsentNode) {
  const INetworkData message = Received(R"({"data":{"items":[10],"n":1,"nothing":null}})");
  const INetworkData data = message["data"];

  EXPECT_EQ(message.At("data.items")[0].Int(), 10);
  EXPECT_TRUE(data["nothing"]);
  for (const INetworkData& absent : {message["Data"], message["a"]["b"][3], data["items"][1], data["items"][-1],
                                     data["items"]["x"], data["n"]["x"], data[0]}) {
    EXPECT_FALSE(absent);
    EXPECT_EQ(absent.Size(), 0);
    EXPECT_THROW(absent.GetStringData(), NetworkDataError);
  }
}

TEST(NetworkData, ReadLeavesTheFieldUnlessThereIsAValueForIt) {
  const INetworkData data = Received(R"({"player":{"level":"8","coins":null,"name":{}},"assetId":"a/b/c"})");
  int level = 1, coins = 5;
  std::optional<std::string> name;
  AssetId asset;

  EXPECT_TRUE(data.Read("player.level", level));
  EXPECT_FALSE(data.Read("player.coins", coins) || data.Read("player.xp", coins) || data.Read("player.name", name));
  EXPECT_TRUE(data.Read("assetId", asset));

  EXPECT_EQ(std::tuple(level, coins, name), std::tuple(8, 5, std::nullopt));
  EXPECT_EQ(std::tuple(asset.Text, asset.BundleId, asset.TemplateId), std::tuple("a/b/c", "a", "b"));
}

TEST(NetworkData, NamesAreExactKeysAndOutliveTheMessage) {
  const INetworkData data = Received(R"({"data":{"z":0,"Mega v1.5":1,"items":[0,1,[{"id":2}]]}})")["data"];

  EXPECT_THAT(data.Keys(), ElementsAre("z", "Mega v1.5", "items"));
  EXPECT_EQ(data["Mega v1.5"].Name(), "Mega v1.5");
  EXPECT_EQ(data["items"][2][0].Name(), "items[2][0]");
  EXPECT_EQ(data["items"][2][0]["id"].Name(), "id");
}

TEST(NetworkData, ABuiltNodeAnswersOnlyItsOwnGetterButEverySafeReader) {
  const INetworkData tree = ObjectData("", {IntData("n", 1), nullptr, LongData("n", 2), RawData("raw", 1.5f),
                                            ObjectArrayData("list", {ObjectData(), ObjectData()})});

  EXPECT_EQ(tree["n"].GetIntData(), 1);
  EXPECT_THROW(tree["n"].GetLongData(), NetworkDataError);
  EXPECT_THROW(tree[1].GetIntData(), NetworkDataError);
  EXPECT_EQ(tree[1].Int(), 2);
  EXPECT_EQ(tree["list"].ChildCount(), 0);
  EXPECT_EQ(tree["list"].GetObjectArrayData().size(), 2u);
  EXPECT_EQ(*tree["raw"].GetRawData<float>(), 1.5f);
  EXPECT_EQ(tree["n"].GetRawData<float>(), nullptr);
}

TEST(NetworkData, PrintsATreeForDiagnostics) {
  EXPECT_EQ(ObjectData("o", {BoolData("b", true), StringArrayData("s", {"x", "y"})}).ToString(),
            "\"o\": {\n\"b\": True\n,\n\"s\": [\n\"x\",\n\"y\"\n]\n\n}\n");
}

}  // namespace
}  // namespace Pelzo
