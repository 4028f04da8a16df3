#include "sandbox/Game.h"

#include "runtime/base/Print.h"
#include "sandbox/Reception.h"
#include "sandbox/WebHost.h"
#include "sandbox/accounts/Accounts.h"
#include "sandbox/accounts/EmailAccounts.h"
#include "sandbox/accounts/Terms.h"
#include "sandbox/bonus/DailyBonus.h"
#include "sandbox/bonus/HourlyBonus.h"
#include "sandbox/carousel/Carousel.h"
#include "sandbox/levels/Hints.h"
#include "sandbox/levels/Levels.h"
#include "sandbox/machines/Machines.h"
#include "sandbox/promotions/BuyOneGetOne.h"
#include "sandbox/promotions/Calendar.h"
#include "sandbox/promotions/ExperienceBooster.h"
#include "sandbox/promotions/GoodieBag.h"
#include "sandbox/promotions/InviteFriends.h"
#include "sandbox/promotions/Sales.h"
#include "sandbox/promotions/SpinToWin.h"
#include "sandbox/promotions/Welcome.h"
#include "sandbox/scenarios/Director.h"
#include "sandbox/social/Friends.h"
#include "sandbox/store/Deal.h"
#include "sandbox/store/PiggyBank.h"
#include "sandbox/store/PowerUp.h"
#include "sandbox/store/StickerCard.h"
#include "sandbox/store/Store.h"
#include "sandbox/tournaments/Tournaments.h"
#include "sandbox/vip/VipClub.h"

namespace Pelzo::Sandbox {
namespace {

Json ReplyTo(const Json& request) {
  return {{"type", "RESPONSE"},
          {"command", TextAt(request, "command")},
          {"requestId", TextAt(request, "requestId")},
          {"success", true},
          {"data", Json::object()}};
}

/// A new feature is one more line here. Tests of the link and the start-up do without these, and their pushes.
struct Attractions {
  House& house;
  const Catalogue& catalogue;
  Jackpots& jackpots;
  Store& store;
  const WebHost& web;

  // It stands first, so that a promotion runs before the others hear of the login that starts it.
  Calendar calendar{house};
  Deal deal{house, store};
  Terms terms{house};
  StickerCard stickerCard{house, store};
  PiggyBank piggyBank{house, store, calendar};
  Sales sales{store, calendar};
  Thanks thanks{house, store};
  Friends friends{house, web, thanks};
  GoodieBag goodieBag{house, store, calendar};
  BuyOneGetOne buyOneGetOne{house, store, calendar};
  SpinToWin spinToWin{house, calendar};
  ExperienceBooster experienceBooster{house, calendar};
  InviteFriends inviteFriends{house, calendar, friends};
  OpenTitles openTitles{house, catalogue, calendar};
  Welcome welcome{house, calendar, openTitles};
  HourlyBonus hourlyBonus{house, store, calendar, thanks};
  DailyBonus dailyBonus{house, friends, thanks};
  Levels levels{house, catalogue};
  Hints hints{house};
  VipClub vipClub{house, store};
  PowerUp powerUp{house, store};
  Carousel carousel{house, catalogue};
  Rivals rivals{house, web, catalogue, jackpots};
  // It marks the carousel's tiles.
  Tournaments tournaments{house, calendar, rivals};
};

}  // namespace

/// The director stands last, as a scenario has the last word on a new player.
struct Game::Features {
  House house;
  const WebHost& web;
  const Mailbox mailbox;

