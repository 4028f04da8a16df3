/*
 * Plays a social network whose login is nothing but a stored list of permissions: `LogIn` writes
 * it through `Grant`, `CurrentToken` reads it back and `LogOut` deletes it. Each dialog notes its
 * request at once and answers later, as its script says.
 */
#include "host/services/desktop/DesktopSocialNetwork.h"

#include <fmt/ranges.h>

#include <set>

#include "runtime/base/Text.h"
#include "runtime/core/Random.h"
#include "runtime/device/SettingsStore.h"

namespace Pelzo {
namespace {

/// Present while the user is logged in: the permissions granted, divided by commas.
constexpr auto PermissionsKey = "DesktopSocialPermissions";

std::string PaymentResultOf(Outcome outcome) {
  if (outcome == Outcome::Succeed) return R"({"response":{"status":"completed"}})";
  // Doubled braces stand for single ones in the output, so a cancelled payment gives
  // {"response":{"error_code":1383010}}.
  return fmt::format(R"({{"response":{{"error_code":{}}}}})", outcome == Outcome::Cancel ? 1383010 : 1);
}

}  // namespace

void DesktopSocialNetwork::Start(Callback<bool> done) {
  Answer(start, [done](Outcome outcome) { done(outcome == Outcome::Succeed); });
}

std::optional<ISocialNetwork::AccessToken> DesktopSocialNetwork::CurrentToken() const {
  const SettingsStore& settings = SettingsStore::Instance();
  if (!settings.Has(PermissionsKey)) return std::nullopt;
  return AccessToken{UserToken(), Split(settings.GetText(PermissionsKey), ','), tokenExpiry};
}

void DesktopSocialNetwork::LogIn(std::vector<std::string> readPermissions, Callback<> done) {
  logins.push_back(readPermissions);
  Answer(login, [this, readPermissions, done](Outcome outcome) {
    if (outcome == Outcome::Succeed) Grant(readPermissions);
    done();
  });
}

void DesktopSocialNetwork::Grant(const std::vector<std::string>& permissions) {
  std::set granted(permissions.begin(), permissions.end());
  granted.erase(withheld);
  // Earlier grants join after `withheld` is taken out, so a permission granted before stays
  // granted. The set sorts and drops duplicates: "email,likes" stored and "email" asked for again
  // leaves "email,likes".
  if (const auto token = CurrentToken()) granted.insert(token->permissions.begin(), token->permissions.end());
  SettingsStore::Instance().SetText(PermissionsKey, fmt::to_string(fmt::join(granted, ",")));
}

void DesktopSocialNetwork::LogOut() { SettingsStore::Instance().Delete(PermissionsKey); }

void DesktopSocialNetwork::SendAppRequest(AppRequest request, Callback<const AppRequestResult&> done) {
  appRequests.push_back(request);
  auto recipients = request.recipients.empty() ? friends : request.recipients;
  if (recipients.empty()) recipients = {NewGuid()};
  std::erase_if(recipients, [&](const std::string& id) { return std::ranges::count(request.excluded, id) > 0; });
  Answer(appRequest, [recipients, done](Outcome outcome) {
    const bool sent = outcome == Outcome::Succeed && !recipients.empty();
    done(sent ? AppRequestResult{NewGuid(), recipients} : AppRequestResult{});
  });
}

void DesktopSocialNetwork::ShareLink(std::string url, Callback<> done) {
  sharedLinks.push_back(std::move(url));
  Answer(share, [done] { done(); });
}

void DesktopSocialNetwork::Pay(Payment request, Callback<const std::string&> done) {
  payments.push_back(std::move(request));
  // A set `paymentResult` wins over the outcome, but the script still decides when the answer
  // comes and whether it comes.
  Answer(payment, [this, done](Outcome outcome) { done(paymentResult.value_or(PaymentResultOf(outcome))); });
}

}  // namespace Pelzo
