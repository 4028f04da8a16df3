#include "casino/social/toasts/ToastController.h"

#include "host/errors/ErrorLogger.h"
#include "host/network/messages/ServerCommands.h"
#include "model/items/ItemTypes.h"

namespace Pelzo::Casino {
namespace {

/// They take some two minutes to show. What a toast offers can be had in the popup that it tells of, too.
constexpr std::size_t MostWaiting = 30;

struct ToastKind {
  enum class Network { Indifferent, DroppedAtLogout, Needed };

  std::string_view type;
  std::string_view templateName;
  Network network = Network::Indifferent;
};

constexpr ToastKind ToastKinds[] = {
    {ToastTypes::ProgressiveJackpotWinner, "Toast_Jackpot_Winner"},
    {ToastTypes::PiggyBankCapped, "Toast_PiggyBank_Full"},
    {ToastTypes::DailyBonusMysteryHit, "Toast_Daily_MysteryBonusAchieved"},
    {ToastTypes::InviteRewardReceived, "Toast_Gifting_InviteReward", ToastKind::Network::DroppedAtLogout},
    {ToastTypes::GiftReceived, "Toast_Gifting_GiftReceived", ToastKind::Network::Needed},
    {ToastTypes::HelpRequestReceived, "Toast_Gifting_HelpFriend", ToastKind::Network::Needed},
};

const ToastKind* KindOfToast(std::string_view type) {
  const auto found = std::ranges::find(ToastKinds, type, &ToastKind::type);
  return found == std::end(ToastKinds) ? nullptr : found;
}

}  // namespace

PELZO_REGISTER(ToastController);

void ToastController::Describe(Description<ToastController>& d) {
  d.Field("TimeInterval", &ToastController::TimeInterval)
      .Field("MaxProfileImageCheck", &ToastController::MaxProfileImageCheck);
}

void ToastController::Join(Lobby& lobby) {
  ToastClickEvent += {&lobby.Actions, &LobbyActions::ToastClickHandler};
  lobby.Views.MessageEvent += {this, &ToastController::UpdateData};
  lobby.Model.PlayerChangedEvent += {this, &ToastController::ForgetPlayer};
  // The server takes a socket for that of whoever has logged in last, also when that answer was lost.
  lobby.Link.NewsDoubtedEvent += {this, &ToastController::DropToasts};
  lobby.Logins.FacebookLoggedOutEvent += {this, &ToastController::HandleFacebookLogout};
  lobby.Locks.Watch(Control::Notices, {this, [this](bool allowed) { queuePaused = !allowed; }});
}

void ToastController::UpdateData(const INetworkData& message) {
  const std::string command = message.Command();
  const INetworkData data = message["data"];
  if (IsOneOf(command, ServerCommands::Logins)) facebookConnected = command == ServerCommands::LoginFacebook;
  if (command == ServerCommands::CollectGifts || command == ServerCommands::SendHelp) SetGifting(data);
  if (command == ServerCommands::SendGifts) GiftsSentHandler(data);
  if (data["gifting"]) RestrictCollectingGifts(data.Int("gifting.numAllowedToCollect", -1) == 0);

  const ToastKind* kind = KindOfToast(command);
  if (!kind || (kind->network == ToastKind::Network::Needed && !facebookConnected)) return;
  toastQueue.emplace_back(message);
  if (toastQueue.size() > MostWaiting) toastQueue.pop_front();
  if (!showing.IsRunning()) Run(showing, ExecuteQueue());
}

void ToastController::ForgetPlayer() {
  facebookConnected = restrictGiftCollection = false;
  DropToasts();
}

void ToastController::DropToasts() {
  toastQueue.clear();
  StopRoutines();
  untilClicked.Clear();
  if (currentToast) currentToast->Owner().Destroy();
}

/// What the player has answered in the gifting popup needs no toast any more.
void ToastController::SetGifting(const INetworkData& data) {
  for (const INetworkData& result : data["results"]) {
    if (!result.Bool("success")) continue;
    std::erase_if(toastQueue, [&](const auto& toast) {
      return toast.Data["id"] && toast.Data.Text("id") == result.Text("giftId");
    });
  }
  if (const auto allowed = data.Try<int>("numAllowedToCollect")) RestrictCollectingGifts(*allowed == 0);
}

/// Whoever has had today's gift in the popup gets none in return, be their toast up or still waiting.
void ToastController::GiftsSentHandler(const INetworkData& data) {
  const auto hasHadOne = [&](const ToastBaseModel& toast) {
    return std::ranges::any_of(data["results"], [&](const INetworkData& result) {
      return result.Bool("success") && result.Text("fbId") == toast.Data.Text("fromFbId");
    });
  };
  for (ToastBaseModel& toast : toastQueue) toast.CanGiftBack &= !hasHadOne(toast);
  if (!currentToast || !current->CanGiftBack || !hasHadOne(*current)) return;
  current->CanGiftBack = false;
  currentToast->SetDataModel(*current);
}

void ToastController::HandleFacebookLogout() {
  facebookConnected = false;
  std::erase_if(toastQueue,
                [](const auto& toast) { return KindOfToast(toast.Type)->network != ToastKind::Network::Indifferent; });
}

void ToastController::RestrictCollectingGifts(bool limitReached) {
  restrictGiftCollection = limitReached;
  if (currentToast) currentToast->RestrictCollectingGifts(limitReached);
}

Routine ToastController::ExecuteQueue() {
  while (!toastQueue.empty()) {
    if (queuePaused) {
      co_await NextFrame();
      continue;
    }
    current = toastQueue.front();
    toastQueue.pop_front();
    const AssetId id(
        fmt::format("{}/{}", CasinoAssetBundles::CasinoElements1, KindOfToast(current->Type)->templateName));
    currentToast = templates.Instantiate(id, Owner());
    if (!currentToast) {
      ErrorLogger::Log("Unable to find toast with assetId " + current->Type);
      continue;
    }
    co_await Present();
    currentToast->Owner().Destroy();
  }
}

Routine ToastController::Present() {
  currentToast->SetDataModel(*current);
  currentToast->RestrictCollectingGifts(restrictGiftCollection);
  for (int waited = 0; !currentToast->IsReady(); ++waited) {
    if (waited == MaxProfileImageCheck) co_return;
    co_await Seconds(1);
  }
  untilClicked.Add(currentToast->ClickEvent, {this, [this] {
                                                untilClicked.Clear();
                                                currentToast->Hide();
                                                ToastClickEvent(ToastBaseModel(*current));
                                              }});
  currentToast->Show();
  co_await AutoCloseToast();
}

Routine ToastController::AutoCloseToast() {
  float shownFor = 0;
  while (currentToast->VisualState() != ComponentState::Hidden) {
    co_await NextFrame();
    shownFor = currentToast->VisualState() == ComponentState::Shown && !queuePaused ? shownFor + Time().Delta() : 0;
    if (shownFor >= TimeInterval) currentToast->Hide();
  }
}

}  // namespace Pelzo::Casino
