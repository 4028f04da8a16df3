// Each kind of real message with each key gone wrong. The suite tries a thin slice, and tools/endure all of it.

#include <gtest/gtest.h>

#include <iostream>
#include <regex>
#include <set>

#include "casino/lobby/Lobby.h"
#include "casino/lobby/LobbyView.h"
#include "tests/survival/broken/Damage.h"
#include "tests/survival/broken/Occasions.h"
#include "tests/survival/monkey/WayHome.h"

namespace Pelzo::Plays {
namespace {

using Sandbox::Json;

struct Trial {
  const Occasion* occasion;
  std::string kind;
  Damage damage;
};

class BrokenMessages : public testing::TestWithParam<std::string> {
 protected:
  BrokenMessages() { Begin(); }

  void Begin() {
    outing.emplace(1, "high-roller", 0.1);
    outing->actor.log.Announce("");
    GoHome();
  }

  void GoHome() {
    WayHome way(*outing);
    way.finishesRounds = false, way.patience = 300, way.quiet = 0.5;
    way.Go();
  }

  void Undergo(const Occasion& occasion, const std::function<void(Json&)>& censor) {
    occasion.prepare(*outing);
    outing->Script().censor = [&](Sandbox::PlayerId, Json& message, bool) { censor(message); };
    occasion.provoke(*outing);
    outing->actor.Wait(0.5);
    // That popup is meant to leave no way out but to end the program.
    if (Outing::Lobby() && Outing::Lobby()->Views.IsUp(Casino::LobbyView::AppUpdateRequired))
      outing->actor.theatre.Restart();
    GoHome();
    outing->Script().censor = nullptr;
  }

  /// A rehearsal shows what each occasion brings.
  std::vector<Trial> PlanTrials(const std::vector<Occasion>& occasions) {
    std::vector<Trial> trials;
    std::set<std::string> kinds;
    for (const Occasion& occasion : occasions) {
      Undergo(occasion, [&](const Json& message) {
        const std::string kind = KindOf(message);
        if (!occasion.isAbout(kind) || !kinds.insert(kind).second) return;
        for (const Damage& damage : DamagesTo(message)) {
          // All messages have these read in one place.
          const std::string key = damage.key.to_string();
          const bool isCommon = !key.starts_with("/data/") || key.starts_with("/data/player/") ||
                                key == "/data/serverTime" || key == "/data/debugId";
          if (!isCommon || kinds.size() == 1) trials.push_back({&occasion, kind, damage});
        }
      });
    }
    return trials;
  }

  /// Titles share most keys. The runs side by side note what they take in the folder PELZO_TRIED, so that each is
  /// tried once.
  static bool IsTakenElsewhere(const Trial& trial) {
    const char* tried = std::getenv("PELZO_TRIED");
    const std::string text = std::regex_replace(trial.kind + trial.damage.Text(), std::regex("/[0-9]+"), "/row");
    const std::string name = fmt::format("{:x}", std::hash<std::string>()(text));
    return tried && !std::filesystem::create_directories(std::filesystem::path(tried) / name);
  }

  void Try(const Trial& trial, std::size_t number) {
    const std::string name = fmt::format("Trial {}, {}: {}", number, trial.kind, trial.damage.Text());
    // After a crash, the last line tells of it.
    std::cout << name << std::endl;
    // What the machine's info tells of an earlier bonus would stand in for what the message lacks, and so would the
    // bonus's next reply.
    const bool lasts = OpensBonus(trial.kind);
    if (lasts) Begin();
    try {
      bool isDone = false;
      Undergo(*trial.occasion, [&](Json& message) {
        if (isDone ? !lasts : KindOf(message) != trial.kind) return;
        isDone = true;
        trial.damage.DoTo(message);
      });
      if (!isDone) std::cout << "It did not come." << std::endl;
    } catch (const PlayError& failure) {
      ADD_FAILURE() << name << ": " << failure.what() << outing->Report(fmt::format("{}-{}", GetParam(), number));
      Begin();
    }
  }

  std::optional<Outing> outing;
};

TEST_P(BrokenMessages, NeverCrashTheClientOrBarTheWayHome) {
  const std::vector<Occasion> occasions = OccasionsOf(GetParam(), *outing);
  const std::vector<Trial> trials = PlanTrials(occasions);
  std::cout << "There are " << trials.size() << " trials." << std::endl;
  ASSERT_FALSE(trials.empty());
  for (std::size_t i = Setting("PELZO_FIRST", 50); i < trials.size(); i += Setting("PELZO_EVERY", 101)) {
    if (!IsTakenElsewhere(trials[i])) Try(trials[i], i);
  }
}

std::vector<std::string> Groups() {
  if (const char* group = std::getenv("PELZO_GROUP")) return {group};
  return {"Login", "Pushes", "Velmora"};
}

INSTANTIATE_TEST_SUITE_P(Slice, BrokenMessages, testing::ValuesIn(Groups()),
                         [](const auto& group) { return group.param; });

TEST(RealMessages, DISABLED_AreCollectedForTheLongRun) {
  Log::SetPrinting(false);
  ASSERT_TRUE(std::getenv("PELZO_MESSAGES"));
  CollectRealMessages(std::getenv("PELZO_MESSAGES"));
}

}  // namespace
}  // namespace Pelzo::Plays
