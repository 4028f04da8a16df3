#pragma once

#include <optional>

#include "runtime/base/FolderLock.h"
#include "sandbox/GameHost.h"
#include "sandbox/Samples.h"
#include "sandbox/WebHost.h"

namespace Pelzo::Sandbox {

/// The local game server with its content host. It has no thread: all its work is done inside `Poll`.
class Server {
 public:
  struct Options {
    /// Holds the certificate, the players and the notices taken. It is made if need be, for its owner alone.
    std::filesystem::path stateFolder;
    std::filesystem::path contentFolder;
    /// Port 0 takes a free one.
    int gamePort = 7443;
    int httpPort = 7480;
    Clock clock = SystemTime;
    /// The name of a file of sandbox/scenarios; empty for none.
    std::string scenario;
  };

  /// Throws when another server has the state folder.
  explicit Server(Options options);
  Server(const Server&) = delete;

  Script script;
  Received received;

  /// Does what can be done now, after waiting at most so long for something to do.
  void Poll(std::chrono::milliseconds patience = {});

  /// "127.0.0.1:7443"
  std::string GameAddress() const;
  /// "http://127.0.0.1:7480"
  std::string HttpUrl() const { return web.Url(); }
  /// What a client must trust to connect.
  const std::filesystem::path& CertificateFile() const { return certificate.file; }
  void SetContentFolder(std::filesystem::path folder) { web.contentFolder = std::move(folder); }

  /// The text of the last mail to any player; empty when there is none.
  std::string NewestMail() const;

  /// Sends a sample, or without one only the patch, as a scenario would: an event gets new ids and the player's record.
  void PushToPlayers(const std::string& sample, std::string_view patch);

  // For tests. Each acts on every open link, past the script.

  int OpenLinkCount() const { return std::ssize(games->OpenLinks()); }
  /// One frame of exactly this text, be it JSON or not.
  void Push(const std::string& text);
  /// `PushSample("events/LevelUp", R"({"requestId": "second"})")`
  void PushSample(std::string_view name, std::string_view patch = "{}") { Push(SampleText(name, patch)); }
  void CloseLinks();
  void DropLinks();
  void ReleaseHeldFiles() { web.ReleaseHeld(); }
  /// Drops its clients and forgets all that is not in the state folder. The ports, `script` and `received` stay.
  void Restart();
  /// Restarts with another scenario.
  void SetScenario(std::string name);

 private:
  static std::int64_t SystemTime();
  Transport::Handlers TransportHandlers();

  Options options;
  FolderLock stateFolder;
  Certificate certificate;
  Transport transport;
  WebHost web;
  std::optional<GameHost> games;
};

}  // namespace Pelzo::Sandbox
