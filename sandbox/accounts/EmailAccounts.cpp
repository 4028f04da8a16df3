#include "sandbox/accounts/EmailAccounts.h"

#include <fmt/format.h>

#include <algorithm>

#include "sandbox/Crypto.h"
#include "sandbox/WebHost.h"

namespace Pelzo::Sandbox {
namespace {

constexpr auto VerificationTopic = "verification";

/// Only what must hold for a mail's header. The client checks the rest.
std::string AddressIn(const Call& call, const char* path) {
  const std::string address = call.Text(path);
  const bool isVisible = std::ranges::all_of(address, [](char c) { return c > ' ' && c <= '~'; });
  if (!isVisible || address.size() > 254 || address.find('@') == address.npos) throw Refused("That is no address.");
  return address;
}

std::string NewPasswordIn(const Call& call, const char* path) {
  const std::string password = call.Text(path);
  if (password.size() < 6) throw Refused("The password is too short.");
  return password;
}

}  // namespace

EmailAccounts::EmailAccounts(House& house, const WebHost& web, Mailbox mailbox)
    : house(house), web(web), mailbox(std::move(mailbox)) {
  house.commands.Add({
      {"account/check/email", {.play = {this, &EmailAccounts::Check}}},
      {"account/add/email", {.play = {this, &EmailAccounts::Add}}},
      {"account/change/email", {.play = {this, &EmailAccounts::ChangeAddress}}},
      {"account/change/password", {.play = {this, &EmailAccounts::ChangePassword}}},
      {"account/reset/password", {.play = {this, &EmailAccounts::ResetPassword}}},
      {"account/verify/email", {.play = {this, &EmailAccounts::MailVerification}}},
  });
  house.LoggedIn += {this, &EmailAccounts::TellWhetherVerified};
  house.Ticked += {this, &EmailAccounts::RewardVerification};
}

bool EmailAccounts::Verify(const std::string& token) {
  const auto player = credentials.Find(Credential::VerificationLink, token);
  if (player && !IsVerified(*player))
    house.memory.Keep(*player, VerificationTopic, {{"verified", true}, {"owed", true}});
  return player.has_value();
}

void EmailAccounts::Check(Call& call) { call.data["available"] = IsFreeFor(call.player, AddressIn(call, "email")); }

void EmailAccounts::Add(Call& call) {
  const std::string address = AddressIn(call, "email");
  if (!IsFreeFor(call.player, address)) throw Refused("The address is taken.");
  // A player who lost the first reply tries again. Without the password, nobody replaces an address in this way.
  if (credentials.AddressOf(call.player)) RequirePassword(call);
  credentials.SetEmail(call.player, address, NewPasswordIn(call, "password"));
  Report(call, address);
}

void EmailAccounts::ChangeAddress(Call& call) {
  const std::string address = AddressIn(call, "newEmail");
  RequirePassword(call);
  if (!IsFreeFor(call.player, address)) throw Refused("The address is taken.");
  credentials.SetEmail(call.player, address, call.Text("password"));
  Report(call, address);
}

void EmailAccounts::ChangePassword(Call& call) {
  RequirePassword(call);
  credentials.SetEmail(call.player, *credentials.AddressOf(call.player), NewPasswordIn(call, "newPassword"));
}

void EmailAccounts::ResetPassword(Call& call) {
  const PlayerId owner = Required(credentials.OwnerOf(call.Text("email")), "The address is not known.");
  const std::string password = RandomText().substr(0, 12);
  credentials.OfferPassword(owner, password);
  mailbox.Send(*credentials.AddressOf(owner), "Your new password",
               "If you did not ask for it, do nothing: your old password holds until this one is used.\n\n" + password);
}

void EmailAccounts::MailVerification(Call& call) {
  const std::string address = Required(credentials.AddressOf(call.player), "The account has no address.");
  const std::string token = RandomText();
  credentials.Attach(call.player, Credential::VerificationLink, token);
  mailbox.Send(
      address, "Verify your address",
      fmt::format("Open this link to verify your address.\n\n{}{}{}", web.Url(), WebHost::VerifyFolder, token));
}

void EmailAccounts::TellWhetherVerified(Call& call) { call.data["emailVerified"] = IsVerified(call.player); }

// The link is opened in a browser, so the coins wait for the player's next tick, and come with their popup.
void EmailAccounts::RewardVerification(Call& call) {
  if (!house.memory.Recall(call.player, VerificationTopic).value("owed", false)) return;
  house.memory.Keep(call.player, VerificationTopic, {{"verified", true}});
  const std::int64_t coins = house.rules.at("emailVerificationCoins");
  house.events.Award(call, coins,
                     {{"command", "EmailVerified"}, {"data", {{"type", "Verified"}, {"coinReward", coins}}}});
}

bool EmailAccounts::IsFreeFor(PlayerId player, const std::string& address) {
  return credentials.OwnerOf(address).value_or(player) == player;
}

bool EmailAccounts::IsVerified(PlayerId player) {
  return house.memory.Recall(player, VerificationTopic).value("verified", false);
}

void EmailAccounts::RequirePassword(const Call& call) {
  if (!credentials.TakePassword(call.player, call.Text("password"))) throw Refused("The password is wrong.");
}

void EmailAccounts::Report(Call& call, const std::string& address) {
  house.players.Amend(call.player, {{"loginEmail", address}});
  call.data["email"] = address;
  credentials.Revoke(call.player, Credential::VerificationLink);
  if (!IsVerified(call.player)) MailVerification(call);
}

}  // namespace Pelzo::Sandbox
