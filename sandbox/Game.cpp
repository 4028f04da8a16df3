#include "sandbox/Game.h"

#include <map>
#include <nlohmann/json.hpp>

#include "sandbox/Crypto.h"
#include "sandbox/Samples.h"
#include "sandbox/WebHost.h"

namespace Pelzo::Sandbox {
namespace {

/// Ends a request with an error reply and undoes what it has changed.
struct Refused : std::runtime_error {
  using runtime_error::runtime_error;
};

template <class T>
T Required(const std::optional<T>& value, const char* reason) {
  if (!value) throw Refused(reason);
  return *value;
}

Json ReplyTo(const Json& request) {
  return {{"type", "RESPONSE"},
          {"command", TextAt(request, "command")},
          {"requestId", TextAt(request, "requestId")},
          {"success", true},
          {"data", Json::object()}};
}

Json ProductsOnSale() { return At(Sample("pushes/StoreInventoryUpdate"), "data.coinStore.inventory"); }

/// The product that a receipt of the desktop's stand-in store is good for, or null.
Json ProductPaidFor(const std::string& productId, const Json& receipt) {
  if (TextAt(receipt, "store") != "desktop" || TextAt(receipt, "transactionId").empty()) return {};
  for (const Json& product : ProductsOnSale()) {
    if (product["id"] == productId && product["storeId"] == At(receipt, "storeId")) return product;
  }
  return {};
}

}  // namespace

/// One request on its way through the rules.
struct Game::Call {
  const Json& params;
  PlayerId player = 0;
  Json data = Json::object();
  Messages pushes;

  std::string Text(const char* key) const {
    const std::string text = TextAt(params, key);
    if (text.empty()) throw Refused(std::string(key) + " is missing.");
    return text;
  }

