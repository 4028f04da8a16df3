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

INetworkData Envelope(std::string_view command, const INetworkData& params, std::string_view id = NewGuid()) {
  return ObjectData(
      "", {StringData("type", "REQUEST"), StringData("command", command), StringData("requestId", id), params});
}

}  // namespace

ServerRequest::ServerRequest(std::string_view command)
    : INetworkData(Envelope(command, HasToken() ? Params({}) : nullptr)) {}

ServerRequest::ServerRequest(std::string_view command, std::vector<INetworkData> parameters)
    : INetworkData(Envelope(command, Params(std::move(parameters)))) {}

const std::optional<std::string>& ServerRequest::AppToken() { return Instance<IssuedToken>().text; }

void ServerRequest::SetAppToken(std::string token) { Instance<IssuedToken>().text = std::move(token); }

INetworkData ServerRequest::WithCurrentToken(const INetworkData& request) {
  const INetworkData params = request["params"];
  std::vector<INetworkData> parameters(params.begin(), params.end());
  std::erase_if(parameters, [](const INetworkData& parameter) { return parameter.Name() == TokenKey; });
  return Envelope(request.Command(), Params(std::move(parameters)), request.Text("requestId"));
}

}  // namespace Pelzo
