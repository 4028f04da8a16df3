#include "host/settings/AppSettings.h"
#include "model/utils/CasinoUtils.h"
#include "model/utils/FacebookUtils.h"
#include "runtime/device/LinkOpener.h"
#include "tests/support/Stage.h"

namespace Pelzo::Casino {
namespace {

using testing::ElementsAre;

TEST(CasinoUtils, WritesRanksMultipliersAndPercentages) {
  for (const char* rank : {"1st", "2nd", "4th", "11th", "13th", "20th", "22nd", "103rd", "112th", "-1th"}) {
    EXPECT_EQ(CasinoUtils::ConvertNumberToRankString(std::stoi(rank)), rank);
  }
  for (const auto& [percent, text] : {std::pair(0, "1x"), {25, "1.3x"}, {50, "1.5x"}, {99, "2.0x"}, {100, "2x"}}) {
    EXPECT_EQ(CasinoUtils::ConvertToMultiplier(percent), text);
  }
  EXPECT_EQ(CasinoUtils::ConvertToPercentage(25), "+25%");
}

TEST(CasinoUtils, ShortensANameToWholeLetters) {
  const std::string latin(24, 'a'), chinese = fmt::format("{:王>24}", "");
  for (const std::string& name : {std::string(), std::string("Ann Lee"), latin, chinese}) {
    EXPECT_EQ(CasinoUtils::ShortenName(name), name);
  }
  EXPECT_EQ(CasinoUtils::ShortenName(latin + "b"), latin);
  EXPECT_EQ(CasinoUtils::ShortenName(chinese + "芳"), chinese);
}

class FanPageTest : public Stage {
 public:
  FanPageTest() {
    LinkOpener::Instance().OpenedEvent += {this, [this](const std::string& link) { opened.push_back(link); }};
  }
  void Click() { button.Run(FacebookUtils::Instance().OpenFanPage()); }

  const std::string app = AppSettings::Instance().AppFanPageUrl();
  const std::string web = AppSettings::Instance().FanPageUrl;
  Component& button = Spawn<Component>();
  std::vector<std::string> opened;
};

TEST_F(FanPageTest, FallsBackToTheWebAfterASecondAndThenWorksAgain) {
  Click();
  Advance(0.9);
  Click();
  EXPECT_THAT(opened, ElementsAre(app));

  Advance(0.2);
  Click();
  EXPECT_THAT(opened, ElementsAre(app, web, app));
}

TEST_F(FanPageTest, APauseMeansThatTheAppOpened) {
  Click();
  FacebookUtils::Instance().OpenedInApp();
  Advance(2);

  EXPECT_THAT(opened, ElementsAre(app));
}

TEST_F(FanPageTest, AStoppedRoutineFreesTheButton) {
  Click();
  button.StopRoutines();
  Click();

  EXPECT_THAT(opened, ElementsAre(app, app));
}

}  // namespace
}  // namespace Pelzo::Casino
