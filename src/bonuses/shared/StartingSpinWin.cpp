#include "engine/flow/data/GenericDataForwarder.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Games {

/// Tells beside a bonus's sum what the spin that started it has won, as the sums that follow include that. It shows
/// nothing if that was nothing. Only content names it.
class StartingSpinWin : public Component {
 public:
  static void Describe(Description<StartingSpinWin>& d) {
    d.Field("text", &StartingSpinWin::text, Required)
        .Field("dataForwarder", &StartingSpinWin::dataForwarder, Required)
        .Field("winName", &StartingSpinWin::winName);
  }

 private:
  void EnableStep() override {
    const std::int64_t win = dataForwarder->Data().Coins(winName).value_or(0);
    if (win > 0) return text.SetCoins(win);
    text.Clear();
  }

  PatternText text;
  Ref<GenericDataForwarderBase> dataForwarder;
  std::string winName = "TotalBaseGameWin";
};

PELZO_REGISTER(StartingSpinWin);

}  // namespace Pelzo::Games
