#include "model/player/PlayerModel.h"

#include "model/CheckedNumbers.h"
#include "runtime/base/Log.h"

namespace Pelzo::Casino {
namespace {

/// By how many milliseconds a newer record may overtake another.
constexpr double LongestDelay = 10'000;

}  // namespace

void PlayerModel::UpdateData(const INetworkData& record) {
  if (IsUnreadable<double>(record, "updatedTime")) {
    Log::Error("The \"updatedTime\" of a player record cannot be read, so the record counts as the newest.");
  }
  const double updatedTime = record.Double("updatedTime", lastUpdate);
  // One that is older still was not late: the server's clock was set back.
  if (updatedTime < lastUpdate && updatedTime >= lastUpdate - LongestDelay) return;
  lastUpdate = updatedTime;

  record.Read("accountId", AccountId);
  record.Read("coins", Coins);
  record.Read("level", Level);
  record.Read("levelProgress", LevelProgress);
  record.Read("name", Name);
  record.Read("shareFlag", ShareFlag);
  if (const auto tier = record.Try<std::string>("vipLevel")) VipLevel = VIPTier::EvalTier(*tier);
}

}  // namespace Pelzo::Casino
