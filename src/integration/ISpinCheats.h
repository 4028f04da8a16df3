#pragma once

#include <optional>

namespace Pelzo {

/// What a developer wants the next spin to bring. The program for players provides none.
class ISpinCheats {
 public:
  virtual ~ISpinCheats() = default;
  /// The server's code for the outcome, if one was chosen.
  virtual std::optional<int> Take() = 0;
};

}  // namespace Pelzo
