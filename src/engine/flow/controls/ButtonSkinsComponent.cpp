/*
 * Finds a skin's sprites by name and packs them for the cabinet.
 */
#include "engine/flow/controls/ButtonSkinsComponent.h"

namespace Pelzo::Games {

AssetRef<Sprite>& ButtonSkinsComponent::operator[](MediaName mediaName) {
  // The order must match `MediaName`, whose value is the index: `Down` is 2 and picks the third
  // entry.
  return *std::array{&Enabled, &Disabled, &Down, &Over}.at(static_cast<std::size_t>(mediaName));
}

std::optional<std::vector<MediaContainer>> ButtonSkinsComponent::CreateButtonMediaContainers() const {
  if (!*this) return std::nullopt;
  constexpr auto Kind = MediaContainerType::Sprite;
  return std::vector<MediaContainer>{
      {"Disabled", Kind, Disabled}, {"Down", Kind, Down}, {"Enabled", Kind, Enabled}, {"Over", Kind, Over}};
}

}  // namespace Pelzo::Games
