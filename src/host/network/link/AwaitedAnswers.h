#pragma once

#include "host/network/messages/INetworkData.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// The answers that screens wait for on the present socket. A server may answer pings and yet leave one out for ever.
class AwaitedAnswers : public Tracked {
 public:
  /// Seconds for an answer, and for one that was awaited in vain before.
  static constexpr float Patience = 30;
  static constexpr float SecondPatience = 10;

  explicit AwaitedAnswers(Component& runner) : runner(runner) {}

  /// The answer to this request did not come in time.
  Event<const INetworkData&> OverdueEvent;

  /// Does nothing unless the command is one of `ServerCommands::AwaitedCommands`.
  void Expect(const INetworkData& request, float patience);
  void NoteMessage(const INetworkData& message);
  /// Ends the waits.
  void Forget();

 private:
  struct Awaited {
    bool IsAnsweredBy(const INetworkData& message) const;

    INetworkData request;
    RoutineHandle deadline;
  };

  Component& runner;
  std::vector<Awaited> awaited;
};

}  // namespace Pelzo
