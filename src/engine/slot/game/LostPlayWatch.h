#pragma once

#include "engine/flow/data/SpinReply.h"
#include "engine/slot/game/TransitionController.h"
#include "host/network/link/IServerProxy.h"

namespace Pelzo::Games {

/// The server may play a request and yet have it called refused, as by a gateway that has lost patience. A bonus would
/// then wait a step behind, with Home locked. So a refusal there is withheld until the machine's info tells whether the
/// request was played. If it was, this raises `IGameLayer::LeftBehindEvent`, and the game that is loaded in place of
/// this one goes on where the server is. An info that an earlier game has waited for is withheld as well.
class LostPlayWatch : public Tracked, public IMessageFilter {
 public:
  LostPlayWatch(std::string game, TransitionController& scenes, IServerProxy& server);

  /// The spin that the game begins after.
  void NoteLastSpin(const SpinReply& spin) { lastSpin = spin; }
  void NoteReply(const SpinReply& spin);
  bool Withholds(const INetworkData& message) override;

 private:
  bool IsDoubtful(const INetworkData& message) const;
  void Doubt(const INetworkData& refusal);
  void Judge(const INetworkData& info);
  void PassRefusalsOn();
  void GoOnWhereTheServerIs();

  std::string game;
  Ref<TransitionController> scenes;
  IServerProxy& server;
  /// As far as this game has heard.
  SpinReply lastSpin;
  std::vector<INetworkData> refusals;
  /// By request id, whether it has been answered. The scenes would begin a bonus anew with such an info, also with one
  /// that comes twice.
  std::map<std::string, bool> questions;
  RoutineHandle patience;
};

}  // namespace Pelzo::Games
