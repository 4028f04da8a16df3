#pragma once

#include "engine/flow/data/IDataForwarder.h"
#include "engine/slot/dash/IBonusParameters.h"

namespace Pelzo::Games {

/// Keeps coins out of the lobby's balance, until a win meter's updater releases them or the game ends.
class CoinWithholder : public Component {
 protected:
  /// In place of any earlier amount. It does nothing with what was won before the game has loaded.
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
