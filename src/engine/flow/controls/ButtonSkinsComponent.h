#pragma once

#include <optional>

#include "integration/MediaContainer.h"
#include "toolkit/buttons/SkinnableButton.h"

namespace Pelzo::Games {

/// The look that a game gives a button of the dash, or none. As a field it is written like any skin:
/// `{ Enabled: Skip, Down: Skip_Down, Disabled: Skip_Disabled }`.
struct ButtonSkinsComponent : ButtonSkin {
  enum class MediaName { Enabled, Disabled, Down, Over };

  explicit operator bool() const { return Enabled || Disabled || Down || Over; }
  AssetRef<Sprite>& operator[](MediaName mediaName);

  /// The form in which it crosses to the cabinet.
  std::optional<std::vector<MediaContainer>> CreateButtonMediaContainers() const;
};

}  // namespace Pelzo::Games
