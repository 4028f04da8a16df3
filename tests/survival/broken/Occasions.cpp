#include "tests/survival/broken/Occasions.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <set>

#include "app/Client.h"
#include "casino/lobby/Lobby.h"
#include "devtools/cheats/Cheats.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "integration/IGameLayer.h"
#include "runtime/base/Text.h"
#include "sandbox/Files.h"
#include "sandbox/Folders.h"
#include "tests/support/TestContent.h"
#include "tests/survival/monkey/WayHome.h"

namespace Pelzo::Plays {
namespace {

namespace fs = std::filesystem;
using Sandbox::Json;
using Sandbox::TextAt;

/// In a collected message, the title that was open.
constexpr auto HeardIn = "heardIn";

std::set<fs::path> FilesIn(const fs::path& folder) {
  std::set<fs::path> files;
  for (const auto& entry : fs::directory_iterator(folder)) {
    if (entry.is_regular_file()) files.insert(entry);
  }
  return files;
}

std::vector<Json> MessagesIn(const std::vector<fs::path>& folders) {
  std::vector<Json> messages;
  for (const fs::path& folder : folders) {
    for (const fs::path& file : FilesIn(folder)) messages.push_back(Json::parse(Sandbox::ReadFile(file).value()));
  }
  return messages;
}

std::vector<Json> SamplePushes() {
  return MessagesIn({Sandbox::SamplesFolder() / "events", Sandbox::SamplesFolder() / "pushes"});
}

void SitDownAt(Outing& outing, const std::string& title) {
  Gambler gambler(outing.actor, title);
  gambler.Open();
  gambler.FinishRound();
}

/// A popup may come at any moment, such as that of a tournament's end.
void SpinFor(Outing& outing, const std::string& cheat) {
  Gambler& gambler = *outing.AtTheMachine();
  Cheats::Instance().Choose(cheat);
  for (int tries = 0; tries < 3 && !gambler.Tap("Dash/Spin"); ++tries) gambler.FinishRound();
}

std::vector<Occasion> Logins() {
  const auto isReply = [](const std::string& kind) { return Contains(kind, "/"); };
  const auto isGreeting = [](const std::string& kind) {
    return IsOneOf(kind,
                   std::array{ServerEvents::GameLoading, ServerEvents::PreloadAssets, ServerEvents::SplashScreenEvent});
  };
  const auto restart = [](Outing& o) { o.actor.theatre.Restart(); };
  return {{.provoke = restart, .isAbout = isReply},
          {.provoke = restart, .isAbout = isGreeting},
          {.provoke = [](Outing& o) { o.actor.Server().DropLinks(); }, .isAbout = isReply}};
}

void PushNow(Outing& outing, const Json& message) {
  outing.actor.Server().PushToPlayers("", message.dump());
  if (IsOneOf(KindOf(message), ServerEvents::Dismissals)) outing.actor.Server().CloseLinks();
}

std::vector<Occasion> Pushes() {
  const char* collected = std::getenv("PELZO_MESSAGES");
  std::vector<Occasion> occasions;
  for (Json message : collected ? MessagesIn({collected}) : SamplePushes()) {
    const std::string title = TextAt(message, HeardIn);
    message.erase(HeardIn);
    message["data"].erase("appToken");
    // The server then puts in this player's record.
    if (message["data"].contains("player")) message["data"]["player"] = Json::object();
    occasions.push_back({[title](Outing& o) {
                           if (!title.empty()) SitDownAt(o, title);
                         },
                         [message](Outing& o) { PushNow(o, message); },
                         [own = KindOf(message)](const std::string& kind) { return kind == own; }});
  }
  return occasions;
}

std::vector<Occasion> Visits(const std::string& title, Outing& outing) {
  SitDownAt(outing, title);
  std::vector<std::string> cheats = Gambler::OneCheatOfEachFeature();
  cheats.insert(cheats.begin(), "Win.Line");
  SpinFor(outing, cheats.front());
  WayHome(outing).Go();

  const auto isOfMachine = [](const std::string& kind) {
    return kind.starts_with("machine/") || kind == ServerEvents::ProgressiveJackpotHit;
  };
  const auto launch = [title](Outing&) { Gambler::Lobby().Games.LaunchGame(title, Casino::LaunchProgress::OnTile); };
  std::vector<Occasion> occasions{{.provoke = launch, .isAbout = isOfMachine}};
  for (const std::string& cheat : cheats) {
    occasions.push_back(
        {[title](Outing& o) { SitDownAt(o, title); }, [cheat](Outing& o) { SpinFor(o, cheat); }, isOfMachine});
  }
  return occasions;
}

/// These come in the occasions of a login or a title, as answers to a real request.
bool HasItsOwnOccasion(const std::string& command) {
  using namespace ServerCommands;
  return IsOneOf(command, Spins) || IsOneOf(command, std::array{LoginAuto, LoginGuest, AuthenticateUser, GetAssetMap,
                                                                GetMachineInfo, ReturnToLobby});
}

void KeepIfFirst(const fs::path& folder, const Json& message) {
  const std::string command = TextAt(message, "command");
  const fs::path file = folder / (ReplaceAll(command, "/", "-") + ".json");
  if (HasItsOwnOccasion(command) || Sandbox::At(message, "success") == false || exists(file)) return;
  std::ofstream(file) << message.dump(2);
}

}  // namespace

std::vector<Occasion> OccasionsOf(const std::string& group, Outing& outing) {
  return group == "Login" ? Logins() : group == "Pushes" ? Pushes() : Visits(group, outing);
}

void CollectRealMessages(const fs::path& folder) {
  create_directories(folder);
  for (const fs::path& play : FilesIn(Sandbox::SourceFolder() / "../tests/plays")) {
    Actor actor({.content = BuiltContentFolder(), .startClient = StartClient});
    actor.Server().script.censor = [&](Sandbox::PlayerId, Json message, bool) {
      if (const auto* game = Existing<IGameLayer>(); game && game->Loaded()) message[HeardIn] = game->GameName();
      KeepIfFirst(folder, message);
    };
    // Whether a play goes as written is its own test's concern.
    Guarded([&] { actor.Perform(Play::Read(play)); });
  }
  for (const Json& sample : SamplePushes()) KeepIfFirst(folder, sample);
}

std::string KindOf(const Json& message) {
  const std::string command = TextAt(message, "command");
  if (!IsOneOf(command, ServerCommands::Spins)) return command;
  const Json& spin = Sandbox::At(message, "data.spinResult");
  std::string kind =
      fmt::format("machine/spin from {}/{} to {}/{}", TextAt(spin, "Location.Scene"), TextAt(spin, "Location.Game"),
                  TextAt(spin, "NextLocation.Scene"), TextAt(spin, "NextLocation.Game"));
  // Numbered scenes are alike, and chance chooses among them.
  std::erase_if(kind, isdigit);
  return kind;
}

bool OpensBonus(const std::string& kind) {
  return kind.starts_with("machine/spin from BaseGame/Reels to") && !kind.ends_with("to BaseGame/Reels");
}

}  // namespace Pelzo::Plays
