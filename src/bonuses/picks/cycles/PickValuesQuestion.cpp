/*
 * Sends the picks of all cycles as one request, and repeats it until an answer comes. The
 * request's data is built once and kept, so a retry sends the same picks.
 */
#include "bonuses/picks/cycles/PickValuesQuestion.h"

#include "host/network/messages/GameRequests.h"
#include "host/network/messages/NetworkData.h"
#include "integration/IGameLayer.h"

namespace Pelzo::Games {
namespace {

constexpr float SecondsBeforeAskingAgain = 2;

}  // namespace

PickValuesQuestion::PickValuesQuestion(Component& runner) : runner(runner) {
  question.RefusedEvent +=
      {this, [this] { retry = this->runner.After(SecondsBeforeAskingAgain, {this, &PickValuesQuestion::Send}); }};
  question.AnsweredEvent += {this, [this](const SpinReply& spin) {
                               // Set before the event, whose handlers may ask for it. A reply that
                               // does not say whether the bonus goes on leaves it unsettled.
                               isSettled = spin.GoesOn() == false;
                               AnsweredEvent();
                             }};
}

void PickValuesQuestion::Ask(const std::vector<PickCycleData>& cycles) {
  std::vector<INetworkData> picked;
  for (const PickCycleData& cycle : cycles) {
    // The size before the push is the cycle's index, so the lists are named "0", "1" and so on.
    picked.push_back(IntArrayData(std::to_string(picked.size()), cycle.PreviouslyPickedIdices));
  }
  // Servers expect the small "h" in this one request.
  picks = ObjectData("powerhitData", {ObjectData("PickedIndices", picked)});
  Send();
}

void PickValuesQuestion::Forget() {
  question.Forget();
  // A retry that is still waiting would otherwise send the old picks after the reset.
  retry.Stop();
  isSettled = false;
}

void PickValuesQuestion::Send() {
  question.Send(GamePickRequest(Instance<IGameLayer>().GameName(), std::nullopt, picks));
}

}  // namespace Pelzo::Games
