#include "sandbox/accounts/Accounts.h"

#include "sandbox/Crypto.h"

namespace Pelzo::Sandbox {

Accounts::Accounts(House& house) : house(house) {
  const char* login = "replies/login";
  house.commands.Add({
      {"account/login/guest", {.play = {this, &Accounts::GuestLogin}, .sample = login, .needsSession = false}},
      {"account/login/facebook", {.play = {this, &Accounts::FacebookLogin}, .sample = login, .needsSession = false}},
      {"account/login/email", {.play = {this, &Accounts::EmailLogin}, .sample = login, .needsSession = false}},
      {"account/login/auto", {.play = {this, &Accounts::LogIn}, .sample = login}},
      {"account/authenticate", {.play = {this, &Accounts::Authenticate}}},
      {"account/settings/update", {.play = {this, &Accounts::UpdateSettings}}},
      {"account/push/token", {.hasReply = false}},
      {"account/push/enabled", {.hasReply = false}},
      {"account/rate/us", {.hasReply = false}},
      {"event/acknowledge", {.play = {this, &Accounts::Acknowledge}, .hasReply = false}},
  });
}

PlayerId Accounts::PlayerOf(const Call& call) {
  return Required(credentials.Find(Credential::Session, call.Text("appToken")), "The session is not known.");
}

void Accounts::GuestLogin(Call& call) {
  const std::string device = call.Text("uniqueDeviceId");
  call.player = credentials.Find(Credential::Device, device).value_or(Nobody);
  if (call.player == Nobody) CreatePlayer(call, Credential::Device, device);
  LogIn(call);
}

// There is no social network to ask here, so the token itself is the account's secret. A new one is attached to whoever
// is logged in, or else to the device's guest.
void Accounts::FacebookLogin(Call& call) {
  const std::string token = call.Text("userAccessToken");
  auto present = credentials.Find(Credential::Session, TextAt(call.params, "appToken"));
  if (!present) present = credentials.Find(Credential::Device, TextAt(call.params, "uniqueDeviceId"));
  if (const auto known = credentials.Find(Credential::Facebook, token)) {
    call.player = *known;
  } else if (present && !credentials.Has(*present, Credential::Facebook)) {
    call.player = *present;
    credentials.Attach(*present, Credential::Facebook, token);
    call.data["wasMerged"] = true;
  } else {
    CreatePlayer(call, Credential::Facebook, token);
  }
  house.players.Amend(call.player, {{"alreadyMerged", true}});
  LogIn(call);
}

void Accounts::EmailLogin(Call& call) {
  call.player = credentials.OwnerOf(call.Text("email")).value_or(Nobody);
  if (!credentials.TakePassword(call.player, call.Text("password"))) throw Refused("The address or password is wrong.");
  LogIn(call);
}

// Earlier tokens stay good, as requests that were built with one may still be on their way.
void Accounts::LogIn(Call& call) {
  const std::string token = RandomText();
  credentials.Attach(call.player, Credential::Session, token);
  call.data["appToken"] = token;
  house.events.EndHold(call.player);
  house.LoggedIn(call);
  Authenticate(call);
}

void Accounts::Authenticate(Call& call) {
  // The link may have been lost before the client could say that it had left its game.
  if (TextAt(call.params, "machineId") == "Lobby") house.events.EndHold(call.player);
  house.Authenticated(call);
  call.data["player"] = house.players.CurrentRecord(call.player);
  house.events.PushStored(call);
}

void Accounts::UpdateSettings(Call& call) {
  house.players.Amend(call.player, {{"shareFlag", At(call.params, "shareFlag") == true}});
}

void Accounts::Acknowledge(Call& call) { house.events.Remove(call.player, TextAt(call.params, "passThrough.eventId")); }

void Accounts::CreatePlayer(Call& call, Credential kind, const std::string& secret) {
  call.player = house.players.Create(call.data["player"]);
  call.data["isNewPlayer"] = true;
  credentials.Attach(call.player, kind, secret);
  house.players.Amend(call.player, house.rules.at("newPlayer"));
  for (const Json& event : house.Sample("newPlayerEvents")) {
    house.players.AddCoins(call.player, event["data"].value("coins", std::int64_t{0}));
    house.events.Store(call.player, event);
  }
  house.PlayerCreated(call);
}

}  // namespace Pelzo::Sandbox
