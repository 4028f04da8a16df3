#include "sandbox/simulate/Visitor.h"

namespace Pelzo::Sandbox {
namespace {

constexpr std::int64_t TimePerRequest = 4'000;
/// The server ticks once a second, and that is most of its work. Once a minute pays as much.
constexpr int RequestsPerTick = 15;

/// Where the events of what playing brings name their coins.
constexpr std::pair<const char*, const char*> Rewards[] = {
    {"LevelUp", "totalCoinRewards"},
    {"TriggerPromoSpinToWinRewardPopup", "spinReward"},
    {"TournamentComplete", "playerResult.reward"},
};

}  // namespace

void Visitor::Arrive() { TakeWhatIsFree(Ask("account/login/guest", {{"uniqueDeviceId", device}})); }

void Visitor::ArriveWithFriends() {
  const Json login = Ask("account/login/facebook", {{"userAccessToken", device}, {"uniqueDeviceId", device}});
  TakeWhatIsFree(login);
  Json friends = Json::array();
  for (const Json& each : At(login, "data.gifting.playingFriends")) friends.push_back(each.at("fbId"));
  for (const char* command : {"gift/send", "gift/ask"}) Ask(command, {{"ids", friends}});
  // The network makes up an id for whoever is invited.
  for (int i = 0; i < 3; ++i) Ask("invite/send", {{"ids", {std::to_string(lastRequest)}}});
}

void Visitor::Play(const std::string& title, std::int64_t duration, const ChooseBet& chooseBet) {
  const std::int64_t end = now + duration;
  const Json info = At(Ask("machine/info", {{"machineId", title}}), "data.machineInfo");
  while (now < end) {
    std::vector<std::int64_t> stops;
    for (const Json& stop : info.at("BetStops")) {
      if (stop.at("level") <= Level()) stops.push_back(stop.at("totalWager"));
    }
    lowestBet = stops.front();
    if (!CanPlay()) Ask("minigame/play/HourlyBonusMinigame");
    if (!CanPlay()) break;
    std::optional<int> stop = chooseBet(stops);
    if (!stop) {
      PassTime();
      continue;
    }
    while (stops[*stop] > Coins()) --*stop;
    const Json bet = {{"BetStopIndex", static_cast<unsigned>(*stop)}};
    const Json reply = Ask("machine/spin", {{"machineId", title}, {"BetInformation", bet}});
    if (reply.at("success") != true) throw std::runtime_error("A spin was refused: " + reply.dump());
    staked += stops[*stop];
    FinishRound(title, reply);
  }
  Ask("machine/exit");
}

void Visitor::FinishRound(const std::string& title, const Json& reply) {
  Json next = At(reply, "data.spinResult.NextLocation");
  for (int turn = 0; At(next, "UseSameBet") == true; ++turn) {
    // Where there is something to pick, they take one thing after another.
    const Json more = Ask("machine/spin", {{"machineId", title},
                                           {"ClientResponse", {{"pick", std::to_string(turn)}}},
                                           {"powerhitData", {{"PickedIndices", Json::object()}}}});
    if (more.at("success") != true) throw std::runtime_error("A bonus was refused: " + more.dump());
    next = At(more, "data.spinResult.NextLocation");
  }
}

Json Visitor::Ask(const std::string& command, Json params) {
  params["appToken"] = token;
  const std::string id = std::to_string(++lastRequest);
  const auto messages = game.Answer({{"command", command}, {"requestId", id}, {"params", params}}, seat);
  Read(messages);
  PassTime();
  const auto reply = std::ranges::find(messages, id, [](const Json& message) { return TextAt(message, "requestId"); });
  return reply == messages.end() ? Json() : *reply;
}

void Visitor::PassTime() {
  now += TimePerRequest;
  if (++moments % RequestsPerTick == 0) Read(game.Tick(seat));
}

void Visitor::Read(const Game::Messages& messages) {
  for (const Json& message : messages) {
    if (const std::string given = TextAt(message, "data.appToken"); !given.empty()) token = given;
    if (At(message, "data.player").is_object()) player.update(message["data"]["player"]);
    for (const auto& [command, coins] : Rewards) {
      if (TextAt(message, "command") == command) rewarded += At(At(message, "data"), coins).get<std::int64_t>();
    }
    if (TextAt(message, "type") != "RESPONSE") news[TextAt(message, "command")] = At(message, "data");
    if (message.contains("passThrough")) {
      Json params = {{"passThrough", message["passThrough"]}, {"appToken", token}};
      Read(game.Answer({{"command", "event/acknowledge"}, {"requestId", device}, {"params", params}}, seat));
    }
  }
}

void Visitor::TakeWhatIsFree(const Json& login) {
  Json gifts = Json::array();
  for (const Json& gift : At(login, "data.gifting.gifts")) gifts.push_back(gift.at("id"));
  if (!gifts.empty()) Ask("gift/collect", {{"ids", gifts}});
  Ask("minigame/play/DailyBonusMinigame");
  Ask("minigame/play/HourlyBonusMinigame");
}

}  // namespace Pelzo::Sandbox
