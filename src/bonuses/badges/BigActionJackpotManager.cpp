/*
 * Gives the jackpot's components the name of their game and the places where badges go, from the
 * scene's own settings where these are filled in, and otherwise from the loaded game and the
 * reels.
 */
#include "bonuses/badges/BigActionJackpotManager.h"

#include "integration/IGameLayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(BigActionJackpotManager);

void BigActionJackpotManager::Describe(Description<BigActionJackpotManager>& d) {
  using Self = BigActionJackpotManager;
  d.Field("gameName", &Self::gameName)
      .Field("reelContainer", &Self::reelContainer)
      .Field("gameRulesController", &Self::gameRulesController)
      .Field("symbolPriorityList", &Self::symbolPriorityList)
      .Field("reelStopPositions", &Self::reelStopPositions);
}

std::string BigActionJackpotManager::GameName() const {
  const IGameLayer* layer = Existing<IGameLayer>();
  return gameName.empty() && layer ? layer->LastLoadedGameName() : gameName;
}

std::optional<Vec3> BigActionJackpotManager::MountPoint(int reelIndex, int row) const {
  const Reel* reel = reelContainer ? reelContainer->Item(reelIndex) : nullptr;
  if (!reel || row < 0 || row > reel->ReelHeight() + 1) return {};
  if (reelStopPositions.empty()) {
    // A window row is averaged with itself, and a half stop lies midway between the end row and
    // the one beyond. At a height of 3, row 2 gives RowPosition(1), and row 0 the middle of
    // RowPosition(-1) and RowPosition(0).
    return (reel->RowPosition(row - 1) + reel->RowPosition(std::clamp(row, 1, reel->ReelHeight()) - 1)) / 2.f;
  }
  if (reelIndex >= std::ssize(reelStopPositions)) return {};
  const std::vector<Ref<Object>>& points = reelStopPositions[reelIndex].reelPositions;
  if (row >= std::ssize(points) || !points[row]) return {};
  return points[row]->GetTransform().WorldPosition();
}

}  // namespace Pelzo::Games
