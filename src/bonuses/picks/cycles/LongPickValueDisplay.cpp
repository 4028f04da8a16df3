#include "bonuses/picks/cycles/PickListeners.h"
#include "bonuses/shared/Labels.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

/// Writes an item's value, as soon as it is known. Each item has its own.
class LongPickValueDisplay : public Component, public IPickValueDataListener<std::int64_t> {
 public:
  static void Describe(Description<LongPickValueDisplay>& d) {
    d.Field("pickIndex", &LongPickValueDisplay::pickIndex).Field("textAreas", &LongPickValueDisplay::textAreas);
  }

  void UpdatePickValueData(const PickValues<std::int64_t>& values) override {
    for (const auto& [index, value] : values) {
      if (index == pickIndex) Write(textAreas, std::to_string(value));
    }
  }

 private:
  int pickIndex = 0;
  Labels textAreas;
};

PELZO_REGISTER(LongPickValueDisplay);

}  // namespace Pelzo::Games
