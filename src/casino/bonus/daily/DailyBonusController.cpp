#include "casino/bonus/daily/DailyBonusController.h"

#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerEvents.h"
#include "runtime/base/Relay.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {

void DailyBonusController::Init() {
  if (Wheel) return;
  const auto wheel = LoadTemplate<DailyBonusWheel>({CasinoAssetBundles::DailyBonus, "DailyBonus_Wheel"});
  const auto result = LoadTemplate<DailyBonusResult>({CasinoAssetBundles::DailyBonus, "DailyBonus_Results"});
  if (!wheel || !result) return;

  Wheel = wheel.Instantiate(&Owner());
  Wheel->StartEvent += {this, &DailyBonusController::RequestResult};
  Wheel->TriggerResultScreenEvent += {this, [this] { Result->Show(); }};
  Result = result.Instantiate(&Owner());
  Result->CollectEvent += {this, &DailyBonusController::Finish};
  Result->FacebookConnectEvent += Relay(this, DailyBonusFacebookConnectEvent);
  RegisterSubComponents();
}

void DailyBonusController::UpdateData(const INetworkData& message) {
  using Self = DailyBonusController;
  static const CommandTable<Self> commands{
      {ServerEvents::TriggerDailyBonus, &Self::TriggerHandler},
      {ServerCommands::Logins, &Self::LoginHandler},
      {ServerCommands::DailyBonusCollect, &Self::PlayReplyHandler},
      {ServerEvents::ConcurrencyError, &Self::PreventAutoTrigger},
  };
  commands.Dispatch(*this, message);
}

void DailyBonusController::ForgetPlayer() {
  if (awaitsResult) Finish();
}

// The wheel has no close button, and would turn for ever.
void DailyBonusController::HandleServerError(const INetworkData& errorData) {
  if (errorData.Command() == ServerCommands::DailyBonusCollect && awaitsResult) Finish();
}

void DailyBonusController::Show(bool autoClose) {
  if (!Wheel) return ComponentHiddenEvent(*this);
  Owner().SetActive(true);
  Wheel->Show(autoClose);
}

void DailyBonusController::SkipDailyBonus() {
  SkipMode = true;
  PreventAutoTrigger();
  RequestResult();
}

// The link does not keep this request while it is down. It refuses one that the server never answers.
void DailyBonusController::RepeatLostRequest() {
  if (awaitsResult) DailyBonusCollectRequest();
}

void DailyBonusController::RegisterSubComponents() {
  if (!Wheel || !IsActiveAndEnabled()) return;
  RegisterSubComponent(*Wheel);
  RegisterSubComponent(*Result);
}

void DailyBonusController::TriggerHandler(const INetworkData& message) {
  Init();
  if (Wheel) Wheel->UpdateWheelWdges(message.List<std::int64_t>("data.wheelAmounts"));
}

void DailyBonusController::LoginHandler(const INetworkData& message) {
  if (SkipMode) return Finish();
  if (Result) Result->HandleFacebookConnected(message.Command() == ServerCommands::LoginFacebook);
}

void DailyBonusController::PlayReplyHandler(const INetworkData& message) {
  awaitsResult = false;
  if (SkipMode) return Finish();
  if (!Wheel) return;
  Result->SetDelivered(message.At("data.delivered"));
  Wheel->StopAt(message.Int("data.delivered.winningIndex"));
}

void DailyBonusController::PreventAutoTrigger() {
  if (Wheel) Wheel->PreventAutoTrigger();
}

void DailyBonusController::RequestResult() {
  awaitsResult = true;
  DailyBonusCollectRequest();
}

void DailyBonusController::Finish() {
  SkipMode = awaitsResult = false;
  Hide();
  OnCollect();
}

}  // namespace Pelzo::Casino
