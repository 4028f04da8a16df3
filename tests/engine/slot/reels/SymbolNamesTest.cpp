#include "runtime/content/ContentError.h"
#include "tests/support/Stage.h"

namespace Pelzo::Games {
namespace {

TEST_F(Stage, AMisspeltSymbolIsRefusedWhereverAScenesContentNamesIt) {
  for (const std::string user : {"SymbolAnimationController: { symbolAnimationEntries: [{ symbolName: $ }] }",
                                 "ReelStopSmartAnimation: { smartAnimations: [{ ApplicableSymbols: [$] }] }",
                                 "AnticipationSmartAnimation: { smartAnimations: [{ symbolName: $ }] }"}) {
    const auto author = [&](std::string symbol) {
      Author("Scene: { children: { WD: { components: [Symbol] }, User: { components: [" +
             std::string(user).replace(user.find('$'), 1, symbol) + "] } } }");
    };
    EXPECT_NO_THROW(author("WD"));
    EXPECT_THAT([&] { author("WX"); },
                testing::ThrowsMessage<ContentError>(testing::HasSubstr("\"WX\". Did you mean \"WD\"?")));
  }
}

}  // namespace
}  // namespace Pelzo::Games
