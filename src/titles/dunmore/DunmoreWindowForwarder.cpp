#include "titles/dunmore/DunmoreWindowForwarder.h"

namespace Pelzo::Games {

PELZO_REGISTER(DunmoreWindowForwarder);

void DunmoreWindowForwarder::Describe(Description<DunmoreWindowForwarder>& d) {
  d.Field("pokerWindowDimensions", &DunmoreWindowForwarder::pokerWindowDimensions);
}

void DunmoreWindowForwarder::ForwardData(const INetworkData& spin) {
  const INetworkData rows = spin.At("SpinResult.SymbolWindow");
  if (rows.IsNull()) return;
  PokerWindow window;
  while (window.size() < pokerWindowDimensions.size()) window.push_back(rows.List<int>(std::to_string(window.size())));
  PokerWindowChanged(window);
}

}  // namespace Pelzo::Games
