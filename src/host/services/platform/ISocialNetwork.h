#pragma once

#include <chrono>
#include <optional>
#include <string>
#include <vector>

#include "runtime/base/Callback.h"

namespace Pelzo {

/// The social network's SDK. Like all outside services it is given to `App().Provide` and answers on the main thread.
class ISocialNetwork {
 public:
  struct AccessToken {
    std::string text;
    std::vector<std::string> permissions;
    std::chrono::system_clock::time_point expiry;
  };

  struct AppRequest {
    std::string title;
    std::string message;
    /// Without any, the user picks friends.
    std::vector<std::string> recipients;
    std::vector<std::string> excluded;
  };

  /// Both are absent when the dialog was cancelled.
  struct AppRequestResult {
    std::optional<std::string> requestId;
    std::optional<std::vector<std::string>> recipients;
  };

  /// A web payment, always for one piece.
  struct Payment {
    std::string product;
    std::string action;
  };

  virtual ~ISocialNetwork() = default;

  /// False while the SDK's own screens hide the game.
  Event<bool> GameShownEvent;

  /// Answers whether it has started.
  virtual void Start(Callback<bool> done) = 0;
  virtual void ReportActivation() = 0;

  /// Absent while nobody is logged in.
  virtual std::optional<AccessToken> CurrentToken() const = 0;
  virtual void LogIn(std::vector<std::string> readPermissions, Callback<> done) = 0;
  virtual void LogOut() = 0;

  virtual void SendAppRequest(AppRequest request, Callback<const AppRequestResult&> done) = 0;
  /// Answers however the dialog ends.
  virtual void ShareLink(std::string url, Callback<> done) = 0;
  /// Answers with the result's JSON text.
  virtual void Pay(Payment payment, Callback<const std::string&> done) = 0;
};

}  // namespace Pelzo
