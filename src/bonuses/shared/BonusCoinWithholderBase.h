#pragma once

#include "engine/flow/data/IDataForwarder.h"
#include "engine/slot/dash/IBonusParameters.h"

namespace Pelzo::Games {

/// Keeps coins out of the lobby's balance, until a win meter's updater releases them or the game ends. It belongs among
/// the objects that its scene hides: that is how it tells a game that starts in the bonus from one that has it behind.
class CoinWithholder : public Component {
 protected:
  /// In place of any earlier amount.
  void Withhold(std::int64_t coins);

  void DestroyStep() override;

 private:
  bool hasWithheld = false;
};

/// Withholds the win of the spin that started a bonus, whenever the bonus's parameters arrive.
template <std::derived_from<IBonusParameters> Parameters>
class BonusCoinWithholderBase : public CoinWithholder {
 public:
  static void Describe(Description<BonusCoinWithholderBase>& d) {
    d.Field("dataReceived", &BonusCoinWithholderBase::dataReceived);
  }

 protected:
  void WakeStep() override {
    if (!dataReceived) return;
    dataReceived->DataReceived += {this, &BonusCoinWithholderBase::BonusParametersReceived_DataReceived};
  }

  virtual void BonusParametersReceived_DataReceived(const Parameters& newData) { Withhold(newData.TotalBaseGameWin); }

 private:
  Ref<IDataReceived<Parameters>> dataReceived;
};

}  // namespace Pelzo::Games
