#include "bonuses/picks/cycles/PickListeners.h"
#include "runtime/Runtime.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// Writes an item's value, in plain digits, as soon as it is known. Each item has its own.
class LongPickValueDisplay : public Component, public IPickValueDataListener<std::int64_t> {
 public:
  static void Describe(Description<LongPickValueDisplay>& d) {
    d.Field("pickIndex", &LongPickValueDisplay::pickIndex).Field("textAreas", &LongPickValueDisplay::textAreas);
  }

  void UpdatePickValueData(const PickValues<std::int64_t>& values) override {
    for (const auto& [index, value] : values) {
      if (index != pickIndex) continue;
      for (const auto& area : textAreas) area->SetText(std::to_string(value));
    }
  }

 private:
  int pickIndex = 0;
  std::vector<Ref<ITextSink>> textAreas;
};

PELZO_REGISTER(LongPickValueDisplay);

}  // namespace Pelzo::Games
