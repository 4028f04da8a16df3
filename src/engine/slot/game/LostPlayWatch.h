#pragma once

#include "engine/flow/data/SpinReply.h"
#include "engine/slot/game/TransitionController.h"
#include "host/network/link/IServerProxy.h"

namespace Pelzo::Games {

/// The server may play a request and yet have it called refused, as by a gateway that has lost patience. A bonus would
/// then wait a step behind, with Home locked, and a paid spin would cost its bet and show nothing. So after a refusal
/// the machine's info is asked for, and within a bonus the refusal is withheld until then. If the request was played,
/// this raises `IGameLayer::LeftBehindEvent`, and the game that is loaded in place of this one goes on where the server
/// is. Of other infos the scenes hear only the first that this very game has asked for. With another, such as one for
/// the game before it, they would begin a bonus anew.
class LostPlayWatch : public Tracked, public IMessageFilter {
 public:
  LostPlayWatch(std::string game, TransitionController& scenes, IServerProxy& server);

  /// Asks for the info that the game begins with, once more if that may have been lost.
  void AskWhereToBegin() { beginnings.insert(AskForInfo()); }
  /// The spin that the game begins after.
  void NoteLastSpin(const SpinReply& spin) { lastSpin = spin; }
  void NoteReply(const SpinReply& spin);
  /// One that a game has asked for which has closed since. That was perhaps this title, before it was opened anew.
  void NoteLateSpin(const SpinReply& spin);
  bool Withholds(const INetworkData& message) override;

 private:
  /// Returns the request's id.
  std::string AskForInfo() const;
  bool WithholdsInfo(const INetworkData& info);
  bool IsDoubtful(const INetworkData& message) const;
  void Withhold(const INetworkData& refusal);
  void Judge(const INetworkData& info);
  void PassRefusalsOn();
  void GoOnWhereTheServerIs();

  std::string game;
  Ref<TransitionController> scenes;
  IServerProxy& server;
  /// As far as this game has heard.
  SpinReply lastSpin;
  std::vector<INetworkData> refusals;
  /// The ids of the questions that wait for an answer.
  std::set<std::string> beginnings, doubts;
  RoutineHandle patience;
};

}  // namespace Pelzo::Games
