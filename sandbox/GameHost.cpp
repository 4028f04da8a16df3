#include "sandbox/GameHost.h"

#include <nlohmann/json.hpp>

namespace Pelzo::Sandbox {

using enum Script::Action;

GameHost::GameHost(Script& script, Received& received, const std::filesystem::path& databaseFile, const WebHost& web,
                   Clock clock, const std::string& scenario)
    : script(script), received(received), game(databaseFile, web, std::move(clock), scenario) {}

Transport::FrameHandler GameHost::Welcome(std::weak_ptr<ILink> link) {
  std::erase_if(clients, [](const auto& known) { return known->link.expired(); });
  const auto client = clients.emplace_back(std::make_shared<Client>(Client{.link = link}));
  return
      [this, client, isFirst = true](std::string text) mutable { Handle(client, text, std::exchange(isFirst, false)); };
}

std::vector<std::shared_ptr<ILink>> GameHost::OpenLinks() const {
  std::vector<std::shared_ptr<ILink>> open;
  for (const auto& client : clients) {
    if (const auto link = client->link.lock(); link && link->IsOpen()) open.push_back(link);
  }
  return open;
}

void GameHost::RunWhatIsDue() {
  while (!delayed.empty() && delayed.begin()->first <= game.Now()) delayed.extract(delayed.begin()).mapped()();
  if (game.Now() < nextTick) return;
  nextTick = game.Now() + 1000;
  DeliverToEach([&](const Game::Seat& seat) { return game.Tick(seat); });
}

void GameHost::PushToPlayers(const Json& push) {
  DeliverToEach([&](const Game::Seat& seat) { return game.Push(push, seat); });
}

void GameHost::Handle(const std::shared_ptr<Client>& client, const std::string& text, bool isFirst) {
  const Json request = ParseObject(text);
  const std::string command = TextAt(request, "command");
  received.requests.push_back({command, TextAt(request, "requestId"), text});

  // Only its first request tells whether a client has logged in before.
  if (isFirst && script.greets && command != "account/authenticate") Deliver(*client, game.Greeting());

  const auto play = [this, client, request] { Play(*client, request); };
  const Script::Rule rule = script.Take(Script::Subject::Request, command);
  if (rule.action == None) play();
  if (rule.action == Delay) delayed.emplace(game.Now() + std::llround(rule.seconds * 1000), play);
  if (rule.action == Refuse) {
    // A client that has lost the answer asks again, and no server refuses what it has played.
    if (game.HasPlayed(request, client->seat)) return play();
    Deliver(*client, Game::Messages(1, Game::Refusal(request, "The script refuses this.")));
  }
  if (rule.action == DropLink) client->link.lock()->Drop();
}

void GameHost::Play(Client& client, const Json& request) {
  const Game::Messages messages = game.Answer(request, client.seat);
  if (!messages.empty() && At(messages.front(), "success") == false) {
    received.refusals.push_back(TextAt(request, "command") + ": " + TextAt(messages.front(), "data.error"));
  }
  Deliver(client, messages);
}

void GameHost::DeliverToEach(const std::function<Game::Messages(const Game::Seat&)>& messagesFor) {
  for (const auto& client : clients) {
    if (const auto link = client->link.lock(); link && link->IsOpen()) Deliver(*client, messagesFor(client->seat));
  }
}

void GameHost::Deliver(const Client& client, Game::Messages messages) {
  const auto target = client.link.lock();
  for (Json& message : messages) {
    message["data"].update({{"serverTime", game.Now()}, {"debugId", std::to_string(++messagesSent)}});
    const bool linkIsOpen = target && target->IsOpen();
    if (script.censor) script.censor(client.seat.player, message, linkIsOpen);
    if (linkIsOpen) Send(*target, std::move(message));
  }
}

void GameHost::Send(ILink& link, Json message) {
  const Script::Rule rule = script.Take(Script::Subject::Message, TextAt(message, "command"));
  if (rule.action == Skip) return;
  if (rule.action == DropLink) return link.Drop();
  if (rule.action == Amend) message.merge_patch(Json::parse(rule.json));
  if (rule.action == Replace) {
    for (const char* key : {"type", "success", "data", "passThrough"}) message.erase(key);
    message.update(Json::parse(rule.json));
  }
  if (script.handwriting) script.handwriting(message);
  link.Send(message.dump());
  if (rule.action == Repeat) link.Send(message.dump());
}

}  // namespace Pelzo::Sandbox
