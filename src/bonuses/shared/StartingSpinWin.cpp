#include "engine/flow/data/GenericDataForwarder.h"
#include "model/ClampedSum.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Games {

/// Tells beside a bonus's sum what the spins before it have won, as the sums that follow include that. It is hidden if
/// that was nothing. Only content names it.
class StartingSpinWin : public Component {
 public:
  static void Describe(Description<StartingSpinWin>& d) {
    d.Field("plate", &StartingSpinWin::plate, Required)
        .Field("text", &StartingSpinWin::text, Required)
        .Field("dataForwarder", &StartingSpinWin::dataForwarder, Required)
        .Field("winNames", &StartingSpinWin::winNames);
  }

 private:
  void EnableStep() override {
    std::int64_t win = 0;
    for (const std::string& name : winNames) {
      win = Casino::ClampedSum(win, dataForwarder->Data().Coins(name).value_or(0));
    }
    plate->SetActive(win > 0);
    text.SetCoins(win);
  }

  Ref<Object> plate;
  PatternText text;
  Ref<GenericDataForwarderBase> dataForwarder;
  std::vector<std::string> winNames{"TotalBaseGameWin"};
};

PELZO_REGISTER(StartingSpinWin);

}  // namespace Pelzo::Games
