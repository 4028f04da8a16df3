/*
 * Adds the server's and the jackpot service's side to a reel stage, so that a test can feed badges
 * in and read back what shows. Reply() delivers a spin's message over the link, SetAvailable()
 * tells the registered listener whether the current bet plays for the jackpot, and Badges() puts
 * the visible badges into one string to compare.
 */
#pragma once

#include <fmt/ranges.h>

#include "bonuses/badges/BigActionJackpotSceneController.h"
#include "integration/IProgressiveManager.h"
#include "runtime/drawing/SpriteRenderer.h"
#include "tests/bonuses/nudge/NudgeStage.h"

namespace Pelzo::Games {

/// The reels of a `NudgeStage`, for a test that puts the shared badges beside them as `Badges`.
class BadgeStage : public NudgeStage {
 protected:
  struct Jackpots : IProgressiveManager {
    void Init() override {}
    void RegisterProgressiveMeter(int, IProgressiveMeter&) override {}
    void UnregisterProgressiveMeter(int, IProgressiveMeter&) override {}
    // One listener to a key: a later one takes the place of an earlier.
    void RegisterProgressiveAvailabilityListener(int key, IProgressiveAvailability& one) override {
      listeners[key] = &one;
    }
    void UnregisterProgressiveAvailabilityListener(int key, IProgressiveAvailability&) override {
      listeners.erase(key);
    }
    std::int64_t GetCurrentProgressiveValue(int) override { return 0; }
    void ProcessResets() override {}

    std::map<int, IProgressiveAvailability*> listeners;
  };

  void SetAvailable(bool available) {
    const int key =
        GetProgressiveIdentifier("Game", "Level1", ProgressiveTriggerType::GameTriggered, CURRENT_BET_STOP_INDEX);
    // at() throws unless the scene has already registered a listener for this key.
    jackpots.listeners.at(key)->SetAvailability(available);
  }

  void Reply(const std::string& overlays, const std::string& scene = "BaseGame", const std::string& next = "BaseGame") {
    // The overlays go in as raw JSON, so "null" makes a spin without any.
    link.Deliver(fmt::format(R"({{"command":"machine/spin","data":{{"spinResult":{{"Location":{{"Scene":"{}"}},
      "NextLocation":{{"Scene":"{}"}},"Progressives":{{"Overlays":{}}}}}}}}})",
                             scene, next, overlays));
  }
  void ReplyBadges(const std::string& presence) { Reply(R"({"Level":"Level2","Presence":[)" + presence + "]}"); }

  /// Each badge in sight as "level@reel,row", with "dim" after it if it is. Half stops are the rows -1 and 3.
  std::string Badges() {
    std::vector<std::string> shown;
    for (const auto* badge : scene->FindAllInChildren<BigActionJackpotOverlay>()) {
      if (!badge->Owner().IsActiveInHierarchy()) continue;
      const Vec3 at = badge->GetTransform().WorldPosition();
      const bool dim = badge->Owner().Find<SpriteRenderer>()->color.r < 1;
      // Reels lie 180 apart with the third at 0, rows 149 apart with the middle one at 0: x =
      // -360, y = 149 gives "0,0" and x = 360, y = 298 gives "4,-1".
      shown.push_back(fmt::format("{}@{},{}{}", *badge->Level(), std::lround(at.x / 180) + 2,
                                  1 - std::lround(at.y / 149), dim ? "dim" : ""));
    }
    std::ranges::sort(shown);
    return fmt::to_string(fmt::join(shown, " "));
  }

  Jackpots& jackpots = App().Provide<IProgressiveManager, Jackpots>();
};

}  // namespace Pelzo::Games
