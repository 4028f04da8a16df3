#pragma once

#include <map>

#include "host/network/messages/INetworkData.h"
#include "integration/CabinetTypes.h"
#include "integration/IProgressiveManager.h"
#include "runtime/base/Tracked.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {

struct JackpotLevel;

/// Reads the server's jackpot messages into the daemon, and keeps the meters that follow a bet on the right stop.
class ProgressiveManager : public Tracked,
                           public IProgressiveManager,
                           public Singleton<ProgressiveManager, IProgressiveManager> {
 public:
  /// Holds the meters' clip, atlas and templates.
  static constexpr auto BundleName = "progressives";

  void Init() override;
  void RegisterProgressiveMeter(int identifier, IProgressiveMeter& meter) override;
  void UnregisterProgressiveMeter(int identifier, IProgressiveMeter& meter) override;
  void RegisterProgressiveAvailabilityListener(int identifier, IProgressiveAvailability& listener) override;
  void UnregisterProgressiveAvailabilityListener(int identifier, IProgressiveAvailability& listener) override;
  std::int64_t GetCurrentProgressiveValue(int identifier) override;
  void ProcessResets() override;

 private:
  void ServerMessageEvent(const INetworkData& message);
  void ValuesHandler(const INetworkData& message);
  void HitHandler(const INetworkData& message);
  void WinnerHandler(const INetworkData& message);
  void MachineInfoHandler(const INetworkData& message);
  void MaxBetStopHandler(const INetworkData& message);

  void BetIndexChanged(int betStopIndex);
  void EnablingControl(DashButtonType controlType);
  /// Points the current or the highest bet of every level at a real stop.
  void PointReferences(int movingStop, int betStopIndex) const;

  /// How many stops each level has that was ever received, by its identifier at stop 0.
  std::map<int, int> levels;
  std::optional<int> currentBetStopIndex;
  std::optional<int> maxBetStopIndex;
  bool initialized = false;
};

}  // namespace Pelzo
