#pragma once

#include "engine/flow/data/GenericDataForwarder.h"
#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

/// An amount that some pieces of a forwarder tell.
struct GenericDataOrganizer {
  static void Describe(Description<GenericDataOrganizer>& d);

  /// Their sum. A piece without a number adds nothing.
  std::int64_t GetTotal() const;
  /// For pieces that tell the same amount, or 0.
  std::int64_t GetGreatest() const;

  Ref<GenericDataForwarderBase> customData;
  std::vector<std::string> itemValueNames;
};

/// Reads each spin's win for the dash's meter. Its subclasses differ in when they hand it over, and in when they tell
/// the cabinet that a press of Spin may now slam.
///
///     customDataList: { CurrentWinMeterValue: { customData: Bonus, itemValueNames: [TotalBonusWin] } }
class DashDataUpdaterBase : public Component, public IDataForwarder {
 public:
  // Two custom amounts have a meaning of their own. Any other is a bonus's total, and bears the name of the win that
  // starts it. The one without a name is for all other bonuses, and for a player who came back in the middle of one, as
  // the game has not seen how that began.

  /// The total of the round so far.
  static constexpr auto CURRENT_WIN_METER_VALUE = "CurrentWinMeterValue";
  /// The win of the spin that started the bonus. Without it, that win is lost to a player who comes back in a bonus.
  /// Each bonus of a round may tell it, so its pieces are not added up.
  static constexpr auto BASE_GAME_WIN = "BaseGameWin";

  static void Describe(Description<DashDataUpdaterBase>& d);

  /// With a spin. A key that it lacks leaves the last value.
  void ForwardData(const INetworkData& spin) override;

 protected:
  static ICabinetManager& Cabinet() { return Instance<ICabinetManager>(); }
  /// It acts only while it is enabled in a game that has loaded.
  bool IsLive() const;
  /// Hands the cabinet this scene's settings, and unless `freePlayOnly` the spin's result.
  virtual void SetInstanceValues(bool freePlayOnly);

  /// Null when there is none of that name.
  const GenericDataOrganizer* CustomData(std::string_view name) const;
  /// 0 when there is none of that name.
  std::int64_t CustomTotal(std::string_view name) const;
  /// Of the bonus that this win has started. None if no custom amount tells it.
  std::optional<std::int64_t> BonusTotal(std::string_view bonusWinName) const;

  std::int64_t BaseGameWin() const;
  /// Hands the cabinet the win of a whole round, and its tier, to be counted from 0.
  void SetRoundWin(std::int64_t baseGameWin, std::int64_t bonusWin);
  /// Lets the lobby's balance show what a bonus has held back.
  static void ReleaseWithheldCoins();

  bool fadeOutWinOnNewSpin = false;
  bool incrementWinMeter = false;
  bool freePlay = false;
  SpinResult currentSpin;

 private:
  Named<GenericDataOrganizer> customDataList;
};

}  // namespace Pelzo::Games
