#include "engine/flow/data/GenericDataForwarder.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Games {

/// Tells beside a bonus's sum what the spin that started it has won, as the sums that follow include that. It is
/// hidden if that was nothing. Only content names it.
class StartingSpinWin : public Component {
 public:
  static void Describe(Description<StartingSpinWin>& d) {
    d.Field("plate", &StartingSpinWin::plate, Required)
        .Field("text", &StartingSpinWin::text, Required)
        .Field("dataForwarder", &StartingSpinWin::dataForwarder, Required)
        .Field("winName", &StartingSpinWin::winName);
  }

 private:
  void EnableStep() override {
    const std::int64_t win = dataForwarder->Data().Coins(winName).value_or(0);
    plate->SetActive(win > 0);
    text.SetCoins(win);
  }

  Ref<Object> plate;
  PatternText text;
  Ref<GenericDataForwarderBase> dataForwarder;
  std::string winName = "TotalBaseGameWin";
};

PELZO_REGISTER(StartingSpinWin);

}  // namespace Pelzo::Games
