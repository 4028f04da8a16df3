/*
 * Merges partial player records into the model, with the server's time stamp deciding which ones
 * count.
 */
#include "model/player/PlayerModel.h"

#include "model/CheckedNumbers.h"
#include "runtime/base/Log.h"

namespace Pelzo::Casino {

void PlayerModel::UpdateData(const INetworkData& record) {
  if (IsUnreadable<double>(record, "updatedTime")) {
    Log::Error("The \"updatedTime\" of a player record cannot be read, so the record counts as the newest.");
  }
  // A record without a time stamp borrows the last one, so it passes the check below. After 500, a
  // record of 499 is dropped, while another of 500 is applied.
  const double updatedTime = record.Double("updatedTime", lastUpdate);
  if (updatedTime < lastUpdate) return;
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
