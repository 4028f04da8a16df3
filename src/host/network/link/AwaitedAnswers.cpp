#include "host/network/link/AwaitedAnswers.h"

#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"

namespace Pelzo {

void AwaitedAnswers::Expect(const INetworkData& request) {
  if (!IsOneOf(request.Command(), ServerCommands::AwaitedCommands)) return;
  awaited.push_back({request, runner.After(Patience, {this, [this, request] { OverdueEvent(request); }})});
  if (awaited.size() == 1 || IsOneOf(request.Command(), ServerCommands::TurnsAwaited)) ListenForSilence();
}

void AwaitedAnswers::NoteMessage(const INetworkData& message) {
  const auto answered = std::erase_if(awaited, [&](const Awaited& each) {
    const bool isAnswered = each.IsAnsweredBy(message);
    if (isAnswered) each.deadline.Stop();
    return isAnswered;
  });
  // A ping's answer tells nothing to who watches the reels turn.
  if (answered == 0 && SomethingTurns()) return;
  ListenForSilence();
  if (std::exchange(isSilent, false)) SilenceEvent(false);
}

void AwaitedAnswers::Forget() {
  for (const Awaited& each : std::exchange(awaited, {})) each.deadline.Stop();
  silence.Stop();
  isSilent = false;
}

bool AwaitedAnswers::SomethingTurns() const {
  return std::ranges::any_of(
      awaited, [](const Awaited& each) { return IsOneOf(each.request.Command(), ServerCommands::TurnsAwaited); });
}

void AwaitedAnswers::ListenForSilence() {
  silence.Stop();
  if (awaited.empty()) return;
  silence = runner.After(SilenceNoticed, {this, [this] {
                                            isSilent = true;
                                            SilenceEvent(true);
                                          }});
}

bool AwaitedAnswers::Awaited::IsAnsweredBy(const INetworkData& message) const {
  const std::string command = request.Command(), answer = message.Command();
  if (command == ServerCommands::ValidateReceipt && IsOneOf(answer, ServerEvents::PurchaseVerdicts)) return true;
  return answer == command && message.Text("requestId") == request.Text("requestId");
}

}  // namespace Pelzo