  Reception reception{house, web};
  Accounts accounts{house};
  EmailAccounts emailAccounts{house, web, mailbox};
  Store store{house};
  const Catalogue catalogue{house.rules};
  Jackpots jackpots{house, catalogue};
  Machines machines{house, catalogue, jackpots};
  std::unique_ptr<Attractions> attractions =
      house.rules.value("bare", false) ? nullptr
                                       : std::make_unique<Attractions>(house, catalogue, jackpots, store, web);
  Director director{house};
};

Game::Game(const std::filesystem::path& databaseFile, const WebHost& web, Clock clock, const std::string& scenario)
    : features(new Features{
          {databaseFile, std::move(clock), Scenario(scenario)}, web, Mailbox(databaseFile.parent_path())}) {
  // Tests of the link need it, as the one request besides spins that the client keeps while the link is down.
  if (!features->attractions) features->house.commands.Add({{"account/goodie/reward", {.playedOnce = true}}});
}

Game::~Game() = default;

std::int64_t Game::Now() { return features->house.clock(); }

Game::Messages Game::Greeting() const {
  const House& house = features->house;
  Json preload = house.Sample("pushes/PreloadAssets");
  // A bundle that is missing would fail the client's start.
  for (const auto& [id, machine] : features->catalogue) {
    const std::string bundle = Catalogue::BundleOf("casino_games_unlockpopup_", id);
    if (exists(features->web.contentFolder / bundle)) preload["data"]["assetIds"].push_back(bundle);
  }
  return {house.Sample("pushes/GameLoading"), preload, house.Sample("pushes/SplashScreenEvent")};
}

Game::Messages Game::Answer(const Json& request, Seat& seat) {
  try {
    // A refusal must not undo this.
    features->house.time.Keep();
    return features->house.database.Atomically([&] { return UpToDate(Play(request, seat), seat); });
  } catch (const std::exception& failure) {
    if (!dynamic_cast<const Refused*>(&failure)) {
      Print("The sandbox failed at \"{}\": {}\n", TextAt(request, "command"), failure.what());
    }
    return Messages(1, Refusal(request, failure.what()));
  }
}

bool Game::HasPlayed(const Json& request, const Seat& seat) {
  return !features->house.players.Answered(seat.player, TextAt(request, "requestId")).is_null();
}

// What could not be played stays due for the next tick.
Game::Messages Game::Tick(const Seat& seat) try {
  if (seat.player == Nobody) return {};
  features->house.time.Keep();
  return features->house.database.Atomically([&] {
    Call call{.player = seat.player};
    features->house.Ticked(call);
    return UpToDate(call.pushes, seat);
  });
} catch (const std::exception& failure) {
  Print("The sandbox failed at a tick: {}\n", failure.what());
  return {};
}

Game::Messages Game::Push(const Json& push, const Seat& seat) {
  Call call{.player = seat.player};
  features->director.Push(call, push);
  return call.pushes;
}

bool Game::VerifyEmail(const std::string& token) {
  return features->house.database.Atomically([&] { return features->emailAccounts.Verify(token); });
}

Json Game::Refusal(const Json& request, std::string_view reason) {
  Json reply = ReplyTo(request);
  reply["success"] = false;
  reply["data"]["error"] = reason;
  return reply;
}

Game::Messages Game::Play(const Json& request, Seat& seat) {
  House& house = features->house;
  const Command& command = house.commands.Named(TextAt(request, "command"));
  const std::string requestId = TextAt(request, "requestId");
  Call call{.params = At(request, "params")};
  if (command.needsSession) call.player = features->accounts.PlayerOf(call);
  if (command.playedOnce) {
    if (requestId.empty()) throw Refused("requestId is missing.");
    if (Json earlier = house.players.Answered(call.player, requestId); !earlier.is_null()) {
      seat.player = call.player;
      return Messages(1, earlier);
    }
  }

  if (command.sample) call.data = house.Sample(command.sample)["data"];
  if (command.play) command.play(call);

  Json reply = ReplyTo(request);
  reply["data"] = call.data;
  if (command.playedOnce) house.players.KeepAnswer(call.player, requestId, reply);
  if (call.player != Nobody) seat.player = call.player;

  Messages messages = std::move(call.pushesBeforeReply);
  if (command.hasReply) messages.push_back(reply);
  messages.insert(messages.end(), call.pushes.begin(), call.pushes.end());
  return messages;
}

Game::Messages Game::UpToDate(Messages messages, const Seat& seat) {
  for (Json& message : messages) {
    if (At(message, "data.player").is_object())
      message["data"]["player"] = features->house.players.CurrentRecord(seat.player);
  }
  return messages;
}

}  // namespace Pelzo::Sandbox
