#include "host/network/messages/NetworkUtils.h"

#include <gmock/gmock.h>

#include "host/network/messages/NetworkData.h"
#include "tests/support/Messages.h"

namespace Pelzo {
namespace {

TEST(NetworkUtils, WritesBuiltNodesCompactlyAndInOrder) {
  const INetworkData tree =
      ObjectData("ignored", {FloatData("f", 2), FloatArrayData("fs", {0.1f, 1e20f}), IntData("i", 2),
                             StringData("none", {}), StringData("a\"b", "x\\\n\xff"), RawData("raw", 1),
                             ObjectData("o"), BoolArrayData("bs", {true, false}),
                             ObjectArrayData("os", {ObjectData("", {StringArrayData("s", {})})})});

  EXPECT_EQ(Written(tree), R"({"f":2.0,"fs":[0.1,1.0e+20],"i":2,"none":null,"a\"b":"x\\\n�","o":{},)"
                           R"("bs":[true,false],"os":[{"s":[]}]})");
}

TEST(NetworkUtils, RefusesWhatTheServerCannotTake) {
  for (const INetworkData& node : {LongData("n", 1), DoubleData("n", 1), LongArrayData("n", {1}), FloatData("n", NAN),
                                   ObjectData("o", {IntData("twice", 1), IntData("twice", 2)})}) {
    EXPECT_THROW(Written(ObjectData("", {node})), NetworkDataError) << node.ToString();
  }
}

TEST(NetworkUtils, EchoesReceivedNodesUnchanged) {
  const std::string value = R"({"time":1798281600000,"id":18446744073709551615,"share":0.1234567890123,"whole":3.0,)"
                            R"("none":null,"empty":[],"mixed":[1,2.5,[null]],"a.b c":{}})";

  EXPECT_EQ(Written(ObjectData("", {Renamed("echo", Received(value))})), R"({"echo":)" + value + "}");
}

TEST(NetworkUtils, ReceivedElementsInAnObjectAreWrittenUnderTheirNames) {
  const auto elements = Received(R"({"inventory":[{"id":1},null]})").List<INetworkData>("inventory");

  EXPECT_EQ(Written(ObjectData("", elements)), R"({"inventory[0]":{"id":1},"inventory[1]":null})");
}

TEST(NetworkUtils, TheLaterOfTwoEqualKeysCounts) {
  EXPECT_EQ(Written(Received(R"({"a":1,"b":2,"a":3})")), R"({"a":3,"b":2})");
}

TEST(NetworkUtils, RefusesAnythingButOneObjectOfSaneSize) {
  std::string manyValues = R"({"a":[0)";
  for (std::size_t i = 0; i < NetworkUtils::MaxValues; ++i) manyValues += ",0";
  const std::string texts[] = {"",
                               "secret",
                               "[]",
                               "1",
                               "{} x",
                               std::string("{}\0x", 4),
                               R"({"a":"secret)",
                               R"({"a":)" + std::string(100'000, '[') + std::string(100'000, ']') + "}",
                               R"({"a":")" + std::string(50 << 20, 'x') + R"("})",
                               manyValues + "]}"};

  for (const std::string& text : texts) {
    EXPECT_THAT([&] { Received(text); }, testing::ThrowsMessage<NetworkDataError>(Not(testing::HasSubstr("secret"))))
        << text.substr(0, 20);
  }
}

// Work or memory that grew with the square of either size would run into the test's time limit.
TEST(NetworkUtils, ReadsAVeryWideObjectAndALongArrayUnderALongKey) {
  const std::string longKey(1 << 20, 'k');
  std::string members, elements;
  for (int i = 0; i < 120'000; ++i) members += fmt::format(R"("key{0}":{0},)", i), elements += "0,";

  const INetworkData message = Received("{" + members + '"' + longKey + "\":[" + elements + "7]}");

  EXPECT_EQ(message.Int("key119999"), 119'999);
  EXPECT_EQ(message[longKey][120'000].Int(), 7);
}

}  // namespace
}  // namespace Pelzo
