#include "sandbox/GameHost.h"

#include <nlohmann/json.hpp>

#include "sandbox/Demonstration.h"

namespace Pelzo::Sandbox {

using enum Script::Action;

GameHost::GameHost(Script& script, Received& received, const std::filesystem::path& databaseFile, const WebHost& web,
                   std::function<std::int64_t()> clock)
    : script(script), received(received), clock(clock), game(databaseFile, web, clock) {}

Transport::FrameHandler GameHost::Welcome(std::weak_ptr<ILink> link) {
  std::erase_if(links, [](const auto& known) { return known.expired(); });
  links.push_back(link);
  return [this, link, isFirst = true](std::string text) mutable { Handle(link, text, std::exchange(isFirst, false)); };
}

std::vector<std::shared_ptr<ILink>> GameHost::OpenLinks() const {
  std::vector<std::shared_ptr<ILink>> open;
  for (const auto& known : links) {
    if (const auto link = known.lock(); link && link->IsOpen()) open.push_back(link);
  }
  return open;
}

void GameHost::RunWhatIsDue() {
  while (!delayed.empty() && delayed.begin()->first <= clock()) delayed.extract(delayed.begin()).mapped()();
}

void GameHost::Handle(const std::weak_ptr<ILink>& link, const std::string& text, bool isFirst) {
  const Json request = ParseObject(text);
  const std::string command = TextAt(request, "command");
  received.requests.push_back({command, TextAt(request, "requestId"), text});

  // Only its first request tells whether a client has logged in before.
  if (isFirst && script.greets && command != "account/authenticate") Deliver(link, Game::Greeting());

  const auto play = [this, link, request] { Play(link, request); };
  const Script::Rule rule = script.Take(Script::Subject::Request, command);
  if (rule.action == None) play();
  if (rule.action == Delay) delayed.emplace(clock() + std::llround(rule.seconds * 1000), play);
  if (rule.action == Refuse) Deliver(link, Game::Messages(1, Game::Refusal(request, "The script refuses this.")));
  if (rule.action == DropLink) link.lock()->Drop();
}

void GameHost::Play(const std::weak_ptr<ILink>& link, const Json& request) {
  const Game::Messages messages = game.Answer(request);
  Deliver(link, messages);
  if (!script.demonstrates || messages.empty() || At(messages.front(), "data.isNewPlayer") != true) return;
  for (const auto& [due, push] : Demonstration(clock())) {
    delayed.emplace(due, [this, link, pushes = Game::Messages(1, push)] { Deliver(link, pushes); });
  }
}

void GameHost::Deliver(const std::weak_ptr<ILink>& link, Game::Messages messages) {
  const auto target = link.lock();
  for (Json& message : messages) {
    if (target && target->IsOpen()) Send(*target, std::move(message));
  }
}

void GameHost::Send(ILink& link, Json message) {
  message["data"]["serverTime"] = clock();
  const Script::Rule rule = script.Take(Script::Subject::Message, TextAt(message, "command"));
  if (rule.action == Skip) return;
  if (rule.action == DropLink) return link.Drop();
  if (rule.action == Amend) message.merge_patch(Json::parse(rule.json));
  if (rule.action == Replace) {
    for (const char* key : {"type", "success", "data", "passThrough"}) message.erase(key);
    message.update(Json::parse(rule.json));
  }
  link.Send(message.dump());
  if (rule.action == Repeat) link.Send(message.dump());
}

}  // namespace Pelzo::Sandbox
