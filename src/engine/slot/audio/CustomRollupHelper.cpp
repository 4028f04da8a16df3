/*
 * Registers a list of roll-up sounds with the cabinet manager and takes the same list back.
 * Performing and Cleanup make one pair; with `addOnEnable`, enabling and disabling make another.
 * The clips of the entries join the held sounds at wake.
 */
#include "engine/slot/audio/CustomRollupHelper.h"

#include "integration/ICabinetManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(CustomRollupHelper);

void CustomRollupHelper::Describe(Description<CustomRollupHelper>& d) {
  d.Field("customRollups", &CustomRollupHelper::customRollups).Field("addOnEnable", &CustomRollupHelper::addOnEnable);
}

void CustomRollupHelper::AddRollupSounds() {
  for (const CustomRollup& rollup : customRollups) Instance<ICabinetManager>().AddCustomRollupSound(rollup);
}

void CustomRollupHelper::RemoveRollupSounds() {
  // A missing cabinet manager is accepted at removal: there is then nothing to take back.
  auto* cabinet = Existing<ICabinetManager>();
  if (!cabinet) return;
  for (const CustomRollup& rollup : customRollups) cabinet->RemoveCustomRollupSound(rollup);
}

void CustomRollupHelper::WakeStep() {
  for (const CustomRollup& rollup : customRollups) {
    for (const auto& sound : rollup.rollupSounds) sounds.Add(sound);
    for (const auto& sound : rollup.terminatorSounds) sounds.Add(sound);
  }
}

void CustomRollupHelper::EnableStep() {
  if (addOnEnable) AddRollupSounds();
}

void CustomRollupHelper::DisableStep() {
  if (addOnEnable) RemoveRollupSounds();
}

}  // namespace Pelzo::Games
