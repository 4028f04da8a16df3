#pragma once

#include "host/network/messages/NetworkData.h"

namespace Pelzo {

/// A command with its parameters, in the envelope that the game server expects. It never changes, so the link can send
/// it again. Each kind of request is a function that returns one:
///
///     ServerRequest CheckEmailRequest(std::string_view email) {
///       return {ServerCommands::CheckEmail, {StringData("email", email)}};
///     }
class ServerRequest : public INetworkData {
 public:
  /// Has "params" only once there is a token to put there.
  explicit ServerRequest(std::string_view command);
  /// The token goes before the parameters, unless they bring their own. Absent ones are left out.
  ServerRequest(std::string_view command, std::vector<INetworkData> parameters);

  std::string RequestId() const { return Text("requestId"); }

  /// The token that the server last issued to this application, if it has issued one. Only the link sets it.
  static const std::optional<std::string>& AppToken();
  static void SetAppToken(std::string token);
  /// The same request, with its id, and with that token in place of the one that it was made with.
  static INetworkData WithCurrentToken(const INetworkData& request);
};

}  // namespace Pelzo
