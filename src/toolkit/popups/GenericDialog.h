#pragma once

#include <optional>

#include "toolkit/panels/AnimatedComponent.h"
#include "toolkit/popups/DialogType.h"

namespace Pelzo {

/// A modal dialog, which tells whoever made it what it was and how it was closed.
class GenericDialog : public AnimatedComponent {
 public:
  DialogType Type = DialogType::None;
  /// True when it was accepted, false when it was cancelled, and none when it closed in any other way.
  std::optional<bool> CloseMethod;
};

}  // namespace Pelzo
