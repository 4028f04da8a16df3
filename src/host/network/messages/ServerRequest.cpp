#include "host/network/messages/ServerRequest.h"

#include "runtime/core/Random.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {
namespace {

constexpr std::string_view TokenKey = "appToken";

struct IssuedToken {
  std::optional<std::string> text;
};

bool HasToken() { return !ServerRequest::AppToken().value_or("").empty(); }

INetworkData Params(std::vector<INetworkData> parameters) {
  if (HasToken() && std::ranges::find(parameters, TokenKey, &INetworkData::Name) == parameters.end()) {
    parameters.insert(parameters.begin(), StringData(TokenKey, *ServerRequest::AppToken()));
  }
  return ObjectData("params", std::move(parameters));
}

INetworkData Envelope(std::string_view command, const INetworkData& params) {
  return ObjectData(
      "", {StringData("type", "REQUEST"), StringData("command", command), StringData("requestId", NewGuid()), params});
}

}  // namespace

ServerRequest::ServerRequest(std::string_view command)
    : INetworkData(Envelope(command, HasToken() ? Params({}) : nullptr)) {}

ServerRequest::ServerRequest(std::string_view command, std::vector<INetworkData> parameters)
    : INetworkData(Envelope(command, Params(std::move(parameters)))) {}

const std::optional<std::string>& ServerRequest::AppToken() { return Instance<IssuedToken>().text; }

void ServerRequest::SetAppToken(std::string token) { Instance<IssuedToken>().text = std::move(token); }

}  // namespace Pelzo
