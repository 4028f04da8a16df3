#include "progressives/control/ProgressiveManager.h"

#include "host/content/AssetBundleManager.h"
#include "host/network/link/NetworkManager.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "host/network/messages/ServerUpdates.h"
#include "integration/ICabinetManager.h"
#include "integration/IGameLayer.h"
#include "progressives/control/ProgressiveDaemon.h"

namespace Pelzo {
namespace {

ProgressiveDaemon& Daemon() { return ProgressiveDaemon::Instance(); }

/// The last title may have asked for the spin. Then the popup tells of the jackpot, which these reels have not shown.
bool IsWonInThisGame(const JackpotLevel& level) {
  const IGameLayer* layer = Existing<IGameLayer>();
  return level.game.empty() || (layer && layer->GameName() == level.game);
}

}  // namespace

void ProgressiveManager::Init() {
  if (std::exchange(initialized, true)) return;
  NetworkManager::SelectProxy(ServerProxy::RGS).ServerMessageEvent += {this, &ProgressiveManager::ServerMessageEvent};
  auto& cabinet = Pelzo::Instance<ICabinetManager>();
  cabinet.BetIndexChangedEvent += {this, [this](int index, bool) { BetIndexChanged(index); }};
  cabinet.EnablingControlEvent += {this, &ProgressiveManager::EnablingControl};
  AssetBundleManager::LoadAssetBundle(BundleName);
  Daemon();
}

void ProgressiveManager::RegisterProgressiveMeter(int identifier, IProgressiveMeter& meter) {
  Daemon().Entry(identifier).Add(meter);
}

void ProgressiveManager::UnregisterProgressiveMeter(int identifier, IProgressiveMeter& meter) {
  if (auto* daemon = ProgressiveDaemon::Existing()) daemon->Entry(identifier).Remove(meter);
}

void ProgressiveManager::RegisterProgressiveAvailabilityListener(int identifier, IProgressiveAvailability& listener) {
  Daemon().Entry(identifier).Add(listener);
}

void ProgressiveManager::UnregisterProgressiveAvailabilityListener(int identifier, IProgressiveAvailability& listener) {
  if (auto* daemon = ProgressiveDaemon::Existing()) daemon->Entry(identifier).Remove(listener);
}

std::int64_t ProgressiveManager::GetCurrentProgressiveValue(int identifier) {
  return Daemon().Entry(identifier).GetCurrentValue();
}

void ProgressiveManager::ProcessResets() { Daemon().ProcessResets(); }

void ProgressiveManager::ServerMessageEvent(const INetworkData& message) {
  static const CommandTable<ProgressiveManager> commands{
      {{ServerUpdates::LinkedProgressiveJackpotUpdate, ServerUpdates::ProgressiveJackpotUpdate},
       &ProgressiveManager::ValuesHandler},
      {ServerEvents::ProgressiveJackpotHit, &ProgressiveManager::HitHandler},
      {ServerNotifications::ProgressiveJackpotWinner, &ProgressiveManager::WinnerHandler},
      {ServerCommands::GetMachineInfo, &ProgressiveManager::MachineInfoHandler},
      {ServerUpdates::MaxBetStopUpdate, &ProgressiveManager::MaxBetStopHandler},
  };
  commands.Dispatch(*this, message);
}

void ProgressiveManager::ValuesHandler(const INetworkData& message) {
  for (const JackpotLevel& level : ReadJackpotValues(message.At("data.currentState"))) {
    const INetworkData amounts = level.record["amountByBetStop"];
    const INetworkData growths = level.record["growthPerHourByBetStop"];
    for (int stop = 0; stop < amounts.Size(); ++stop) {
      Daemon().UpdateProgressive(level, stop, amounts[stop].Long(), growths[stop].Long());
    }
    int& stops = levels[level.IdentifierAt(0)];
    stops = std::max(stops, amounts.Size());
  }
  if (currentBetStopIndex) PointReferences(CURRENT_BET_STOP_INDEX, *currentBetStopIndex);
  if (maxBetStopIndex) PointReferences(MAX_BET_STOP_INDEX, *maxBetStopIndex);
}

void ProgressiveManager::HitHandler(const INetworkData& message) {
  const bool legacy = !message.At("data.byTrigger");
  for (const JackpotLevel& level : ReadJackpotsWon(message["data"])) {
    const INetworkData resets = level.record["betStopResets"];
    const std::int64_t amount = level.record.Long("amount");
    for (int stop = 0; stop < resets.Size(); ++stop) {
      if (stop != currentBetStopIndex) {
        Daemon().ResetProgressive(level.IdentifierAt(stop), resets[stop].Long());
        continue;
      }
      Daemon().ResetProgressive(level.IdentifierAt(stop), amount, resets[stop].Long());
      if (!legacy && IsWonInThisGame(level)) ProgressiveHit({level.trigger, level.name, level.rollup, amount});
    }
  }
}

void ProgressiveManager::WinnerHandler(const INetworkData& message) {
  for (const JackpotLevel& level : ReadJackpotsWon(message["data"])) {
    if (level.rollup == ProgressiveRollupType::Personal) continue;
    const INetworkData resets = level.record["betStopResets"];
    for (int stop = 0; stop < resets.Size(); ++stop) {
      Daemon().ResetProgressive(level.IdentifierAt(stop), resets[stop].Long());
    }
  }
}

/// The dash does not always go to the game's default stop, so it is asked. If it hears the message later, it tells.
void ProgressiveManager::MachineInfoHandler(const INetworkData& message) {
  const auto& cabinet = Pelzo::Instance<ICabinetManager>();
  currentBetStopIndex.reset();
  BetIndexChanged(cabinet.IsInitialized() ? cabinet.GetCurrentDashConfiguration().BetIndex
                                          : message.Int("data.machineInfo.DefaultBetStop"));
}

void ProgressiveManager::MaxBetStopHandler(const INetworkData& message) {
  if (message.Read("data.index", maxBetStopIndex)) PointReferences(MAX_BET_STOP_INDEX, *maxBetStopIndex);
  const INetworkData minimums = message.At("data.casinoMinBetIndices");
  if (!minimums) return;
  MinBetIndices table;
  for (const INetworkData& game : minimums) table[game.Name()] = game.Int();
  Daemon().ApplyMinBetIndices(std::move(table));
}

void ProgressiveManager::BetIndexChanged(int betStopIndex) {
  if (std::exchange(currentBetStopIndex, betStopIndex) == betStopIndex) return;
  Daemon().SignalBetChange();
  PointReferences(CURRENT_BET_STOP_INDEX, betStopIndex);
}

void ProgressiveManager::EnablingControl(DashButtonType controlType) {
  if (controlType == DashButtonType::Spin) ProcessResets();
}

void ProgressiveManager::PointReferences(int movingStop, int betStopIndex) const {
  for (const auto& [level, stops] : levels) {
    // The server names one highest stop for all games, and some may have fewer.
    const int stop = movingStop == MAX_BET_STOP_INDEX ? std::min(betStopIndex, std::max(stops - 1, 0)) : betStopIndex;
    Daemon().UpdateProgressiveReference(ChangeProgressiveIdentifierBetStop(level, 0, movingStop),
                                        ChangeProgressiveIdentifierBetStop(level, 0, stop));
  }
}

}  // namespace Pelzo
