#pragma once

#include "devtools/workbench/PagedMenu.h"
#include "host/network/messages/IDataUpdate.h"
#include "toolkit/controls/PlainToggle.h"

namespace Pelzo::Casino {

/// Offers the open game's cheats, a page for each word of their dotted names. It hides while a feature is played.
class CheatMenu : public PagedMenu, public IDataUpdate {
 public:
  static void Describe(Description<CheatMenu>& d);

  /// With the cheat's place in the server's list, and whether it is meant for auto-play.
  Event<int, bool> CheatSelectedEvent;

  void UpdateData(const INetworkData& message) override;
  void SuppressMenuInteraction(bool suppress);

 protected:
  void WakeStep() override;
  void EnableStep() override { autoSpinToggle->SetOn(false); }

 private:
  void ParseSpinResult(const INetworkData& result);
  void HitboxClickHandler();
  /// Shows the page of what follows the path, or else raises the cheat that it names.
  void Choose(const std::string& path);

  Ref<PlainToggle> autoSpinToggle;
  Ref<Clickable> hitbox;

  std::vector<std::string> displayStrings;
  bool suppressMenu = false;
};

}  // namespace Pelzo::Casino
