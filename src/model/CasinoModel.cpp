/*
 * Turns server messages into the lobby's picture of the player. `UpdateData` first lets a login
 * clear a former player's state, then drops whatever is for another account; `Take` queues an
 * event, applies the data and tells the listeners last. `Apply` sets the time, the player and the
 * rewards before the command's own handler runs, then checks which promotions have ended. The
 * static functions reach the last model constructed through a shared record, and cope with there
 * being none.
 */
#include "model/CasinoModel.h"

#include <boost/describe/enum_to_string.hpp>

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/LobbyRequests.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "host/network/messages/ServerUpdates.h"
#include "model/CoinUtils.h"
#include "runtime/base/Log.h"

namespace Pelzo::Casino {
namespace {

struct Shared : Singleton<Shared> {
  Ref<CasinoModel> current;
  // Lives outside the model, so it can be set and read while there is none.
  bool waitOnAnimation = false;
};

SessionReport::Player Report(const PlayerModel& player) {
  return {.accountId = player.AccountId,
          .coins = CoinUtils::ConvertNumberToCoinString(player.Coins),
          .facebookConnected = player.FacebookConnected,
          .firstSession = player.FirstSession,
          .level = player.Level,
          .levelProgress = player.LevelProgress,
          .name = player.Name,
          .vipTier = std::string(VIPTier::GetTierString(player.VipLevel))};
}

}  // namespace

CasinoModel::CasinoModel() {
  Shared::Instance().current = this;
  GetApplicationState().AwaitLogin();
}

void CasinoModel::UpdateData(const INetworkData& message) {
  const std::string command = message.Command();
  // Comes before the check below, which would otherwise drop the login of a different account as
  // somebody else's.
  if (IsOneOf(command, ServerCommands::SessionStarts)) WelcomePlayer(message);
  earlyPushes.Note(message);
  // The next player's are told again after their login, which alone may change whose coins and events these are.
  if (!IsForAnother(message)) Take(message);
}

// What is not known stays at the report's defaults: `player` before the first record,
// `currentGameId` while no game is chosen.
SessionReport CasinoModel::ReportSession() const {
  const ApplicationState& state = GetApplicationState();
  const INetworkData& hourlyBonus = inventory.HourlyBonus.Inventory;
  SessionReport report{.contentVersion = version,
                       .periodicBonus = hourlyBonus ? SessionReport::Records{hourlyBonus} : SessionReport::Records(),
                       .currentScene = boost::describe::enum_to_string(state.CurrentScene, ""),
                       .gameBonusResultsQueued = state.GameBonusResultsQueued,
                       .idle = state.Idle};
  if (player) report.player = Report(*player);
  if (inventory.CoinStore) report.coinStore = inventory.CoinStore->Inventory;
  if (!state.CurrentGameId.empty()) report.currentGameId = state.CurrentGameId;
  return report;
}

bool CasinoModel::ShareFlag() { return Current() && Current()->shareFlag; }

void CasinoModel::SetShareFlag(bool share) {
  if (Current()) Current()->shareFlag = share;
  NetworkManager::SelectProxy(ServerProxy::RGS).CallServer(UpdateSettingsRequest(share));
}

bool CasinoModel::WaitOnAnimation() { return Shared::Existing() && Shared::Existing()->waitOnAnimation; }

void CasinoModel::SetWaitOnAnimation(bool wait) {
  if (wait != WaitOnAnimation()) Shared::Instance().waitOnAnimation = wait;
}

std::shared_ptr<PromoSpinToWinModel> CasinoModel::GetPromoSpinToWinModel() {
  return Current() ? Current()->spinToWin : nullptr;
}

std::shared_ptr<PromoInviteFriendsModel> CasinoModel::GetPromoInviteFriendsModel() {
  return Current() ? Current()->inviteFriends : nullptr;
}

CasinoModel* CasinoModel::Current() { return Shared::Existing() ? Shared::Existing()->current.Get() : nullptr; }

// The early pushes count only for a change of account. Otherwise `UpdateData` let them through
// when they came, and a second pass would apply them twice. After a change they are applied to the
// emptied state, and the reply itself follows in `UpdateData`, so its data comes last.
void CasinoModel::WelcomePlayer(const INetworkData& loginReply) {
  const std::vector<INetworkData> ahead = earlyPushes.TakeFor(loginReply.Text("data.player.accountId"));
  if (!IsForAnother(loginReply)) return;
  static_cast<PlayerState&>(*this) = {};
  PlayerChangedEvent();
  for (const INetworkData& push : ahead) Take(push);
}

// True only when both accounts are known and differ. A message without an account id, or one that
// comes before the player has an id, counts as the present player's.
bool CasinoModel::IsForAnother(const INetworkData& message) const {
  const auto accountId = message.Try<std::string>("data.player.accountId");
  return accountId && player && !player->AccountId.empty() && player->AccountId != *accountId;
}

void CasinoModel::Take(const INetworkData& message) {
  if (message.Text("type") == "EVENT") Guarded([&] { QueueEvent(message); });
  if (message["data"].IsObject()) Apply(message);
  MessageTakenEvent(message);
}

void CasinoModel::QueueEvent(const INetworkData& push) {
  if (Events.WasAcknowledged(push)) return EventRepeatedEvent(push["passThrough"]);
  Events.UpdateEventQueue(push, Player());
}

void CasinoModel::Apply(const INetworkData& message) {
  static const CommandTable<CasinoModel> commands{
      {ServerCommands::GetAssetMap, &CasinoModel::AssetMapHandler},
      {ServerCommands::LoginFacebook, &CasinoModel::FacebookLoginHandler},
      {ServerUpdates::StoreInventory, &CasinoModel::StoreInventoryHandler},
      {ServerCommands::Spins, &CasinoModel::SpinHandler},
      {ServerUpdates::PromoSpinToWinProgressUpdate, &CasinoModel::SpinToWinProgressHandler},
      {ServerEvents::TriggerPromoSpinToWinProgressPopup, &CasinoModel::SpinToWinPopupHandler},
      {ServerEvents::TriggerPromoInviteFriendsProgressPopup, &CasinoModel::InviteFriendsPopupHandler},
  };

  const INetworkData data = message["data"];
  if (const auto time = data.Try<std::int64_t>("serverTime")) SetServerTime(*time);
  // Precedes `UpdatePlayer`, so the reply's own record is laid over whatever this changes. Without
  // a player yet, the step is skipped.
  if (player && IsOneOf(message.Command(), ServerCommands::SessionStarts)) player->BeginSession();
  if (data["player"].IsObject()) UpdatePlayer(data);
  if (data["vipRewards"].IsObject()) Guarded([&] { UpdateVipRewards(data["vipRewards"]); });
  Guarded([&] { commands.Dispatch(*this, message); });
  CheckExpiringPromos();
}

void CasinoModel::UpdatePlayer(const INetworkData& data) {
  if (!player) player.emplace();
  // The player's own choice stands unless the record carries another.
  player->ShareFlag = shareFlag;
  player->UpdateData(data["player"]);
  player->FirstSession |= data.Bool("isNewPlayer");
  shareFlag = player->ShareFlag;
}

void CasinoModel::UpdateVipRewards(const INetworkData& record) {
  // Read into a fresh model, so a record that fails halfway leaves the old rewards whole, and
  // nothing of them lingers beside the new ones.
  VipRewardsModel received;
  received.UpdateData(record);
  vipRewards = std::move(received);
}

void CasinoModel::AssetMapHandler(const INetworkData& message) { message.At("data.map")[0].Read("fileName", version); }

// `Apply` has already dealt with the record in the same message, so a player that it has just
// created is marked too.
void CasinoModel::FacebookLoginHandler() {
  if (player) player->FacebookConnected = true;
}

void CasinoModel::StoreInventoryHandler(const INetworkData& message) { inventory.UpdateData(message["data"]); }

// Any scene but "BaseGame" counts as a bonus. A spin from elsewhere into "BaseGame" passes false
// and true, which queues the bonus results; one that stays in "BaseGame" passes true twice and
// queues nothing new.
void CasinoModel::SpinHandler(const INetworkData& message) {
  const INetworkData result = message.At("data.spinResult");
  GetApplicationState().NoteSpinResult(result.Text("Location.Scene") == "BaseGame",
                                       result.Text("NextLocation.Scene") == "BaseGame");
}

void CasinoModel::SpinToWinProgressHandler(const INetworkData& message) { UpdatePromo(spinToWin, message["data"]); }

// Progress alone only updates the promotion; the popup's message also puts it on the list whose
// expiry is checked.
void CasinoModel::SpinToWinPopupHandler(const INetworkData& message) {
  SpinToWinProgressHandler(message);
  RegisterExpiringPromoModel(spinToWin);
}

void CasinoModel::InviteFriendsPopupHandler(const INetworkData& message) {
  UpdatePromo(inviteFriends, message["data"]);
  RegisterExpiringPromoModel(inviteFriends);
}

template <class Promo>
void CasinoModel::UpdatePromo(std::shared_ptr<Promo>& running, const INetworkData& data) {
  const auto promotion = running ? running : std::make_shared<Promo>();
  promotion->UpdateData(data);
  // Set only after the data was read, so a new promotion whose data fails does not become the
  // running one.
  running = promotion;
  // The lobby can end a promotion that was never registered, and that one too must make room for the next.
  running->PromoExpiredEvent.AddOnce({this, &CasinoModel::PromoExpiredHandler});
}

void CasinoModel::RegisterExpiringPromoModel(std::shared_ptr<ExpiringPromoModel> promotion) {
  // Compares by address, so a repeated popup for the running promotion does not enter it twice.
  if (std::ranges::count(expiringPromos, promotion) == 0) expiringPromos.push_back(std::move(promotion));
}

void CasinoModel::CheckExpiringPromos() {
  // A promotion that ends leaves the list.
  for (const auto& promotion : std::vector(expiringPromos)) {
    // The copied list still owns the promotion after `PromoExpiredHandler` has let go of the
    // model's pointers, so its last event can be made.
    if (promotion->CheckPromoExpiration()) Events.AddClientEventToQueue(promotion->GeneratePromoEndedEvent());
  }
}

void CasinoModel::PromoExpiredHandler(const ExpiringPromoModel& promotion) {
  std::erase_if(expiringPromos, [&](const auto& registered) { return registered.get() == &promotion; });
  for (const std::string_view type : promotion.ConflictingEvents()) Events.RemoveEventsOfType(type);
  // Comes last, as the pointer cleared here may be one of the promotion's last owners, and
  // `promotion` is still read above.
  if (promotion.PromoType() == ExpiringPromoTypes::SpinToWin) {
    spinToWin = nullptr;
  } else {
    inviteFriends = nullptr;
  }
}

}  // namespace Pelzo::Casino
