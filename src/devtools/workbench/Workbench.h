#pragma once

#include "devtools/workbench/CheatMenu.h"
#include "devtools/workbench/DebugInfo.h"
#include "runtime/core/Singleton.h"

namespace Pelzo::Casino {

/// Puts the overlay and the cheat menu over a client that has been started, and feeds them the server's messages.
/// Asking for its instance is what opens it.
class Workbench : public Tracked, public Singleton<Workbench> {
 public:
  Workbench();

 private:
  void Build(const std::string& bundle, bool loaded);
  void UpdateData(const INetworkData& message);

  Ref<DebugInfo> overlay;
  Ref<CheatMenu> cheatMenu;
  /// What came before their content did.
  std::vector<INetworkData> early;
  Subscriptions listening;
};

}  // namespace Pelzo::Casino
