#pragma once

#include <nlohmann/json.hpp>

#include "casino/lobby/carousel/Carousel.h"
#include "casino/lobby/carousel/CarouselController.h"
#include "tests/casino/LobbyStage.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Casino {

/// The lobby with its real skin and the shared tiles. The server's clock starts at `Start`.
class CarouselStage : public LobbyStage {
 protected:
  using Json = nlohmann::json;
  static constexpr std::int64_t Start = 1'000'000;
  /// Where the first tile stands at the strip's left end, and how far the next is.
  static constexpr float FirstX = -450;
  static constexpr float Pitch = 340;

  CarouselStage() {
    LoadBundle("casino_carousel");
    controller.CarouselItemSelectEvent += {this, [this](const BaseItemModel& item) { selected.push_back(item.Id); }};
  }

  static Json Entry(std::string id, std::string type, std::string asset, Json data = Json::object()) {
    return {{"id", id}, {"type", type}, {"assetId", asset}, {"data", data}};
  }
  static Json Game(std::string id, Json data = {{"state", "Playable"}}, std::string tile = "Carousel_Game") {
    return Entry(id, "Slot", "casino_shared_carousel_1/" + tile, data);
  }
  /// So many tiles, named "0", "1", …, that launch nothing.
  static std::vector<Json> Teasers(int count) {
    std::vector<Json> slots;
    for (int i = 0; i < count; ++i) {
      slots.push_back(Entry(std::to_string(i), "ComingSoon", "casino_shared_carousel_1/Carousel_ComingSoon"));
    }
    return slots;
  }

  /// A login with this carousel, and a second for it to settle.
  void Open(const std::vector<Json>& slots, std::string skin = "casino_carousel/Carousel") {
    LogIn(Json{{"serverTime", Start}, {"carouselData", {{"assetId", skin}, {"slots", slots}}}}.dump());
  }

  ItemsPanel& Row() const { return Ref(controller.Owner().FindInChildren<Carousel>())->Strip(); }
  Object& Tile(std::string_view path) const { return *Ref(Row().Owner().FindChild(path)); }
  float XOf(std::string_view path) const { return Tile(path).GetTransform().WorldPosition().x; }
  static Texts NamesBelow(const Object& parent, bool activeOnly = false) {
    Texts names;
    for (const Object* child : parent.Children()) {
      if (!activeOnly || child->IsActiveInHierarchy()) names.push_back(child->Name());
    }
    return names;
  }
  Texts TakeSelected() { return std::exchange(selected, {}); }

  CarouselController& controller = *Part("Carousel").Find<CarouselController>();

 private:
  Texts selected;
};

}  // namespace Pelzo::Casino
