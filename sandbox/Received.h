#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Pelzo::Sandbox {

/// One frame that a client sent.
struct Request {
  std::string command;
  std::string requestId;
  std::string text;

  /// A parameter by a path such as "BetInformation.MaxBet": a text as it is, any other value as JSON ("null" if
  /// absent).
  std::string Param(std::string_view path) const;
  /// The names of the parameters, in the order sent.
  std::vector<std::string> ParamNames() const;
};

struct HttpRequest {
  std::string method;
  /// The path with its query.
  std::string target;
  std::string contentType;
  std::string body;
};

/// What has reached the server, in order and whatever its script then did with it.
struct Received {
  std::vector<Request> requests;
  /// The requests that the rules refused, each as "command: reason".
  std::vector<std::string> refusals;
  /// The names of the files asked for.
  std::vector<std::string> gets;
  std::vector<HttpRequest> notices;
  /// Attempts to connect to the game port, refused ones included.
  int connections = 0;

  std::vector<Request> Of(std::string_view command) const;
  int Count(std::string_view command) const { return std::ssize(Of(command)); }
  /// The latest request of a command. It throws when there is none.
  Request Last(std::string_view command) const;
  /// The commands of all requests but pings and analytics.
  std::vector<std::string> Commands() const;
  void Clear() { *this = {}; }
};

}  // namespace Pelzo::Sandbox
