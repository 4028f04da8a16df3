#include "host/settings/AppSettings.h"

#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using AppSettingsTest = Stage;

TEST_F(AppSettingsTest, AddressesAreAssembledFromTheSettings) {
  AppSettings& settings = AppSettings::Instance();
  settings.ServerHost = "game.test:8443";
  settings.ClientBuildVersion = "2.0.1";
  settings.ClientBuildNumber = "77";
  settings.FanPageUrl = "https://social.test/page/";

  EXPECT_EQ(settings.ServerUrl(), "wss://game.test:8443/2.0.1/application/connect");
  EXPECT_EQ(settings.AssetMapId(), "2.0.1.77");
  EXPECT_EQ(settings.AppFanPageUrl(), "fb://facewebmodal/f?href=https://social.test/page/");
}

TEST_F(AppSettingsTest, ATestReachesNoServerThatItHasNotNamed) {
  EXPECT_EQ(AppSettings::Instance().ServerHost, "");
  EXPECT_EQ(AppSettings::Instance().ErrorServiceUrl, "");
}

}  // namespace
}  // namespace Pelzo
