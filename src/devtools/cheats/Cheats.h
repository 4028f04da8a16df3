#pragma once

#include "host/network/messages/INetworkData.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The outcomes that the server offers to developers for the open game, and the one that the next spin will ask for.
class Cheats : public Tracked, public Singleton<Cheats> {
 public:
  /// With every message of the game server.
  void UpdateData(const INetworkData& message);

  const std::vector<std::string>& Names() const { return names; }
  /// Says whether the server lists it.
  bool Choose(std::string_view name);
  void ChooseCode(int code, bool forEverySpin) { chosen = code, kept = forEverySpin; }
  /// The code of the chosen one: once, unless it is for every spin.
  std::optional<int> Take() { return kept ? chosen : std::exchange(chosen, std::nullopt); }

 private:
  std::vector<std::string> names;
  std::optional<int> chosen;
  bool kept = false;
};

}  // namespace Pelzo
