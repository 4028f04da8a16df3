/*
 * Runs the sandbox server from the command line until a signal arrives or the reader of its output
 * is gone. The options are read first, then one loop polls the server and checks both reasons to
 * stop. An exception on the way is printed and ends the program with 1.
 */
#include <fmt/format.h>
#include <poll.h>
#include <unistd.h>

#include <charconv>
#include <csignal>
#include <span>

#include "runtime/base/Print.h"
#include "sandbox/Server.h"

namespace {

using Pelzo::Sandbox::Server;

constexpr auto Usage = "Usage: pelzo-sandbox <state folder> <content folder> [<game port> <HTTP port> [<scenario>]]";

// A signal handler may write to a variable of this type.
volatile std::sig_atomic_t stopping = false;

/// Whether whoever started the server to read its output has ended without a word. It would run on unseen, and keep the
/// next start from the players.
bool IsAbandoned() {
  // poll reports POLLERR even when no events are asked for, and the timeout of 0 keeps it from
  // waiting.
  pollfd output{.fd = STDOUT_FILENO, .events = 0, .revents = 0};
  return poll(&output, 1, 0) > 0 && (output.revents & POLLERR);
}

int ReadPort(std::string_view text) {
  std::uint16_t port = 0;
  const auto [end, error] = std::from_chars(text.begin(), text.end(), port);
  // A number above 65535 does not fit the type and gives an error, as does an empty text. The
  // second test refuses trailing characters, as in "80a".
  if (error != std::errc() || end != text.end()) throw std::invalid_argument(fmt::format("\"{}\" is no port.", text));
  return port;
}

Server::Options ReadOptions(std::span<char*> arguments) {
  // The program's own name counts too. Four would be a game port without an HTTP port.
  if (arguments.size() != 3 && arguments.size() != 5 && arguments.size() != 6) throw std::invalid_argument(Usage);
  Server::Options options{.stateFolder = arguments[1], .contentFolder = arguments[2]};
  if (arguments.size() >= 5) {
    options.gamePort = ReadPort(arguments[3]);
    options.httpPort = ReadPort(arguments[4]);
  }
  if (arguments.size() == 6) {
    options.scenario = arguments[5];
    // The real clock is copied into the lambda before the option is replaced, so the new clock
    // does not call itself. It starts at the scenario's time and runs on at the real pace.
    options.clock = [real = options.clock, lead = Pelzo::Sandbox::ScenarioStartTime - options.clock()] {
      return real() + lead;
    };
  }
  return options;
}

}  // namespace

int main(int count, char** arguments) try {
  for (const int signal : {SIGINT, SIGTERM, SIGHUP}) std::signal(signal, [](int) { stopping = true; });

  const Server::Options options = ReadOptions({arguments, arguments + count});
  Server server(options);
  fmt::print("The sandbox listens on wss://{} and {}\n", server.GameAddress(), server.HttpUrl());
  // Output to a pipe is buffered, so without this the reader would wait for the addresses.
  std::fflush(stdout);
  while (!stopping && !IsAbandoned()) {
    server.Poll(std::chrono::milliseconds(50));
    // Only tests look at it.
    server.received.Clear();
  }
} catch (const std::exception& failure) {
  Pelzo::Print("{}\n", failure.what());
  return 1;
}
