#include "engine/slot/game/LostPlayWatch.h"

#include "engine/flow/contract/GameLoadUtility.h"
#include "host/network/messages/GameRequests.h"
#include "host/network/messages/NetworkData.h"
#include "integration/IGameLayer.h"

namespace Pelzo::Games {
namespace {

/// The question is lost with a socket.
constexpr float InfoSeconds = 10;

bool AreTheSame(const SpinReply& one, const SpinReply& other) {
  return std::ranges::all_of(std::array{"Location", "NextLocation", "SpinResult"}, [&](const char* part) {
    return one.Node()[part].ToString() == other.Node()[part].ToString();
  });
}

/// The next spin belongs to the same round.
bool LeadsOn(const SpinReply& spin) { return spin.Node().Bool("NextLocation.UseSameBet"); }

}  // namespace

LostPlayWatch::LostPlayWatch(std::string game, TransitionController& scenes, IServerProxy& server)
    : game(std::move(game)), scenes(scenes), server(server) {
  server.MessageFilter = *this;
}

void LostPlayWatch::NoteReply(const SpinReply& spin) {
  lastSpin = spin;
  const SceneControllerBase* playedIn = scenes->LoadedScenes().Find(spin.Scene());
  if (playedIn && playedIn != scenes->CurrentScene()) GoOnWhereTheServerIs();
}

void LostPlayWatch::NoteLateSpin(const SpinReply& spin) {
  // Between two rounds the next one begins all the same.
  if (!LeadsOn(spin) && !LeadsOn(lastSpin)) return;
  GameLoadUtility::RunAfterGameLoaded({this, [this] { doubts.insert(AskForInfo()); }});
}

bool LostPlayWatch::Withholds(const INetworkData& message) {
  if (IsMachineInfo(message)) return WithholdsInfo(message);
  if (!IsDoubtful(message)) return false;
  doubts.insert(AskForInfo());
  // After a paid spin the player has the next move, and Home is open.
  const bool isInBonus = LeadsOn(lastSpin);
  if (isInBonus) Withhold(message);
  return isInBonus;
}

bool LostPlayWatch::WithholdsInfo(const INetworkData& info) {
  const std::string id = info.Text("requestId");
  if (doubts.erase(id) > 0) Judge(info);
  // One that answers nobody's question is news for whoever plays.
  if (id.empty() || beginnings.contains(id)) {
    beginnings.clear();
    return false;
  }
  // Its news of the player are for everybody, and may not come again.
  server.ServerMessageEvent(ObjectData({}, {ObjectData("data", {info.At("data.player")})}));
  return true;
}

std::string LostPlayWatch::AskForInfo() const {
  const ServerRequest question = GameInfoRequest(game);
  server.CallServer(question);
  return question.Text("requestId");
}

/// One that the server ignored is lost anyway.
bool LostPlayWatch::IsDoubtful(const INetworkData& message) const {
  const bool isRefusal = IsSpinCommand(message) && !message.Bool("success", true) && !message.Bool("ignored");
  return isRefusal && GameLoadUtility::GameLoaded();
}

void LostPlayWatch::Withhold(const INetworkData& refusal) {
  refusals.push_back(refusal);
  patience.Stop();
  patience = scenes->After(InfoSeconds, {this, &LostPlayWatch::PassRefusalsOn});
}

void LostPlayWatch::Judge(const INetworkData& info) {
  const SpinReply played = SpinReply::Of(info);
  played && !AreTheSame(played, lastSpin) ? GoOnWhereTheServerIs() : PassRefusalsOn();
}

void LostPlayWatch::PassRefusalsOn() {
  patience.Stop();
  for (const INetworkData& refusal : std::exchange(refusals, {})) server.ServerErrorEvent(refusal);
}

void LostPlayWatch::GoOnWhereTheServerIs() {
  patience.Stop();
  Log::Warning("The server has played on without {}, so the game is loaded anew.", scenes->CurrentSceneName());
  // Whoever else listens to that message has their turn first.
  scenes->After(0, {this, [] { Instance<IGameLayer>().LeftBehindEvent(); }});
}

}  // namespace Pelzo::Games
