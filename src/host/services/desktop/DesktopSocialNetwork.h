#pragma once

#include "host/services/desktop/StandIn.h"
#include "host/services/platform/ISocialNetwork.h"
#include "runtime/device/SecureStore.h"

namespace Pelzo {

/// A social network with one user, who stays logged in from one start to the next.
class DesktopSocialNetwork : public StandIn, public ISocialNetwork {
 public:
  static constexpr auto ObjectName = "DesktopSocialNetwork";

  ScriptedAnswer start, login, appRequest, share, payment;
  /// Whom the user picks when a dialog names no recipients. Without any, it is somebody new each time.
  std::vector<std::string> friends;
  /// A permission that the user does not grant.
  std::string withheld;
  std::chrono::system_clock::time_point tokenExpiry = std::chrono::system_clock::time_point::max();
  /// Takes the place of the result that `payment` leads to.
  std::optional<std::string> paymentResult;

  // What it was asked.
  int activations = 0;
  std::vector<std::vector<std::string>> logins;
  std::vector<AppRequest> appRequests;
  std::vector<std::string> sharedLinks;
  std::vector<Payment> payments;

  /// By which the user is known, logged in or not.
  static std::string UserToken() { return SecureStore::Instance().LastingId("DesktopSocialToken"); }

  void Start(Callback<bool> done) override;
  void ReportActivation() override { ++activations; }
  std::optional<AccessToken> CurrentToken() const override;
  void LogIn(std::vector<std::string> readPermissions, Callback<> done) override;
  void LogOut() override;
  void SendAppRequest(AppRequest request, Callback<const AppRequestResult&> done) override;
  void ShareLink(std::string url, Callback<> done) override;
  void Pay(Payment request, Callback<const std::string&> done) override;

 private:
  void Grant(const std::vector<std::string>& permissions);
};

}  // namespace Pelzo
