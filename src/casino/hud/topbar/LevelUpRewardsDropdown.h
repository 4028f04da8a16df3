#pragma once

#include <optional>
#include <string>
#include <vector>

#include "casino/hud/topbar/LevelUpRows.h"
#include "runtime/content/Template.h"
#include "toolkit/panels/SelfClosing.h"

namespace Pelzo::Casino {

/// Opens under the level bar, and tells how far the next level is and what it brings.
class LevelUpRewardsDropdown : public SelfClosingAnimatedComponent, public IDataUpdate {
 public:
  static void Describe(Description<LevelUpRewardsDropdown>& d);

  /// Builds the rows anew from a "nextLevel" record. The heading then stands until it has both its values again.
  void UpdateData(const INetworkData& record) override;
  void SetNextLevel(int level);
  /// From 0 to 1.
  void SetPercentage(float fraction);

  void SetXPKapowBonanza() { SetActive(XPBonanzaToolTip, true); }
  void UnsetXPKapowBonanza() { SetActive(XPBonanzaToolTip, false); }

 private:
  template <class Row>
  Row& AddRow(const Template<Row>& row);
  void AddGameRow(const INetworkData& game);
  void SetPercentToLevel();

  Ref<Object> MenuContainer;
  Template<LevelUpMaxBetIncrease> MaxBetIncreaseTemplate;
  Template<LevelUpNewSlotUnlocked> SlotUnlockedTemplate;
  Template<LevelUpReward> RewardTemplate;
  Ref<ITextSink> PercentToLevelText;
  Ref<Object> XPBonanzaToolTip;
  /// With "{0}" for the percentage and "{1}" for the next level.
  std::string initialPercentToLevel;

  std::optional<int> nextLevel;
  std::optional<float> percentage;
  std::vector<Ref<Object>> rows;
};

}  // namespace Pelzo::Casino
