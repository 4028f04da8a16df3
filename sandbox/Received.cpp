#include "sandbox/Received.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "sandbox/Json.h"

namespace Pelzo::Sandbox {

std::string Request::Param(std::string_view path) const {
  const Json value = At(At(ParseObject(text), "params"), path);
  return value.is_string() ? value.get<std::string>() : value.dump();
}

std::vector<std::string> Request::ParamNames() const {
  const Json params = At(ParseObject(text), "params");
  std::vector<std::string> names;
  for (const auto& member : params.items()) names.push_back(member.key());
  return names;
}

std::vector<Request> Received::Of(std::string_view command) const {
  std::vector<Request> matches;
  for (const Request& request : requests) {
    if (request.command == command) matches.push_back(request);
  }
  return matches;
}

Request Received::Last(std::string_view command) const {
  const auto matches = Of(command);
  if (matches.empty()) throw std::out_of_range(fmt::format("The sandbox has received no \"{}\".", command));
  return matches.back();
}

std::vector<std::string> Received::Commands() const {
  std::vector<std::string> commands;
  for (const Request& request : requests) {
    if (request.command != "application/ping" && request.command != "analytics/event")
      commands.push_back(request.command);
  }
  return commands;
}

}  // namespace Pelzo::Sandbox
