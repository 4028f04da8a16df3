#pragma once

#include "runtime/base/Callback.h"

namespace Pelzo {

class IMediaContainer;
class INetworkData;
class UiRect;

enum class GameWindowSize { FullScreen, Windowed };

/// The texts of the dash whose fonts the host sets.
enum class DashTextField {
  BetMeter,
  MaxBetTooltipCoinAmount,
  MaxBetTooltipDescription,
  NextBetStopTooltipCoinAmount,
  NextBetStopTooltipDescription,
  ProgressiveQualiyToastCoinAmount,
  ProgressiveQualiyToastDescription,
  WinMeter,
  WinMeterSubMesh,
};

/// The bet as the dash shows it.
struct DashConfiguration {
  bool AutoPlayEnabled = false;
  int BetIndex = 0;
  bool FreePlay = false;
  bool IsMaxBet = false;
  int PaylineCount = 0;
  int TotalWager = 0;
  int WagerPerLine = 0;
};

/// The frame around a game, with its dash, as the host sees it: `Instance<ICabinetManager>()`.
class ICabinetManager {
 public:
  virtual ~ICabinetManager() = default;

  /// With the bet's index and whether it is the highest.
  Event<int, bool> BetIndexChangedEvent;
  Event<bool> GameControlledAutoPlayEvent;
  Event<GameWindowSize> GameWindowSizeChangedEvent;
  Event<> StartSpinEvent;
  /// With the roll-up's duration.
  Event<float> WinRollupStartedEvent;
  /// With whether it was stopped early.
  Event<bool> WinRollupCompleteEvent;

  virtual void Init(UiRect& dashContainer, UiRect& gameWindowContainer) = 0;
  virtual void SetDashFont(DashTextField field, const IMediaContainer& media) = 0;
  /// For the "data" of a "MaxBetStopUpdate" that came before the cabinet listened to the link.
  virtual void SetDashJackpotConfigData(const INetworkData& data) = 0;

  virtual DashConfiguration GetCurrentDashConfiguration() const = 0;
  virtual bool Transitioning() const = 0;
  virtual void ShowCabinet() = 0;
  virtual void HideCabinet() = 0;
};

}  // namespace Pelzo
