#pragma once

#include <functional>

#include "runtime/content/ContentError.h"

namespace Pelzo {

/// A component whose fields must agree with the tree around it, as a clip's tracks must lead somewhere; or an asset
/// that takes long to prove sound.
class IChecked {
 public:
  /// Takes one mistake: say what was expected, and end with `DidYouMean` where a name is wrong.
  using Report = std::function<void(const std::string& message)>;

  virtual ~IChecked() = default;

  /// The content build calls this, on the finished, dormant tree of every template and scene. The client never does.
  virtual void Check(const Report& report) = 0;
};

}  // namespace Pelzo
