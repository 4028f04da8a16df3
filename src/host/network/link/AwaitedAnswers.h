#pragma once

#include "host/network/messages/INetworkData.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// The answers that screens wait for on the present socket. A server may answer pings and yet leave one out for ever.
class AwaitedAnswers : public Tracked {
 public:
  /// Seconds for each answer.
  static constexpr float Patience = 30;

  explicit AwaitedAnswers(Component& runner) : runner(runner) {}

  /// The answer to this request did not come in time.
  Event<const INetworkData&> OverdueEvent;

  /// Does nothing unless the command is one of `ServerCommands::AwaitedCommands`.
  void Expect(const INetworkData& request);
  void NoteMessage(const INetworkData& message);
  /// Ends the waits.
  void Forget();

 private:
  struct Awaited {
    bool IsAnsweredBy(const INetworkData& message) const;

    INetworkData request;
    RoutineHandle deadline;
  };

  bool SomethingTurns() const;
  void ListenForSilence();

  Component& runner;
  std::vector<Awaited> awaited;
};

}  // namespace Pelzo
