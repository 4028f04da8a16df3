/*
 * Gives CheckTitleNames three small bundles of YAML and reads the mistakes it gathers: a misspelt
 * name is answered with the nearest real one, a bundle that a title lacks is named, and a correct
 * name is not mentioned.
 */
#include "tools/content/TitleNames.h"

#include <gmock/gmock.h>

namespace Pelzo {
namespace {

using testing::HasSubstr;

TEST(TitleNames, AMisspeltOneIsToldWithTheOneThatWasMeant) {
  Sources sources;
  const auto add = [&](const std::string& bundle, const char* yaml) {
    sources.AddText(bundle, yaml, bundle + ".yaml");
  };
  // Gems is the only title, so "Gmes" and "Gem" below are the slips.
  add("application_appsettings", "AvailableGames: !AvailableGames { games: [{ workingName: Gems }] }");
  add("cabinet_content", "Frame: { components: [CabinetFrame: { colors: [{ GameId: Gmes }, { GameId: Gems }] }] }");
  add("casino_games_lobby_gems", "{ ToastItem_Game_Gems: , LevelUpItem_GameBadge_Gem: }");
  CheckTitleNames(sources);
  EXPECT_THAT(sources.mistakes.Text(),
              AllOf(Not(HasSubstr("ToastItem")), HasSubstr(R"(Did you mean "LevelUpItem_GameBadge_Gem"?)"),
                    HasSubstr(R"(There is no bundle "casino_games_unlockpopup_gems".)"),
                    HasSubstr(R"(cabinet_content.yaml:1: GameId: There is no title "Gmes". Did you mean "Gems"?)")));
}

}  // namespace
}  // namespace Pelzo
