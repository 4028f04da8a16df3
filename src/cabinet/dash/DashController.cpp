#include "cabinet/dash/DashController.h"

#include "cabinet/buttons/SpinButton.h"
#include "cabinet/dash/SpinResultReader.h"
#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "host/network/messages/ServerUpdates.h"
#include "runtime/base/Relay.h"

namespace Pelzo {
namespace {

using enum DashButtonType;
using enum DashController::DashState;

std::vector<Ref<Label>> LabelsOf(DashTextField field, const BetMeter& bet, const WinMeter& win) {
  using Field = DashTextField;
  const std::map<Field, std::vector<Ref<Label>>> labels{
      {Field::BetMeter, {bet.wagerLabel}},
      {Field::MaxBetTooltipCoinAmount, {bet.maxBetTooltip->coinAmountLabel}},
      {Field::MaxBetTooltipDescription, {bet.maxBetTooltip->descriptionLabel}},
      {Field::NextBetStopTooltipCoinAmount, {bet.nextBetUnlockTooltip->coinAmountLabel}},
      {Field::NextBetStopTooltipDescription, {bet.nextBetUnlockTooltip->descriptionLabel}},
      {Field::ProgressiveQualiyToastCoinAmount, {bet.notQualifiedToast->coinAmountLabel}},
      {Field::ProgressiveQualiyToastDescription,
       {bet.qualifiedToast->descriptionLabel, bet.notQualifiedToast->descriptionLabel}},
      {Field::WinMeter, {win.winLabel}},
      {Field::WinMeterSubMesh, {}},
  };
  return labels.at(field);
}

bool IsDescription(DashTextField field) {
  return field == DashTextField::MaxBetTooltipDescription || field == DashTextField::NextBetStopTooltipDescription ||
         field == DashTextField::ProgressiveQualiyToastDescription;
}

}  // namespace

PELZO_REGISTER(DashController);

void DashController::Describe(Description<DashController>& d) {
  d.Base<AnimatedComponent>()
      .Field("buttons", &DashController::buttons, Required)
      .Field("betMeter", &DashController::betMeter, Required)
      .Field("winMeter", &DashController::winMeter, Required)
      .Field("customContent", &DashController::customContent, Required)
      .Field("spinNowAnimation", &DashController::spinNowAnimation, Required);
}

void DashController::Init() {
  const auto forSpin = [this](void (DashController::*handler)()) {
    return Callback<const std::string&>(this, [this, handler](const std::string& name) {
      if (name == DashButtonId(Spin).name) (this->*handler)();
    });
  };
  buttons->DefaultBehaviorRestored += forSpin(&DashController::UpdateSpinButtonSkin);
  buttons->DefaultBehaviorRemoved += forSpin(&DashController::StopIdleAnimations);
  winMeter->TallyBeganEvent += {this, [this] { buttons->SetButtonEnabled(CabinetLayerCategory, Info, false); }};
  winMeter->TallyEndedEvent += {this, &DashController::TallyEndedHandler};
}

void DashController::Hide() {
  // Auto-play goes first, or the end of the count would start a spin in a game that is being left.
  gameAutoPlay.reset();
  userAutoPlay = false;
  winMeter->CutShort();
  buttons->ReleaseAll();
  spinNowAnimation->SetActive(false);
  betMeter->HideToasts();
  StopIdleAnimations();
  AnimatedComponent::Hide();
}

void DashController::ForgetGame() {
  gameAutoPlay.reset();
  userAutoPlay = freePlay = false;
  winMeter->ForgetGame();
  buttons->ReleaseAll();
  UpdateDashState(Enabled);
}

void DashController::UpdateData(const INetworkData& message) {
  static const CommandTable<DashController> commands{
      {ServerCommands::GetMachineInfo, &DashController::MachineInfoHandler},
      {ServerCommands::Spins,
       [](DashController& dash, const INetworkData& reply) {
         dash.lastWinThreshold = ReadRoundThreshold(reply["data"]["spinResult"]);
       }},
      {ServerUpdates::MaxBetStopUpdate,
       [](DashController& dash, const INetworkData& update) { dash.betMeter->SetProgressiveBetData(update["data"]); }},
  };
  if (const auto level = message.Try<int>("data.player.level")) betMeter->SetPlayerLevel(*level);
  commands.Dispatch(*this, message);
}

void DashController::MachineInfoHandler(const INetworkData& message) {
  const INetworkData data = message["data"];
  paylineCount = data.Int("machineInfo.BaseGame.Paylines.Count");
  const INetworkData lastSpin = data["lastSpin"];
  if (lastSpin) {
    freePlay = lastSpin.Bool("NextLocation.UseSameBet");
    lastWinThreshold = ReadRoundThreshold(lastSpin);
  }
  // The bonus that has won it is shown once more, and will count it.
  if (data["machineInfo"]["PowerHitData"]) {
    SpinResult uncounted = ReadSpinResult(lastSpin);
    uncounted.TotalWinnings = data.Long("roundWinnings");
    winMeter->SetSpinResult(uncounted);
  }
  for (const DashButton* button : buttons->GetButtons(Info)) {
    if (ClickAnalytic* analytic = button->GetClickAnalytic()) analytic->Description = data.Text("machineId");
  }
  betMeter->SetMachine(data, freePlay);
  if (freePlay) LightOnlySpin();
}

void DashController::UpdateDashState(DashState newState) {
  const DashState last = std::exchange(state, newState);
  offersOnlySpin = false;
  UpdateButtons();
  UpdateSpinButtonSkin();
  // A game may set auto-play in mid-slam, when the win is being counted already.
  if (newState != last) UpdateWinMeter();
  ChangedEvent();
}

void DashController::Hold(bool hold) {
  if (std::exchange(held, hold) == hold) return;
  UpdateButtons();
  UpdateSpinButtonSkin();
  ChangedEvent();
}

void DashController::DisableNonSpinButtons() {
  offersOnlySpin = true;
  LightOnlySpin();
}

void DashController::AllDataReceived() {
  if (state == Enabled && !Owner().IsActive()) winMeter->ShowResultAtOnce();
  if (state == Spinning) UpdateDashState(Stopping);
}

DashConfiguration DashController::Configuration() const {
  return {.AutoPlayEnabled = AutoPlayEnabled(),
          .BetIndex = betMeter->CurrentBetIndex(),
          .FreePlay = freePlay,
          .IsMaxBet = betMeter->IsMaxBet(),
          .PaylineCount = paylineCount,
          .TotalWager = betMeter->GetCurrentTotalWager(),
          .WagerPerLine = betMeter->CurrentWagerPerLine()};
}

void DashController::SetGameControlledAutoPlay(std::optional<bool> enable) {
  gameAutoPlay = enable;
  UpdateDashState(state);
}

void DashController::StopAutoPlay() { SetUserAutoPlay(false); }

void DashController::PlaySpinNowAnimation() { SetSpinNow(true); }

void DashController::ForgetPlayer() {
  SetSpinNow(false);
  betMeter->SetBetIndex(0);
}

void DashController::SetDashFont(DashTextField field, const IMediaContainer& media) {
  for (const Ref<Label>& label : LabelsOf(field, *betMeter, *winMeter)) {
    const auto font = media.MediaAssetAs<Font>();
    if (font && media.MediaType() == MediaContainerType::Font) label->font = font;
    if (media.MediaType() == MediaContainerType::FontSprite && !IsDescription(field)) {
      label->sprites = media.MediaAssetAs<InlineSprites>();
    }
  }
}

void DashController::SetCustomButtonSkin(LayerId layer, DashButtonType type, const std::optional<ButtonSkin>& skin) {
  if (buttons->ButtonIsAvailable(layer, type)) {
    for (DashButton* button : buttons->GetButtons(type)) button->SetSkin(skin);
  }
  if (type == Spin && !skin) UpdateSpinButtonSkin();
}

void DashController::ComponentShown() {
  AnimatedComponent::ComponentShown();
  if (spinNowQueued) SetSpinNow(true);
}

void DashController::EnableStep() {
  AnimatedComponent::EnableStep();
  for (DashButton* button : buttons->GetButtons(Info))
    whileEnabled.Add(button->ClickEvent, Relay(this, InfoButtonClickedEvent));
  for (DashButton* button : buttons->GetButtons(MaxBet)) {
    whileEnabled.Add(button->ClickEvent, Relay(this, MaxBetButtonClickedEvent));
  }
  for (auto* button : buttons->GetButtonsAs<SpinButton>(Spin)) {
    whileEnabled.Add(button->ClickEvent, {this, &DashController::SpinButtonClickHandler});
    whileEnabled.Add(button->LongPressEvent, {this, &DashController::SpinButtonLongPressHandler});
  }
  UpdateSpinButtonSkin();
}

void DashController::SetUserAutoPlay(bool on) {
  userAutoPlay = on;
  UpdateSpinButtonSkin();
  ChangedEvent();
}

void DashController::UpdateButtons() {
  buttons->SetButtonEnabled(CabinetLayerCategory, Spin, InUserAutoPlay() || IsReady() || (state == Stopping && !held));
  if (InUserAutoPlay() || !IsReady() || freePlay || offersOnlySpin) return LightOnlySpin();
  EnableBetButtons();
  if (!winMeter->WinAnimationActive()) buttons->SetButtonEnabled(CabinetLayerCategory, Info, true);
}

void DashController::LightOnlySpin() {
  buttons->DisableButtons(CabinetLayerCategory, {DecreaseBet, IncreaseBet, Info, MaxBet, NextBetUnlock});
}

void DashController::EnableBetButtons() {
  buttons->EnableButtons(CabinetLayerCategory, {MaxBet, NextBetUnlock});
  if (betMeter->CanDecrease()) buttons->SetButtonEnabled(CabinetLayerCategory, DecreaseBet, true);
  if (betMeter->CanIncrease()) buttons->SetButtonEnabled(CabinetLayerCategory, IncreaseBet, true);
}

void DashController::UpdateSpinButtonSkin() {
  if (!buttons->ButtonIsAvailable(CabinetLayerCategory, Spin)) return;
  const auto face = state == Spinning || state == Stopping ? SpinButtonSkin::Stop : SpinButtonSkin::Spin;
  for (auto* button : buttons->GetButtonsAs<SpinButton>(Spin)) {
    button->SetButtonSkin(InUserAutoPlay() ? SpinButtonSkin::AutoSpin : face);
  }
}

void DashController::StopIdleAnimations() {
  for (auto* button : buttons->GetButtonsAs<SpinButton>(Spin)) button->StopIdleAnimation();
}

void DashController::UpdateWinMeter() {
  const bool fadesOut = winMeter->options.fadeOutWinOnNewSpin;
  if (state == Slamming && fadesOut && !InUserAutoPlay()) winMeter->ClearWinMeter();
  if (state != Spinning) return;
  winMeter->CutShort();
  if (fadesOut || InUserAutoPlay()) winMeter->FadeOut();
}

void DashController::TallyEndedHandler() {
  if (IsReady() && !freePlay && !offersOnlySpin) buttons->SetButtonEnabled(CabinetLayerCategory, Info, true);
}

void DashController::SpinButtonClickHandler() {
  SetSpinNow(false);
  if (!InUserAutoPlay()) return ReportSpinPress();
  StopAutoPlay();
  if (!IsReady()) return;
  if (freePlay || offersOnlySpin) return LightOnlySpin();
  EnableBetButtons();
}

void DashController::SpinButtonLongPressHandler() {
  // To a game that holds the button, this is a press like any other.
  if (!gameAutoPlay && buttons->ButtonIsAvailable(CabinetLayerCategory, Spin)) {
    SetSpinNow(false);
    SetUserAutoPlay(true);
  }
  ReportSpinPress();
}

void DashController::ReportSpinPress() {
  if (state == Enabled) winMeter->CutShort();
  SpinButtonClickedEvent();
}

void DashController::SetSpinNow(bool on) {
  const bool isShown = VisualState() == ComponentState::Shown;
  if (!on || !isShown) spinNowQueued = on;
  spinNowAnimation->SetActive(on && isShown);
}

}  // namespace Pelzo
