#include "casino/promotions/goodiebag/PromoGoodieBagStatusModule.h"

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/LobbyRequests.h"
#include "host/network/messages/ServerEvents.h"
#include "host/network/messages/ServerUpdates.h"
#include "model/CasinoModel.h"
#include "model/store/ProductRecord.h"
#include "runtime/text/NumberFormat.h"

namespace Pelzo::Casino {
namespace {

/// The footer's module and the widget's reach a bag's end together, and only one of them may claim it.
struct ClaimedBag : Singleton<ClaimedBag> {
  std::optional<std::int64_t> end;
};

}  // namespace

PELZO_REGISTER(PromoGoodieBagStatusModule);

void PromoGoodieBagStatusModule::Describe(Description<PromoGoodieBagStatusModule>& d) {
  using Self = PromoGoodieBagStatusModule;
  d.Field("stateAnimator", &Self::stateAnimator, Required)
      .Field("activeStateCountdownClock", &Self::activeStateCountdownClock, Required)
      .Field("bonusPercentText", &Self::bonusPercentText)
      .Field("tooltip", &Self::tooltip, Required)
      .Field("tooltipText", &Self::tooltipText)
      .Operation("AnimationComplete", &Self::PlayState);
}

void PromoGoodieBagStatusModule::UpdateData(const INetworkData& message) {
  static const CommandTable<PromoGoodieBagStatusModule> commands{
      {ServerUpdates::PromoGoodieBagProgressUpdate, &PromoGoodieBagStatusModule::ProgressHandler},
      {ServerEvents::TriggerPromoGoodieBagRewardPopup, &PromoGoodieBagStatusModule::RewardHandler},
  };
  commands.Dispatch(*this, message);
  // The clock stands still while the module is out of sight.
  if (!schedule.IsRunning(CasinoModel::ServerTime())) ClaimReward();
}

void PromoGoodieBagStatusModule::EnableInteraction(bool enable) {
  enableInteraction = enable;
  if (std::exchange(winningSpinQueued, false) && enable) stateAnimator->Play("WinningSpin");
}

void PromoGoodieBagStatusModule::PointerClicked(const PointerState&) {
  if (!enableInteraction) return;
  if (state == GoodieBagState::Enabled) return ModuleClickedEvent();
  if (!tooltip->ShownOrShowing()) tooltip->Show();
}

void PromoGoodieBagStatusModule::EnableStep() {
  whileEnabled.Add(activeStateCountdownClock->TimeExpiredEvent, {this, &PromoGoodieBagStatusModule::ClaimReward});
  PlayState();
}

void PromoGoodieBagStatusModule::FrameStep() {
  if (state == GoodieBagState::Active) ShowPercent();
  if (state == GoodieBagState::Enabled && PromotionIsOver()) Enter(GoodieBagState::Expired);
}

void PromoGoodieBagStatusModule::ProgressHandler(const INetworkData& message) {
  const INetworkData data = message["data"];
  data.Read("expiryTime", promotionExpiryTime);
  if (data["purchases"]) schedule.Replace(data["purchases"], CasinoModel::ServerTime());
  if (schedule.IsRunning(CasinoModel::ServerTime())) return Activate(data);
  // The bag may have run out unseen, and a module that is no longer active claims nothing.
  ClaimReward();
  Enter(GoodieBagState::Enabled);
}

// The clock claims up to a second early, and the next update must not find the emptied bag still running.
void PromoGoodieBagStatusModule::RewardHandler() {
  schedule = {};
  Enter(PromotionIsOver() ? GoodieBagState::Expired : GoodieBagState::Enabled);
}

void PromoGoodieBagStatusModule::Activate(const INetworkData& data) {
  if (!enableInteraction) winningSpinQueued = true;
  activeStateCountdownClock->CountDownTo(*schedule.End());
  if (const auto balance = data.Try<double>("goodieBagBalance")) tooltipText.Set(FormatNumber(*balance, "n0"));
  ShowPercent();
  if (state != GoodieBagState::Active) Enter(GoodieBagState::Active);
}

void PromoGoodieBagStatusModule::Enter(GoodieBagState newState) {
  state = newState;
  if (HasExpired()) return GoodieBagExpiredEvent();
  PlayState();
}

bool PromoGoodieBagStatusModule::PromotionIsOver() const { return CasinoModel::ServerTime() >= promotionExpiryTime; }

// It is never asked for twice, as the link sends it again by itself when it was lost.
void PromoGoodieBagStatusModule::ClaimReward() {
  if (state != GoodieBagState::Active) return;
  if (std::exchange(ClaimedBag::Instance().end, schedule.End()) == schedule.End()) return;
  NetworkManager::SelectProxy(ServerProxy::RGS).CallServer(PromoGoodieBagCollectRequest());
}

void PromoGoodieBagStatusModule::ShowPercent() {
  const auto percent = schedule.PercentAt(CasinoModel::ServerTime());
  if (percent && std::exchange(shownPercent, percent) != percent) bonusPercentText.Set(PercentText(*percent));
}

// The animator's states tell of the bag, which is "Disabled" while only the promotion is enabled.
void PromoGoodieBagStatusModule::PlayState() {
  if (state == GoodieBagState::Active) stateAnimator->Play("Enabled");
  if (state == GoodieBagState::Enabled) stateAnimator->Play("Disabled");
}

}  // namespace Pelzo::Casino
