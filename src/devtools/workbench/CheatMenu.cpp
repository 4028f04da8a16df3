#include "devtools/workbench/CheatMenu.h"

#include "devtools/cheats/Cheats.h"
#include "host/network/messages/ServerCommands.h"
#include "runtime/Runtime.h"

namespace Pelzo::Casino {

PELZO_REGISTER(CheatMenu);

void CheatMenu::Describe(Description<CheatMenu>& d) {
  d.Base<PagedMenu>()
      .Field("autoSpinToggle", &CheatMenu::autoSpinToggle, Required)
      .Field("hitbox", &CheatMenu::hitbox, Required);
}

void CheatMenu::WakeStep() {
  PagedMenu::WakeStep();
  hitbox->ClickEvent += {this, &CheatMenu::HitboxClickHandler};
  autoSpinToggle->ValueChangedEvent += {this, [this](bool) { StayOpen(); }};
}

void CheatMenu::UpdateData(const INetworkData& message) {
  const std::string command = message.Command();
  if (IsOneOf(command, ServerCommands::Spins)) ParseSpinResult(message.At("data.spinResult"));
  if (command != ServerCommands::GetMachineInfo && command != ServerCommands::ReturnToLobby) return;

  CloseMenu();
  displayStrings = Cheats::NamesIn(message);
  Owner().SetActive(command == ServerCommands::GetMachineInfo);
  ParseSpinResult(message.At("data.lastSpin"));
}

void CheatMenu::ParseSpinResult(const INetworkData& result) {
  if (!result) return;
  const bool inFeature = result.Bool("NextLocation.UseSameBet");
  if (inFeature) CloseMenu();
  Owner().SetActive(!inFeature);
}

void CheatMenu::SuppressMenuInteraction(bool suppress) {
  suppressMenu = suppress;
  if (suppress) CloseMenu();
}

void CheatMenu::HitboxClickHandler() {
  if (!suppressMenu && !IsOpen()) Choose("");
}

void CheatMenu::Choose(const std::string& path) {
  const std::string prefix = path.empty() ? "" : path + ".";
  std::vector<Item> items;
  std::optional<int> named;
  for (int index = 0; const std::string& name : displayStrings) {
    if (name == path && !path.empty()) named = index;
    ++index;
    if (!name.starts_with(prefix)) continue;
    const std::string next = name.substr(0, name.find('.', prefix.size()));
    const std::string word = next.substr(prefix.size());
    if (std::ranges::count(items, word, &Item::label) == 0)
      items.push_back({word, {this, [this, next] { Choose(next); }}});
  }
  if (!items.empty()) return CreateMenuPage(std::move(items));
  if (named) CheatSelectedEvent(*named, autoSpinToggle->IsOn());
}

}  // namespace Pelzo::Casino
