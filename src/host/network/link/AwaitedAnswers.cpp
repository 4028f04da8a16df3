#include "host/network/link/AwaitedAnswers.h"

#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"

namespace Pelzo {

void AwaitedAnswers::Expect(const INetworkData& request, float patience) {
  if (!IsOneOf(request.Command(), ServerCommands::AwaitedCommands)) return;
  awaited.push_back({request, runner.After(patience, {this, [this, request] { OverdueEvent(request); }})});
}

void AwaitedAnswers::NoteMessage(const INetworkData& message) {
  std::erase_if(awaited, [&](const Awaited& each) {
    const bool isAnswered = each.IsAnsweredBy(message);
    if (isAnswered) each.deadline.Stop();
    return isAnswered;
  });
}

void AwaitedAnswers::Forget() {
  for (const Awaited& each : std::exchange(awaited, {})) each.deadline.Stop();
}

bool AwaitedAnswers::Awaited::IsAnsweredBy(const INetworkData& message) const {
  const std::string command = request.Command(), answer = message.Command();
  if (command == ServerCommands::ValidateReceipt && IsOneOf(answer, ServerEvents::PurchaseVerdicts)) return true;
  return answer == command && message.Text("requestId") == request.Text("requestId");
}

}  // namespace Pelzo
