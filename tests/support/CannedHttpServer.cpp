#include "tests/support/CannedHttpServer.h"

#include <arpa/inet.h>
#include <fmt/format.h>
#include <netinet/tcp.h>
#include <unistd.h>

#include "runtime/base/Text.h"
#include "runtime/core/Application.h"

namespace Pelzo {

CannedHttpServer::CannedHttpServer() : listener(socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK, 0)) {
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  auto* plain = reinterpret_cast<sockaddr*>(&address);
  socklen_t length = sizeof address;
  const int on = 1;
  if (setsockopt(listener, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on) || bind(listener, plain, length) ||
      listen(listener, 16) || getsockname(listener, plain, &length)) {
    throw std::system_error(errno, std::generic_category(), "No port could be opened on loopback");
  }
  port = ntohs(address.sin_port);
  App().PhaseEvent(Phase::Input) += {this, &CannedHttpServer::InputPhaseHandler};
}

CannedHttpServer::~CannedHttpServer() {
  for (const Client& client : clients) close(client.socket);
  close(listener);
}

std::string CannedHttpServer::Response(std::string_view body, int status) {
  return fmt::format("HTTP/1.1 {} Canned\r\nConnection: close\r\nContent-Length: {}\r\n\r\n{}", status, body.size(),
                     body);
}

std::string CannedHttpServer::Serve(const std::string& path, std::string response) {
  answers[path] = {std::move(response)};
  return fmt::format("http://127.0.0.1:{}{}", port, path);
}

std::string CannedHttpServer::ServeAndLinger(const std::string& path, std::string beginning) {
  const std::string url = Serve(path, std::move(beginning));
  answers[path].lingers = true;
  return url;
}

void CannedHttpServer::Continue(std::string_view bytes) {
  for (Client& client : clients) {
    if (client.lingers) client.unsent += bytes;
  }
}

void CannedHttpServer::InputPhaseHandler() {
  for (int accepted; (accepted = accept4(listener, nullptr, nullptr, SOCK_NONBLOCK)) >= 0;)
    clients.push_back({accepted});
  requests.resize(clients.size());
  for (std::size_t i = 0; i < clients.size(); ++i) Attend(clients[i], requests[i]);
}

void CannedHttpServer::Attend(Client& client, std::string& request) {
  char piece[4096];
  for (ssize_t count; (count = recv(client.socket, piece, sizeof piece, 0)) > 0;) request.append(piece, count);
  if (!Contains(request, "\r\n\r\n")) return;
  if (!std::exchange(client.answered, true)) {
    const Answer& answer = answers.at(Split(request, ' ').at(1));
    client.unsent = answer.bytes;
    client.lingers = answer.lingers;
  }
  const ssize_t sent = send(client.socket, client.unsent.data(), client.unsent.size(), MSG_NOSIGNAL);
  if (sent > 0) client.unsent.erase(0, sent);
  if (client.unsent.empty() && !client.lingers) shutdown(client.socket, SHUT_WR);
}

}  // namespace Pelzo
