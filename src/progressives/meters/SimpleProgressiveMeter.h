#pragma once

#include "progressives/meters/ProgressiveMeterBase.h"

namespace Pelzo {

/// Writes the value into the label or glyph field on its own object.
class SimpleProgressiveMeter : public ProgressiveMeterBase {
 public:
  static void Describe(Description<SimpleProgressiveMeter>& d);

  void SetMeter(std::int64_t resetAmount) override;
  void ChangeMeter(std::int64_t currentAmount, float, std::int64_t) override { SetMeter(currentAmount); }

 private:
  /// A form of `FormatNumber`.
  std::string formatString = "N0";
};

class GameSimpleProgressiveMeter : public InGameMeter<SimpleProgressiveMeter> {};

}  // namespace Pelzo
