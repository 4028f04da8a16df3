#pragma once

#include "integration/ICabinetManager.h"
#include "integration/IProgressiveManager.h"

// This folder holds the places of the lobby, the cabinet and the jackpots. Each stand-in goes when the real one comes.

namespace Pelzo {

/// A cabinet without a dash, which raises nothing by itself.
class StandInCabinet : public ICabinetManager {
 public:
  void Init(UiRect&, UiRect&) override {}
  void SetDashFont(DashTextField, const IMediaContainer&) override {}
  void SetDashJackpotConfigData(const INetworkData&) override {}
  DashConfiguration GetCurrentDashConfiguration() const override { return {}; }
  bool Transitioning() const override { return false; }
  void ShowCabinet() override {}
  void HideCabinet() override {}
};

class StandInProgressives : public IProgressiveManager {
 public:
  void Init() override {}
};

}  // namespace Pelzo
