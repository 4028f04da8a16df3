#include "sandbox/carousel/Carousel.h"

#include "tests/sandbox/SandboxGame.h"

namespace Pelzo::Sandbox {
namespace {

struct ServedCarousel : SandboxGame {
  /// The entries after the panel, each as "id type state level".
  static std::vector<std::string> Tiles(const Json& carousel) {
    std::vector<std::string> tiles;
    for (const Json& slot : carousel.at("slots")) {
      if (slot["type"] == "PromoPanel") continue;
      tiles.push_back(fmt::format("{} {} {} {}", TextAt(slot, "id"), TextAt(slot, "type"), TextAt(slot, "data.state"),
                                  At(slot, "data.unlockLevel").dump()));
    }
    return tiles;
  }
};

TEST_F(ServedCarousel, HasTheBuiltTitlesInOrderAndLocksThemByLevel) {
  House house(scratch / "own.db", [this] { return now; }, Scenario("quiet"));
  Json rules = house.rules;
  rules["unlockLevels"] = {{"Halvard", 2}, {"Velmora", 3}};
  Catalogue catalogue(rules);
  std::erase_if(catalogue, [](const auto& title) { return title.first != "Halvard" && title.first != "Velmora"; });
  Carousel feature(house, catalogue);
  const auto served = [&, player = house.players.Create({{"level", 2}})] {
    Call call{.player = player};
    house.Authenticated(call);
    return call.data.at("carouselData");
  };

  EXPECT_THAT(Tiles(served()), testing::ElementsAre("Halvard ProgressiveSlot Playable 2", "Velmora Slot Locked 3"));
  house.isOpenToAll = [](PlayerId, const std::string& id) { return id == "Velmora"; };
  const Json open = served()["slots"].back();
  EXPECT_EQ(open["assetId"], "casino_games_lobby_velmora/Carousel_Game_Velmora");
  EXPECT_EQ(open["data"], Json::parse(R"({"state": "Playable", "unlockLevel": 3, "isOpen": true})"));
}

TEST_F(ServedCarousel, OfAScenarioCountsItsExpiriesFromTheLogin) {
  Reopen("every-tile");
  const Json promos = At(ReplyIn(LogIn()), "data.carouselData.slots").at(0)["data"]["promos"];
  EXPECT_EQ(At(promos.at(2), "data.expiryTime"), now + 600'000);
}

}  // namespace
}  // namespace Pelzo::Sandbox
