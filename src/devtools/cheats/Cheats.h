#pragma once

#include "host/network/messages/INetworkData.h"
#include "integration/ISpinCheats.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The outcomes that the server offers to developers for the open game, and the one that the next spin will ask for.
/// It listens from its first use on, which must come before a game opens.
class Cheats : public ISpinCheats, public Tracked, public Singleton<Cheats, ISpinCheats> {
 public:
  static Cheats& Instance() { return dynamic_cast<Cheats&>(Singleton::Instance()); }

  /// The names that the server's word on a game lists, each at the place that is its code.
  static std::vector<std::string> NamesIn(const INetworkData& machineInfo);

  Cheats();

  const std::vector<std::string>& Names() const { return names; }
  /// Says whether the server lists it.
  bool Choose(std::string_view name);
  void ChooseCode(int code, bool forEverySpin) { chosen = code, kept = forEverySpin; }
  /// Gives the chosen one once, unless it is for every spin.
  std::optional<int> Take() override { return kept ? chosen : std::exchange(chosen, std::nullopt); }

 private:
  void UpdateData(const INetworkData& message);

  std::vector<std::string> names;
  std::optional<int> chosen;
  bool kept = false;
};

}  // namespace Pelzo
