#include "tests/survival/monkey/Identities.h"

#include "devtools/plays/ObjectPath.h"
#include "host/network/messages/ServerCommands.h"
#include "host/services/desktop/DesktopSocialNetwork.h"
#include "runtime/keyboard/Keyboard.h"
#include "sandbox/WebHost.h"

namespace Pelzo::Plays {
namespace {

using Sandbox::Json;
using Sandbox::TextAt;

constexpr auto Address = "lucky@pelzo.example";
constexpr auto Password = "seven sevens";
/// Seconds for the whole way to a screen, and for which nothing on it may answer.
constexpr double Patience = 10, ShortPatience = 1.5;

std::int64_t TimeOfStart() { return Sandbox::ScenarioStartTime; }

/// Another device, which reaches the server's rules without a link.
class OtherDevice {
 public:
  OtherDevice(Outing& outing, const std::string& scenario)
      : folder(outing.actor.theatre.StateFolder()), game(folder / "players.db", web, TimeOfStart, scenario) {}

  /// The "data" of the reply.
  Json Ask(std::string_view command, const Json& params) {
    const auto messages = game.Answer({{"command", command}, {"requestId", command}, {"params", params}}, seat);
    return std::ranges::find(messages, command, [](const Json& message) { return TextAt(message, "command"); })
        ->at("data");
  }

 private:
  std::filesystem::path folder;
  Sandbox::Script script;
  Sandbox::Received received;
  Sandbox::WebHost web{script, received, 1, folder / "notices.log"};
  Sandbox::Game game;
  Sandbox::Game::Seat seat;
};

bool IsInReach(const std::string& path) {
  const auto found = ObjectPath(path).Find();
  return !found.empty() && Finger::PointOn(Sight(), *found.front());
}

bool TapIfEnabled(Outing& outing, const std::string& path) {
  const auto found = ObjectPath(path).Find();
  return !found.empty() && IsEnabledButton(*found.front()) && outing.finger.Tap(path);
}

/// Taps the last button of the way that answers, again and again, until the goal is in reach.
bool GoTo(Outing& outing, const std::string& goal, std::initializer_list<const char*> way) {
  const double start = outing.Seconds();
  for (double lastTap = start; !IsInReach(goal); outing.actor.Wait(0.25)) {
    const auto answers = [&](const char* button) { return TapIfEnabled(outing, button); };
    if (std::ranges::any_of(std::views::reverse(way), answers)) lastTap = outing.Seconds();
    if (outing.Seconds() - lastTap > ShortPatience || outing.Seconds() - start > Patience) return false;
  }
  return true;
}

void Type(Outing& outing, const std::string& field, const char* text) {
  outing.finger.Tap(field);
  Keyboard::Instance().Press(Key::SelectAll);
  Keyboard::Instance().Type(text);
  outing.actor.Frame();
}

}  // namespace

void Identities::MakeEmailAccount(Outing& outing, const std::string& scenario) {
  OtherDevice tablet(outing, scenario);
  const Json session = tablet.Ask(ServerCommands::LoginGuest, {{"uniqueDeviceId", "tablet"}}).at("appToken");
  tablet.Ask(ServerCommands::AddEmail, {{"appToken", session}, {"email", Address}, {"password", Password}});
}

void Identities::MakeSocialAccount(Outing& outing, const std::string& scenario) {
  OtherDevice(outing, scenario)
      .Ask(ServerCommands::LoginFacebook,
           {{"uniqueDeviceId", "laptop"}, {"userAccessToken", DesktopSocialNetwork::UserToken()}});
}

void Identities::LogInByEmail(Outing& outing) {
  if (!GoTo(outing, "EmailLogin/Entry/Field",
            {"TopHud*/Settings", "SettingsMenu/Options", "Popup_Settings/LogOut", "Popup_Settings/SwitchAccounts",
             "SwitchAccounts/Email", "AccountManagement/Dialog/Confirm"}))
    return;
  Type(outing, "EmailLogin/Entry/Field", Address);
  Type(outing, "EmailLogin/Password/Field", Password);
  outing.finger.Tap("EmailLogin/Submit");
}

void Identities::LogInToSocialNetwork(Outing& outing) {
  if (GoTo(outing, "Popup_Settings/Connect", {"TopHud*/Settings", "SettingsMenu/Options", "Popup_Settings/LogOut"}))
    TapIfEnabled(outing, "Popup_Settings/Connect");
}

void Identities::ComeBackAsGuest(Outing& outing) {
  Instance<ISocialNetwork>().LogOut();
  outing.Script().Refuse(std::string(ServerCommands::LoginAuto));
  outing.actor.theatre.Restart();
}

}  // namespace Pelzo::Plays
