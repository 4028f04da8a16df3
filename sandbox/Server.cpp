#include "sandbox/Server.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "sandbox/Whereabouts.h"
#include "sandbox/accounts/Mailbox.h"

namespace Pelzo::Sandbox {
namespace {

const std::filesystem::path& MakePrivateFolder(const std::filesystem::path& folder) {
  if (create_directories(folder)) permissions(folder, std::filesystem::perms::owner_all);
  return folder;
}

}  // namespace

Server::Server(Options givenOptions)
    : options(std::move(givenOptions)),
      stateFolder(MakePrivateFolder(options.stateFolder), ", or play beside it with ./run --scenario new"),
      certificate(Certificate::In(options.stateFolder)),
      transport(certificate, options.gamePort, options.httpPort, TransportHandlers()),
      web(script, received, transport.HttpPort(), options.stateFolder / "notices.log") {
  SetContentFolder(options.contentFolder);
  web.verifyEmail = [this](const std::string& token) { return games->VerifyEmail(token); };
  Restart();
  Whereabouts{GameAddress(), HttpUrl(), CertificateFile()}.WriteTo(options.stateFolder);
}

void Server::Poll(std::chrono::milliseconds patience) {
  if (script.stalls) return;
  games->RunWhatIsDue();
  transport.Poll(patience);
}

std::string Server::GameAddress() const { return fmt::format("127.0.0.1:{}", transport.GamePort()); }

std::string Server::NewestMail() const { return Mailbox(options.stateFolder).Newest(); }

void Server::Push(const std::string& text) {
  for (const auto& link : games->OpenLinks()) link->Send(text);
}

void Server::PushToPlayers(const std::string& sample, std::string_view patch) {
  games->PushToPlayers({{"sample", sample}, {"with", Json::parse(patch)}});
}

void Server::CloseLinks() {
  for (const auto& link : games->OpenLinks()) link->Close();
}

void Server::DropLinks() {
  for (const auto& link : games->OpenLinks()) link->Drop();
}

void Server::Restart() {
  if (games) DropLinks();
  web.DropHeld();
  games.emplace(script, received, options.stateFolder / "players.db", web, options.clock, options.scenario);
}

void Server::SetScenario(std::string name) {
  options.scenario = std::move(name);
  Restart();
}

std::int64_t Server::SystemTime() {
  return std::chrono::system_clock::now().time_since_epoch() / std::chrono::milliseconds(1);
}

Transport::Handlers Server::TransportHandlers() {
  const auto admit = [this] {
    ++received.connections;
    return script.admission;
  };
  return {.admit = admit,
          .linkOpened = [this](std::weak_ptr<ILink> link) { return games->Welcome(std::move(link)); },
          .httpRequest = [this](HttpRequest request, Transport::Respond respond) { web.Handle(request, respond); }};
}

}  // namespace Pelzo::Sandbox
