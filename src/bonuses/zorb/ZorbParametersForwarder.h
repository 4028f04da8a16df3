#pragma once

#include "bonuses/shared/BonusCoinWithholderBase.h"
#include "bonuses/shared/ParametersForwarder.h"
#include "bonuses/zorb/ZorbParameters.h"

namespace Pelzo::Games {

/// Takes the "data" of a message. It keeps the rings' values from the machine's info, and adds those of the chosen
/// type to each spin's parameters.
class ZorbParametersForwarder : public ParametersForwarder<IZorbParameters> {
 public:
  /// The key of the values in the machine's info. The scene's controller sets it.
  std::string SceneName;

 protected:
  std::optional<IZorbParameters> ExtractData(const INetworkData& data) override;

 private:
  void ReadWheelType(const std::string& name, IZorbParameters& parameters) const;

  INetworkData segmentValues;
};

class ZorbCoinWithholder : public BonusCoinWithholderBase<IZorbParameters> {};

}  // namespace Pelzo::Games
