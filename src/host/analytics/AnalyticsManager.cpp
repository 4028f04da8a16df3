/*
 * Builds analytics events and sends them to the game server. Interface events pass through
 * SendUIEvent, which puts the element's id and the scene in front, and loading events pass through
 * SendLoadEvent. Both end in Send, which wraps type, name and parameters in one server command or
 * drops the event. No state is kept between events.
 */
#include "host/analytics/AnalyticsManager.h"

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerRequest.h"
#include "integration/IGameLayer.h"
#include "runtime/base/Text.h"

namespace Pelzo::AnalyticsManager {
namespace {

void Send(std::string_view type, std::string_view name, std::vector<INetworkData> parameters) {
  // Panels also close as the application ends, when nothing can be created any more.
  IServerProxy* server = NetworkManager::ExistingGameServer();
  if (!server || App().IsQuitting()) return;
  server->CallServer(
      ServerRequest(ServerCommands::SendAnalytic, {StringData("event_type", type), StringData("event_name", name),
                                                   ObjectData("event_params", std::move(parameters))}));
}

void SendUIEvent(std::string_view name, const UIEventParameters& element, std::vector<INetworkData> details) {
  const IGameLayer* gameLayer = Existing<IGameLayer>();
  // A game layer that exists but has not finished loading still counts as the lobby.
  const char* scene = gameLayer && gameLayer->Loaded() ? SceneGame : SceneLobby;
  details.insert(details.begin(), {StringData("ui_id", element.UniqueId), StringData("scene", scene)});
  Send("user_interface", name, std::move(details));
}

void SendLoadEvent(std::string_view name, std::vector<INetworkData> parameters) {
  Send("loading", name, std::move(parameters));
}

INetworkData DescriptionOf(const UIEventParameters& element) { return StringData("description", element.Description); }
INetworkData ValueOf(const UIEventParameters& element) { return StringData("value", element.Value); }

}  // namespace

void SendClickEvent(const UIEventParameters& element) {
  SendUIEvent("ui_clicked", element, {ValueOf(element), DescriptionOf(element)});
}

void SendOpenEvent(const UIEventParameters& element, bool automatic) {
  SendUIEvent("ui_opened", element, {BoolData("auto_open", automatic), DescriptionOf(element), ValueOf(element)});
}

void SendCloseEvent(const UIEventParameters& element, std::optional<UIExitCondition> exitCondition) {
  // Without a condition the parameter is still sent, just without a text, so the event keeps its
  // shape.
  const auto text = exitCondition ? std::optional(UIExitConditionToString(*exitCondition)) : std::nullopt;
  SendUIEvent("ui_closed", element, {StringData("exit_condition", text), DescriptionOf(element), ValueOf(element)});
}

void SendLobbyLoadedEvent() { SendLoadEvent("scene_loaded", {StringData("scene", SceneLobby)}); }

void SendGameLoadedEvent(const std::string& gameId) {
  SendLoadEvent("scene_loaded", {StringData("scene", SceneGame), StringData("content_id", gameId)});
}

void SendLoadIntervalEvent(const std::string& id, int progress) {
  SendLoadEvent("load_interval", {StringData("type", id), IntData("percent", progress)});
}

void SendLoadProgressEvent(LoadProgress type, int percent, const std::optional<std::string>& contentId) {
  // A slot load uses the name of the game scene as its type. Without a content id, a null entry
  // takes its place in the list.
  SendLoadEvent("load_progress",
                {StringData("type", type == LoadProgress::Slot ? SceneGame : "application"),
                 contentId ? StringData("content_id", contentId) : nullptr, IntData("percent", percent)});
}

std::string FormatNameString(std::string_view name) {
  std::string words;
  char previous = 0;
  for (const char c : name) {
    // A word ends only where a capital follows a small letter or a digit, so a run of capitals
    // stays together: "ShopUI" gives "shop_ui", "Level2Map" gives "level2_map", and "URLView"
    // gives "urlview".
    const bool wordCanEnd = (previous >= 'a' && previous <= 'z') || (previous >= '0' && previous <= '9');
    if (wordCanEnd && c >= 'A' && c <= 'Z') words += '_';
    words += previous = c;
  }
  // Lowering comes last, since the loop finds the breaks by the capitals.
  return ToLower(words);
}

std::string UIExitConditionToString(UIExitCondition exitCondition) {
  // The names stand in the order of the enum, so CTA with the value 2 gives "cta". A new condition
  // needs its name at the same place, and one without a name makes at() throw.
  constexpr std::array Names{"auto", "closed", "cta"};
  return Names.at(static_cast<std::size_t>(exitCondition));
}

}  // namespace Pelzo::AnalyticsManager
