#include "casino/hud/topbar/LevelUpRewardsDropdown.h"

#include <fmt/format.h>

#include <cmath>
#include <utility>

#include "runtime/text/TextPattern.h"

namespace Pelzo::Casino {

PELZO_REGISTER(LevelUpRewardsDropdown);

void LevelUpRewardsDropdown::Describe(Description<LevelUpRewardsDropdown>& d) {
  using Self = LevelUpRewardsDropdown;
  d.Base<AnimatedComponent>()
      .Field("MenuContainer", &Self::MenuContainer, Required)
      .Field("MaxBetIncreaseTemplate", &Self::MaxBetIncreaseTemplate, Required)
      .Field("SlotUnlockedTemplate", &Self::SlotUnlockedTemplate, Required)
      .Field("RewardTemplate", &Self::RewardTemplate, Required)
      .Field("PercentToLevelText", &Self::PercentToLevelText, Required)
      .Field("XPBonanzaToolTip", &Self::XPBonanzaToolTip)
      .Field("initialPercentToLevel", &Self::initialPercentToLevel);
}

void LevelUpRewardsDropdown::UpdateData(const INetworkData& record) {
  nextLevel.reset();
  percentage.reset();
  for (const Ref<Object>& row : std::exchange(rows, {})) {
    if (row) row->Destroy();
  }

  if (LevelUpReward::IsToldBy(record)) AddRow(RewardTemplate).UpdateData(record);
  if (LevelUpMaxBetIncrease::IsToldBy(record)) AddRow(MaxBetIncreaseTemplate).UpdateData(record);
  for (const INetworkData& game : record["completionMachineUnlocked"]) AddGameRow(game);
}

void LevelUpRewardsDropdown::SetNextLevel(int level) {
  nextLevel = level;
  SetPercentToLevel();
}

void LevelUpRewardsDropdown::SetPercentage(float fraction) {
  percentage = fraction;
  SetPercentToLevel();
}

template <class Row>
Row& LevelUpRewardsDropdown::AddRow(const Template<Row>& row) {
  Row& added = row.Instantiate(MenuContainer.Get());
  rows.emplace_back(added.Owner());
  return added;
}

void LevelUpRewardsDropdown::AddGameRow(const INetworkData& game) {
  constexpr auto ComingSoon = LevelUpNewSlotUnlocked::ComingSoon;
  const std::string id = game.Text("type") == ComingSoon ? ComingSoon : game.Text("machineId");
  if (!id.empty()) AddRow(SlotUnlockedTemplate).SetId(id);
}

void LevelUpRewardsDropdown::SetPercentToLevel() {
  if (!nextLevel || !percentage) return;
  const std::string percent = fmt::format("{:.0f}%", std::floor(*percentage * 100));
  PercentToLevelText->SetText(
      FillPattern(initialPercentToLevel, {{"{0}", percent}, {"{1}", std::to_string(*nextLevel)}}));
}

}  // namespace Pelzo::Casino
