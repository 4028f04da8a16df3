#include "bonuses/picks/cycles/PickDataHolder.h"

#include "engine/flow/data/DataForwarderUtility.h"
#include "host/network/messages/ServerCommands.h"

namespace Pelzo::Games {
namespace {

/// A reply that lists hundreds is broken, and would lock the player in for half an hour.
constexpr int MostCycles = 20;

}  // namespace

PELZO_REGISTER(PickDataHolder);

void PickDataHolder::Describe(Description<PickDataHolder>& d) {
  d.Field("pickValueDataHolder", &PickDataHolder::pickValueDataHolder, Required)
      .Field("dataSender", &PickDataHolder::dataSender);
}

void PickDataHolder::WakeStep() { question.AnsweredEvent += {this, &PickDataHolder::GoOnWithoutValues}; }

void PickDataHolder::GoOnWithoutValues() {
  if (Passes()) return;
  Log::Error("Expected the values of the picks under \"Rounds\". The bonus goes on without them.");
  SetPasses(true);
}

void PickDataHolder::ForwardData(const INetworkData& networkData) {
  if (const auto picks = Exactly<int>(networkData)) {
    cycles.At(0).PicksPerCycle = *picks;
    newPickDataReceived = true;
  }
  const INetworkData rounds = networkData["Rounds"];
  if (rounds.GetDataType() != DataType::ObjectArray) return;
  newPickDataReceived = true;
  for (int i = 0; i < std::min(rounds.Size(), MostCycles); ++i) {
    int& picks = cycles.At(i).PicksPerCycle;
    picks = Exactly<int>(rounds[i]["PicksPerCycle"]).value_or(picks);
    pickValueDataHolder->ParseCycleData(i, rounds[i]);
  }
}

void PickDataHolder::AllDataForwarded(const std::string& command) {
  if (!std::exchange(newPickDataReceived, false)) {
    // The machine's info may have told of an earlier bonus, whose values are not for the next one.
    if (IsOneOf(command, ServerCommands::Spins) && !cycles.HasBegun()) ResetData();
    return;
  }
  // A player who comes back has made none of the picks, so the machine's info only says how many there are.
  if (!IsOneOf(command, ServerCommands::Spins) || Passes() || !DealValues()) return AnnounceCycle();
  ForwardAllData();
  SetPasses(true);
}

void PickDataHolder::RequestPicks(const std::vector<int>& pickIndices) {
  std::ranges::copy(pickIndices, std::back_inserter(cycles.Current().PreviouslyPickedIdices));
  SetPasses(DealValues());
  if (Passes()) return ForwardAllData();
  if (dataSender) dataSender->ForwardPicks(cycles.Current());
  if (question.IsSettled()) return GoOnWithoutValues();
  question.Ask(cycles.All());
}

bool PickDataHolder::StartNextCycle() {
  const bool started = cycles.StartNext();
  if (started) ForwardAllData();
  return started;
}

void PickDataHolder::AnnounceCycle() {
  if (dataSender) dataSender->ForwardCycleStart(cycles.CurrentIndex(), cycles.Current());
}

void PickDataHolder::ResetData() {
  cycles = {};
  pickValueDataHolder->ResetData();
  question.Forget();
}

/// They stay a secret until the cycle is complete.
std::vector<int> PickDataHolder::NonPickedIndices() {
  if (cycles.Current().PicksRemaining() != 0) return {};
  std::vector<int> indices = availablePickIndices;
  for (const int picked : cycles.Current().PreviouslyPickedIdices) std::erase(indices, picked);
  return indices;
}

bool PickDataHolder::DealValues() {
  return pickValueDataHolder->RequestDataForPicks(cycles.CurrentIndex(), cycles.Current().PreviouslyPickedIdices,
                                                  NonPickedIndices());
}

void PickDataHolder::ForwardAllData() {
  if (dataSender) dataSender->ForwardAllData(cycles.CurrentIndex(), cycles.Current());
}

}  // namespace Pelzo::Games
