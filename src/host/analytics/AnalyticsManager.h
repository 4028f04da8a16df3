#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Pelzo {

/// What every interface event tells of its element.
struct UIEventParameters {
  std::optional<std::string> UniqueId;
  std::optional<std::string> Description;
  std::optional<std::string> Value;
};

/// Tells the game server what the player sees and does. Nothing waits for a reply, and while the link is down the
/// events are dropped.
namespace AnalyticsManager {

constexpr auto SceneGame = "slot_game";
constexpr auto SceneLobby = "lobby";

enum class UIExitCondition { Auto, CloseButton, CTA };
enum class LoadProgress { Application, Slot };

// Interface events name the game as their scene while one is loaded, and otherwise the lobby.
void SendClickEvent(const UIEventParameters& element);
void SendOpenEvent(const UIEventParameters& element, bool automatic);
void SendCloseEvent(const UIEventParameters& element, std::optional<UIExitCondition> exitCondition);

void SendLobbyLoadedEvent();
void SendGameLoadedEvent(const std::string& gameId);
/// A count of intervals or seconds for which the load named `id` has lasted.
void SendLoadIntervalEvent(const std::string& id, int progress);
void SendLoadProgressEvent(LoadProgress type, int percent, const std::optional<std::string>& contentId = {});

/// "InviteFriends" gives "invite_friends".
std::string FormatNameString(std::string_view name);
std::string UIExitConditionToString(UIExitCondition exitCondition);

}  // namespace AnalyticsManager
}  // namespace Pelzo
