#include "progressives/control/ProgressiveManager.h"
#include "runtime/core/Component.h"

namespace Pelzo::Games {

/// Belongs on whatever tells the player of a won jackpot. From when it is shown, every counter reads what was won.
class JackpotAnnouncement : public Component {
  void EnableStep() override { ProgressiveManager::Instance().SettleWins(); }
};
PELZO_REGISTER(JackpotAnnouncement);

}  // namespace Pelzo::Games
