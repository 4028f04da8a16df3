#include "bonuses/picks/cycles/PickDataHolder.h"

#include "engine/flow/data/DataForwarderUtility.h"
#include "host/network/messages/GameRequests.h"
#include "host/network/messages/NetworkData.h"
#include "host/network/messages/ServerCommands.h"
#include "integration/IGameLayer.h"

namespace Pelzo::Games {
namespace {

constexpr float SecondsBeforeAskingAgain = 2;
/// A reply that lists hundreds is broken, and would lock the player in for half an hour.
constexpr int MostCycles = 20;

}  // namespace

PELZO_REGISTER(PickDataHolder);

void PickDataHolder::Describe(Description<PickDataHolder>& d) {
  d.Field("pickValueDataHolder", &PickDataHolder::pickValueDataHolder, Required)
      .Field("dataSender", &PickDataHolder::dataSender);
}

void PickDataHolder::WakeStep() {
  question.RefusedEvent += {this, [this] { Run(retry, AskAgain()); }};
  question.AnsweredEvent += {this, [this](const SpinReply& spin) {
                               bonusIsOver = spin.GoesOn() == false;
                               GoOnWithoutValues();
                             }};
}

/// The server has played the request, so asking again would not bring them either.
void PickDataHolder::GoOnWithoutValues() {
  if (Passes()) return;
  Log::Error("Expected the values of the picks under \"Rounds\". The bonus goes on without them.");
  SetPasses(true);
}

PickCycleData& PickDataHolder::Cycle(int index) {
  if (index >= std::ssize(pickCycleData)) pickCycleData.resize(index + 1);
  return pickCycleData[index];
}

void PickDataHolder::ForwardData(const INetworkData& networkData) {
  if (const auto picks = Exactly<int>(networkData)) {
    Cycle(0).PicksPerCycle = *picks;
    newPickDataReceived = true;
  }
  const INetworkData rounds = networkData["Rounds"];
  if (rounds.GetDataType() != DataType::ObjectArray) return;
  newPickDataReceived = true;
  for (int i = 0; i < std::min(rounds.Size(), MostCycles); ++i) {
    Cycle(i).PicksPerCycle = Exactly<int>(rounds[i]["PicksPerCycle"]).value_or(Cycle(i).PicksPerCycle);
    pickValueDataHolder->ParseCycleData(i, rounds[i]);
  }
}

void PickDataHolder::AllDataForwarded(const std::string& command) {
  if (!std::exchange(newPickDataReceived, false)) {
    // The machine's info may have told of an earlier bonus, whose values are not for the next one.
    const bool hasBegun = !pickCycleData.empty() && !pickCycleData.front().PreviouslyPickedIdices.empty();
    if (IsOneOf(command, ServerCommands::Spins) && !hasBegun) ResetData();
    return;
  }
  // A player who comes back has made none of the picks, so the machine's info only says how many there are.
  if (!IsOneOf(command, ServerCommands::Spins) || Passes() || !DealValues()) return AnnounceCycle();
  ForwardAllData();
  SetPasses(true);
}

bool PickDataHolder::CanBePicked() const {
  if (currentCycle >= std::ssize(pickCycleData)) return false;
  const int picks = pickCycleData[currentCycle].PicksRemaining();
  return picks > 0 && picks <= std::ssize(availablePickIndices);
}

void PickDataHolder::RequestPicks(const std::vector<int>& pickIndices) {
  std::ranges::copy(pickIndices, std::back_inserter(Cycle(currentCycle).PreviouslyPickedIdices));
  SetPasses(DealValues());
  if (Passes()) return ForwardAllData();
  if (dataSender) dataSender->ForwardPicks(Cycle(currentCycle));
  bonusIsOver ? GoOnWithoutValues() : AskForValues();
}

bool PickDataHolder::StartNextCycle() {
  if (Cycle(currentCycle).PicksRemaining() != 0 || currentCycle + 1 >= std::ssize(pickCycleData)) return false;
  ++currentCycle;
  ForwardAllData();
  return true;
}

void PickDataHolder::AnnounceCycle() {
  if (dataSender) dataSender->ForwardCycleStart(currentCycle, Cycle(currentCycle));
}

void PickDataHolder::ResetData() {
  pickCycleData.clear();
  currentCycle = 0;
  bonusIsOver = false;
  pickValueDataHolder->ResetData();
  question.Forget();
  retry.Stop();
}

/// They stay a secret until the cycle is complete.
std::vector<int> PickDataHolder::NonPickedIndices() {
  const PickCycleData& cycle = Cycle(currentCycle);
  if (cycle.PicksRemaining() != 0) return {};
  std::vector<int> indices = availablePickIndices;
  for (const int picked : cycle.PreviouslyPickedIdices) std::erase(indices, picked);
  return indices;
}

bool PickDataHolder::DealValues() {
  const std::vector<int> nonPicked = NonPickedIndices();
  return pickValueDataHolder->RequestDataForPicks(currentCycle, Cycle(currentCycle).PreviouslyPickedIdices, nonPicked);
}

void PickDataHolder::ForwardAllData() {
  if (dataSender) dataSender->ForwardAllData(currentCycle, Cycle(currentCycle));
}

void PickDataHolder::AskForValues() {
  std::vector<INetworkData> cycles;
  for (const PickCycleData& cycle : pickCycleData) {
    cycles.push_back(IntArrayData(std::to_string(cycles.size()), cycle.PreviouslyPickedIdices));
  }
  // Servers expect the small "h" in this one request.
  const INetworkData picks = ObjectData("powerhitData", {ObjectData("PickedIndices", cycles)});
  question.Send(GamePickRequest(Instance<IGameLayer>().GameName(), std::nullopt, picks));
}

/// The player has no item left to tap, so nobody else would.
Routine PickDataHolder::AskAgain() {
  co_await Seconds(SecondsBeforeAskingAgain);
  AskForValues();
}

}  // namespace Pelzo::Games
