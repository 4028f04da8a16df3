#include "cabinet/CabinetManager.h"

#include "cabinet/GameLayer.h"
#include "cabinet/buttons/MediaConverter.h"
#include "host/content/CasinoAssetBundles.h"
#include "host/network/link/NetworkManager.h"
#include "host/network/messages/ServerCommands.h"
#include "runtime/base/Relay.h"

namespace Pelzo {
namespace {

template <class Part>
Template<Part> LoadCabinetPart(const std::string& name) {
  return CasinoAssetBundles::LoadTemplateFromBundle<Part>(CasinoAssetBundles::Cabinet, name);
}

}  // namespace

void CabinetManager::Init(UiRect& dashContainer, UiRect& gameWindowContainer) {
  const auto dashTemplate = LoadCabinetPart<DashController>("Dash");
  const auto windowTemplate = LoadCabinetPart<GameWindowController>("GameWindow");
  // Damaged content ends the call before anything is built, as the host calls again with a fresh copy.
  if (!dashTemplate || !windowTemplate) throw ContentError("The cabinet lacks its dash or its game window.");
  dash = dashTemplate.Instantiate(&dashContainer.Owner());
  gameWindow = windowTemplate.Instantiate(&gameWindowContainer.Owner());
  dash->Init();
  turns.emplace(*this, *dash);
  ListenToDash();
  IServerProxy& server = NetworkManager::SelectProxy(ServerProxy::RGS);
  server.ServerMessageEvent += {this, &CabinetManager::ServerMessageHandler};
  server.ServerErrorEvent += {this, &CabinetManager::ServerErrorHandler};
  server.PlayerChangedEvent += {dash.Get(), &DashController::ForgetPlayer};
  GameLayer::Instance().FinishedUnloading += {this, &CabinetManager::GameUnloadedHandler};
  CabinetManagerInitializedEvent();
}

void CabinetManager::ListenToDash() {
  dash->InfoButtonClickedEvent += Relay(this, ShowGameInfoEvent);
  dash->MaxBetButtonClickedEvent += {this, &CabinetManager::DashMaxBetButtonClickedHandler};
  dash->SpinButtonClickedEvent += {this, &CabinetManager::DashSpinButtonClickedHandler};
  Bet().BetChangedEvent += Relay(this, BetIndexChangedEvent);
  Win().WinRollupAnimationStartedEvent += Relay(this, WinRollupStartedEvent);
  Win().WinRollupAnimationCompleteEvent += {this, &CabinetManager::DashWinAnimationCompleteHandler};
}

// The frame.

void CabinetManager::ShowCabinet() {
  dash->Show();
  gameWindow->Owner().SetActive(true);
}

void CabinetManager::HideCabinet() {
  dash->Hide();
  gameWindow->Owner().SetActive(false);
}

void CabinetManager::ChangeGameWindowSize(GameWindowSize size) {
  if (size == GameWindowSize::FullScreen) {
    gameWindow->FullScreen();
    dash->Owner().SetActive(false);
  } else if (size == GameWindowSize::Windowed) {
    gameWindow->Windowed();
    // A game that closes its rules as it unloads must not bring the dash up in the lobby.
    if (gameWindow->Owner().IsActive()) dash->Show();
  }
  GameWindowSizeChangedEvent(size);
}

void CabinetManager::SetGameWindowParentRect(const Rect& parentRect) {
  if (gameWindow) gameWindow->SetParentViewport(parentRect);
}

Object* CabinetManager::GetPositionObject(CustomDashPositions item) const {
  return dash->customContent->GetPositionObject(item);
}

// Spins.

void CabinetManager::DashSpinButtonClickedHandler() {
  if (!Owns(DashButtonType::Spin)) return GameControlInvokedEvent(DashButtonType::Spin);
  if (dash->State() != DashState::Stopping) return turns->StartSpin();
  dash->UpdateDashState(DashState::Slamming);
  SlamSpinEvent();
}

void CabinetManager::DashMaxBetButtonClickedHandler() {
  if (!Owns(DashButtonType::MaxBet)) return GameControlInvokedEvent(DashButtonType::MaxBet);
  if (Bet().CanIncrease()) return Bet().SetBetAsMax();
  // As with Spin, what waits for the end of a count comes before the next spin.
  Win().CutShort();
  turns->StartSpin();
}

void CabinetManager::DashWinAnimationCompleteHandler(bool interrupted) {
  WinRollupCompleteEvent(interrupted);
  turns->Update();
}

void CabinetManager::SetSpinResult(const SpinResult& spinResult) {
  Win().SetSpinResult(spinResult);
  SetFreePlay(spinResult.FreePlay);
}

void CabinetManager::SetFreePlay(bool freePlay) {
  dash->SetFreePlay(freePlay);
  turns->Update();
}

void CabinetManager::SetGameControlledAutoPlay(std::optional<bool> enable) {
  dash->SetGameControlledAutoPlay(enable);
  GameControlledAutoPlayEvent(enable.value_or(false));
}

// What a game lends and borrows. It gives both back as the application ends, when the dash may be gone already.

void CabinetManager::FlashWinMeter(bool flash, float interval, float seconds) {
  if (dash) Win().FlashWinMeter(flash, interval, seconds);
}

void CabinetManager::SetCustomRollupSounds(AssetRef<SoundClip> rollup, AssetRef<SoundClip> terminator) {
  if (dash) Tiers().SetCustomRollupSounds(std::move(rollup), std::move(terminator));
}

void CabinetManager::RemoveCustomRollupSound(const CustomRollup& rollup) {
  if (dash) Tiers().RemoveCustomRollupSound(rollup);
}

void CabinetManager::SetGameControlledBehavior(LayerId layer, DashButtonType controlType,
                                               std::optional<bool> activeState) {
  if (!dash) return;
  if (activeState) return DashButtons().ControlButton(layer, controlType, *activeState);
  DashButtons().ReleaseButton(layer, controlType);
  SetGameControlledSkin(layer, controlType, std::nullopt);
}

void CabinetManager::SetGameControlledSkin(LayerId layer, DashButtonType controlType,
                                           const std::optional<std::vector<MediaContainer>>& media) {
  if (!dash) return;
  dash->SetCustomButtonSkin(
      layer, controlType,
      media ? std::optional(MediaConverter::ConvertMediaContainersToButtonSkin(*media)) : std::nullopt);
}

// The link and the game layer.

void CabinetManager::ServerMessageHandler(const INetworkData& message) {
  if (IsOneOf(message.Command(), ServerCommands::Spins)) turns->SpinAnswered();
  if (!message["data"]) return;
  dash->UpdateData(message);
  if (message.Command() == ServerCommands::GetMachineInfo) gameWindow->SetCabinetColor(message.Text("data.machineId"));
}

void CabinetManager::ServerErrorHandler(const INetworkData& error) {
  if (IsOneOf(error.Command(), ServerCommands::Spins)) turns->SpinFailed();
}

void CabinetManager::GameUnloadedHandler() {
  InBonus = false;
  turns->ForgetGame();
}

}  // namespace Pelzo
