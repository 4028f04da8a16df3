#include "progressives/control/ProgressiveDaemon.h"

#include "runtime/core/Clock.h"

namespace Pelzo {

void ProgressiveDaemon::UpdateProgressiveReference(int identifier, int referenceIdentifier) {
  if (ProgressiveDataBase* value = ValueOf(referenceIdentifier)) Entry(identifier).PointAt(*value);
}

void ProgressiveDaemon::UpdateProgressive(const JackpotLevel& level, int betStop, std::int64_t value,
                                          std::int64_t growthPerHour) {
  const int identifier = level.IdentifierAt(betStop);
  const ProgressiveAmount amount{std::max<std::int64_t>(value, 0), static_cast<float>(growthPerHour) / 3600};
  if (const auto queued = progressiveAwaitingReset.find(identifier); queued != progressiveAwaitingReset.end()) {
    queued->second = {amount, Time().Real()};
    return;
  }
  if (!ValueOf(identifier)) {
    if (level.rollup == ProgressiveRollupType::Unknown) return;
    allProgressives[identifier] = level.rollup == ProgressiveRollupType::Linked
                                      ? MakeValue<LinkedProgressiveData>(level, betStop)
                                      : MakeValue<PersonalProgressiveData>(level, betStop);
  }
  ValueOf(identifier)->UpdateRecieved(amount);
  UpdateProgressiveReference(identifier, identifier);
}

void ProgressiveDaemon::ResetProgressive(int identifier, std::int64_t value) {
  ProgressiveDataBase* pool = ValueOf(identifier);
  if (pool && value >= 1) pool->ResetRecieved({value, pool->UpdateGrowthPerSecond()}, Time().Real());
}

void ProgressiveDaemon::ResetProgressive(int identifier, std::int64_t valueBeforeReset, std::int64_t valueAfterReset) {
  ProgressiveDataBase* pool = ValueOf(identifier);
  if (!pool || valueAfterReset < 1) return;
  // A pool that is held already has no growth of its own: that is kept with its reset.
  const auto [queued, isFirst] = progressiveAwaitingReset.try_emplace(identifier);
  const float growth = isFirst ? pool->UpdateGrowthPerSecond() : queued->second.amount.growthPerSecond;
  queued->second = {{valueAfterReset, growth}, Time().Real()};
  pool->UpdateRecieved({std::max<std::int64_t>(valueBeforeReset, 0)});
}

void ProgressiveDaemon::ProcessResets() {
  for (const auto& [identifier, reset] : std::exchange(progressiveAwaitingReset, {})) {
    ValueOf(identifier)->ResetRecieved(reset.amount, reset.since);
  }
}

void ProgressiveDaemon::FrameStep() {
  const bool signal = std::exchange(betChanged, false);
  for (const auto& [identifier, value] : allProgressives) {
    if (signal) value->SignalBetChanged();
    value->UpdateMeters();
  }
}

ProgressiveDataBase* ProgressiveDaemon::ValueOf(int identifier) const {
  const auto found = allProgressives.find(identifier);
  return found == allProgressives.end() ? nullptr : found->second.get();
}

template <class Model>
std::unique_ptr<ProgressiveDataBase> ProgressiveDaemon::MakeValue(const JackpotLevel& level, int betStop) const {
  if (level.overlay) return std::make_unique<OverlayProgressiveData<Model>>(minBetIndices, level.game, betStop);
  return std::make_unique<Model>();
}

}  // namespace Pelzo