  std::int64_t Count(const char* path) const {
    const Json& value = At(params, path);
    if (!value.is_number_unsigned() || value > std::numeric_limits<std::int32_t>::max()) {
      throw Refused(std::string(path) + " is not a count.");
    }
    return value;
  }
};

struct Game::Command {
  void (Game::*play)(Call&) = nullptr;
  /// The sample that its reply's "data" starts from.
  const char* sample = nullptr;
  bool needsSession = true;
  bool hasReply = true;
  /// A repeated request id gets the first reply again.
  bool playedOnce = false;
};

const Game::Command& Game::CommandOf(const Json& request) {
  static const std::map<std::string, Command> commands = {
      {"application/ping", {.needsSession = false}},
      {"application/assetMap", {.play = &Game::AssetMap, .sample = "replies/assetMap", .needsSession = false}},
      {"application/deeplink", {}},
      {"application/log/error", {.needsSession = false, .hasReply = false}},
      {"analytics/event", {.needsSession = false, .hasReply = false}},
      {"account/login/guest", {.play = &Game::GuestLogin, .sample = "replies/login", .needsSession = false}},
      {"account/login/facebook", {.play = &Game::FacebookLogin, .sample = "replies/login", .needsSession = false}},
      {"account/login/email", {.play = &Game::EmailLogin, .sample = "replies/login", .needsSession = false}},
      {"account/login/auto", {.play = &Game::LogIn, .sample = "replies/login"}},
      {"account/authenticate", {.play = &Game::Authenticate}},
      {"account/add/email", {.play = &Game::AddEmail}},
      {"account/settings/update", {.play = &Game::UpdateSettings}},
      {"account/accept/gdrp", {}},
      {"account/goodie/reward", {.playedOnce = true}},
      {"account/push/token", {.hasReply = false}},
      {"account/push/enabled", {.hasReply = false}},
      {"account/rate/us", {.hasReply = false}},
      {"event/acknowledge", {.play = &Game::Acknowledge, .hasReply = false}},
      {"ecommerce/validate/receipt", {.play = &Game::ValidateReceipt, .hasReply = false}},
      {"gift/send", {}},
      {"gift/ask", {}},
      {"invite/send", {}},
      {"machine/info", {}},
      {"machine/exit", {}},
      {"machine/powerHitData/set", {}},
      {"machine/spin", {.play = &Game::Spin, .sample = "replies/spin", .playedOnce = true}},
      {"machine/spin/cheat", {.play = &Game::Spin, .sample = "replies/spin", .playedOnce = true}},
  };
  const auto found = commands.find(TextAt(request, "command"));
  if (found == commands.end()) throw Refused("The sandbox does not know this command.");
  return found->second;
}

Game::Game(const std::filesystem::path& databaseFile, const WebHost& web, std::function<std::int64_t()> clock)
    : database(databaseFile), web(web), clock(std::move(clock)) {}

Game::Messages Game::Greeting() {
  return {Sample("pushes/GameLoading"), Sample("pushes/PreloadAssets"), Sample("pushes/SplashScreenEvent")};
}

Game::Messages Game::Answer(const Json& request) {
  try {
    return database.Atomically([&] { return Play(request); });
  } catch (const std::exception& failure) {
    return Messages(1, Refusal(request, failure.what()));
  }
}

Json Game::Refusal(const Json& request, std::string_view reason) {
  Json reply = ReplyTo(request);
  reply["success"] = false;
  reply["data"]["error"] = reason;
  return reply;
}

Game::Messages Game::Play(const Json& request) {
  const Command& command = CommandOf(request);
  const std::string requestId = TextAt(request, "requestId");
  Call call{.params = At(request, "params")};
  if (command.needsSession) {
    call.player = Required(players.Find(Credential::Session, call.Text("appToken")), "The session is not known.");
  }
  if (command.playedOnce) {
    if (requestId.empty()) throw Refused("requestId is missing.");
    if (const Json earlier = players.Answered(call.player, requestId); !earlier.is_null()) return Messages(1, earlier);
  }

  if (command.sample) call.data = Sample(command.sample)["data"];
  if (command.play) (this->*command.play)(call);

  Json reply = ReplyTo(request);
  reply["data"] = call.data;
  if (command.playedOnce) players.KeepAnswer(call.player, requestId, reply);
  if (command.hasReply) call.pushes.insert(call.pushes.begin(), reply);
  return call.pushes;
}

void Game::AssetMap(Call& call) {
  Json& mapping = call.data["map"][0];
  const std::string hash = web.ContentHash(mapping["fileName"]);
  mapping["location"] = web.Url() + "/content/";
  mapping["hash"] = hash;
  call.data["assetMapTimestamp"] = hash;
}

void Game::GuestLogin(Call& call) {
  const std::string device = call.Text("uniqueDeviceId");
  call.player = players.Find(Credential::Device, device).value_or(0);
  if (!call.player) CreatePlayer(call, Credential::Device, device);
  LogIn(call);
}

// There is no social network to ask here, so the token itself is the account's secret.
void Game::FacebookLogin(Call& call) {
  const std::string token = call.Text("userAccessToken");
  const auto guest = players.Find(Credential::Device, TextAt(call.params, "uniqueDeviceId"));
  if (const auto known = players.Find(Credential::Facebook, token)) {
    call.player = *known;
  } else if (guest && !players.Has(*guest, Credential::Facebook)) {
    call.player = *guest;
    players.Attach(*guest, Credential::Facebook, token);
  } else {
    CreatePlayer(call, Credential::Facebook, token);
  }
  LogIn(call);
}

void Game::EmailLogin(Call& call) {
  call.player =
      Required(players.FindByEmail(call.Text("email"), call.Text("password")), "The address or password is wrong.");
  LogIn(call);
}

// Earlier tokens stay good: a request that the client holds is sent again with the token it was built with.
void Game::LogIn(Call& call) {
  const std::string token = RandomText();
  players.Attach(call.player, Credential::Session, token);
  call.data["appToken"] = token;
  call.data["inventory"] = ProductsOnSale();
  call.pushes.push_back(Sample("pushes/StoreInventoryUpdate"));
  Authenticate(call);
}

void Game::Authenticate(Call& call) {
  call.data["player"] = CurrentRecord(call.player);
  for (const Json& event : players.Events(call.player)) PushEvent(call, event);
}

void Game::AddEmail(Call& call) {
  if (!players.AttachEmail(call.player, call.Text("email"), call.Text("password"))) {
    throw Refused("The address is taken.");
  }
}

void Game::UpdateSettings(Call& call) {
  Json record = players.Record(call.player);
  record["shareFlag"] = At(call.params, "shareFlag") == true;
  players.SetRecord(call.player, record);
}

void Game::Acknowledge(Call& call) { players.RemoveEvent(call.player, TextAt(call.params, "passThrough.eventId")); }

void Game::Spin(Call& call) {
  // A free game's spin and a bonus pick carry no bet.
  if (call.params.contains("BetInformation")) {
    AddCoins(call.player, -call.Count("BetInformation.CreditsPerLine") * call.Count("BetInformation.LinesPlayed"));
  }
  call.data["player"] = CurrentRecord(call.player);
}

// A receipt that comes again is still good, so that the client can finish its purchase, but delivers nothing.
void Game::ValidateReceipt(Call& call) {
  const std::string productId = call.Text("productId");
  const Json receipt = ParseObject(TextAt(call.params, "receipt"));
  const Json product = ProductPaidFor(productId, receipt);

  Json verdict = Sample(product.is_null() ? "pushes/PurchaseValidationFailure" : "pushes/PurchaseValidationSuccess");
  verdict["data"]["productId"] = productId;
  call.pushes.push_back(verdict);
  if (product.is_null() || !players.Redeem(TextAt(receipt, "transactionId"))) return;

  const std::int64_t coins = At(product, "deliverables.Coins.totalAmount");
  AddCoins(call.player, coins);
  const Json delivery = {{"command", "PurchaseCoins"}, {"data", {{"delivered", {{"coins", coins}}}}}};
  PushEvent(call, QueueEvent(call.player, delivery));
}

void Game::CreatePlayer(Call& call, Credential kind, const std::string& secret) {
  call.player = players.Create(call.data["player"]);
  call.data["isNewPlayer"] = true;
  players.Attach(call.player, kind, secret);
  for (const Json& event : Sample("newPlayerEvents")) {
    AddCoins(call.player, event["data"].value("coins", std::int64_t{0}));
    QueueEvent(call.player, event);
  }
}

Json Game::QueueEvent(PlayerId player, Json event) {
  const std::string id = RandomText();
  event["type"] = "EVENT";
  event["requestId"] = id;
  event["passThrough"] = {{"eventId", id}, {"queuedTime", clock()}};
  players.AddEvent(player, id, event);
  return event;
}

// The balance goes with an event, since the client takes the event's coins off it until the event is shown.
void Game::PushEvent(Call& call, Json event) {
  event["data"]["player"] = CurrentRecord(call.player);
  call.pushes.push_back(std::move(event));
}

void Game::AddCoins(PlayerId player, std::int64_t coins) {
  Json record = players.Record(player);
  const std::int64_t balance = record["coins"].get<std::int64_t>() + coins;
  if (balance < 0) throw Refused("The player has too few coins.");
  record["coins"] = balance;
  players.SetRecord(player, record);
}

Json Game::CurrentRecord(PlayerId player) {
  Json record = players.Record(player);
  record["updatedTime"] = clock();
  return record;
}

}  // namespace Pelzo::Sandbox
