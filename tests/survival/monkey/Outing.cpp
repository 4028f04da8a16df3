#include "tests/survival/monkey/Outing.h"

#include <fmt/ranges.h>

#include "app/Client.h"
#include "casino/lobby/Lobby.h"
#include "devtools/plays/Clues.h"
#include "devtools/plays/ObjectPath.h"
#include "host/content/AssetBundleManager.h"
#include "integration/ICasinoLoader.h"
#include "integration/IGameLayer.h"
#include "runtime/content/Scenes.h"
#include "runtime/core/Screen.h"
#include "tests/support/TestContent.h"
#include "toolkit/buttons/Pressable.h"
#include "toolkit/buttons/PriceGuard.h"

namespace Pelzo::Plays {
namespace {

constexpr std::size_t DiaryLength = 60;

void CollectTouchable(const Object& object, std::vector<const Object*>& found) {
  if (!object.IsActive()) return;
  if (object.Find<IClickTarget>() || object.Find<IPressTarget>() || object.Find<IDragTarget>())
    found.push_back(&object);
  for (std::size_t i = 0; i < object.ChildCount(); ++i) CollectTouchable(object.Child(i), found);
}

}  // namespace

int Setting(const char* name, int usual) { return std::getenv(name) ? std::stoi(std::getenv(name)) : usual; }

Outing::Outing(unsigned seed, const std::string& scenario, double frameLength)
    : actor({.content = BuiltContentFolder(), .startClient = StartClient, .frameLength = frameLength}), dice(seed) {
  Log::SetPrinting(Setting("PELZO_VERBOSE", 0));
  actor.theatre.SetScenario(scenario);
}

// The client forgets the bundle, so that this can happen again.
void Outing::HoldMessages(int failingTries, bool silently) {
  longestHoldEnd = Seconds() + 60;
  const std::string bundle = "casino_splash_winter";
  silently ? Script().Hold(bundle, failingTries) : Script().Miss(bundle, failingTries);
  AssetBundleManager::DiscardAssetBundles({bundle});
  actor.Server().PushToPlayers("pushes/PreloadAssets", fmt::format(R"({{"data": {{"assetIds": ["{}"]}}}})", bundle));
}

void Outing::Note(const std::string& step) {
  diary.push_back(fmt::format("{:9.2f} {}", Seconds(), step));
  Log::Info("{}", diary.back());
  if (diary.size() > DiaryLength) diary.pop_front();
}

std::string Outing::Report(const std::string& pictureName) {
  const std::string report = fmt::format("{}\nThe last steps:\n{}", Clues(actor), fmt::join(diary, "\n"));
  if (const char* folder = std::getenv("PELZO_PICTURES")) {
    std::filesystem::create_directories(folder);
    actor.theatre.TakePicture().SavePng(std::filesystem::path(folder) / (pictureName + ".png"));
  }
  return report;
}

Casino::Lobby* Outing::Lobby() {
  const Object* scene = Scenes::Instance().Find("Lobby");
  const auto isLoadScreen = [](const Object* part) { return part->Find<ICasinoLoader>() != nullptr; };
  return scene && std::ranges::none_of(scene->Children(), isLoadScreen) ? &Gambler::Lobby() : nullptr;
}

Sandbox::PlayerId Outing::Player() {
  const Casino::PlayerModel* player = Gambler::Lobby().Model.Player();
  return player ? std::atoi(player->AccountId.c_str()) : Sandbox::Nobody;
}

// The hourly bonus sells by an offer that it holds.
bool Outing::Sells(const Object* met) {
  if (!met || met->FindInParents<PriceGuard>()) return met;
  const auto* control = met->FindInParents<Pressable>();
  const auto* offer = control ? control->Owner().FindInChildren<PriceGuard>() : nullptr;
  return offer && offer->IsActiveAndEnabled();
}

Gambler* Outing::AtTheMachine() {
  const IGameLayer* game = Existing<IGameLayer>();
  if (!game || !game->Loaded()) return nullptr;
  const bool inGame = Casino::ApplicationState::Instance().InGame();
  if (!inGame || Gambler::Lobby().Locks.Holds(Casino::Lock::Launch)) return nullptr;
  if (const std::pair now{game->GameName(), Player()}; std::exchange(seat, now) != now) {
    gambler.emplace(actor, now.first, now.second);
  }
  return &*gambler;
}

std::optional<Vec2> Outing::PointOn(const std::string& path) {
  const auto found = ObjectPath(path).Find();
  return found.empty() ? std::nullopt : Finger::PointOn(Sight(), *dice.OneOf(found));
}

std::optional<Vec2> Outing::AnyTarget() {
  std::vector<const Object*> things;
  CollectTouchable(App().GetWorld().Root(), things);
  for (const Sight sight; !things.empty(); things.pop_back()) {
    std::swap(things[dice.Below(things.size())], things.back());
    const auto point = Finger::PointOn(sight, *things.back());
    if (!point) continue;
    Note("  at " + things.back()->Path());
    return point;
  }
  return std::nullopt;
}

Vec2 Outing::AnyPoint() {
  const Vec2 share{dice.Between(0, 1), dice.Between(0, 1)};
  return share * Screen::Instance().size;
}

}  // namespace Pelzo::Plays
