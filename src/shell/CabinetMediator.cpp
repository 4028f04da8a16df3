/*
 * Connects the cabinet's dash to the lobby, the game layer and the server. The constructor sets
 * the cabinet up in the lobby's two containers, subscribes to its events and gives its text fields
 * their fonts. A spin from the dash must first pass the lobby's check and find the link ready; it
 * then goes to the game, the lobby and the server in that order. The roll-up events later bring
 * the lobby's balance, score and spin sequence up to date.
 */
#include "shell/CabinetMediator.h"

#include "cabinet/GameLayer.h"
#include "host/content/CasinoAssetBundles.h"
#include "host/network/link/NetworkManager.h"
#include "host/network/messages/GameRequests.h"
#include "integration/ISpinCheats.h"
#include "integration/MediaContainer.h"
#include "model/CasinoModel.h"
#include "runtime/text/Font.h"
#include "runtime/text/InlineSprites.h"

namespace Pelzo::Casino {
namespace {

struct DashFont {
  DashTextField field;
  const char* font;
  bool showsCoin = false;
};

constexpr DashFont DashFonts[] = {
    {DashTextField::BetMeter, "Prompt-Medium-CoinBalance SDF"},
    {DashTextField::WinMeter, "Prompt-Medium-CoinBalance SDF"},
    {DashTextField::NextBetStopTooltipDescription, "Lato-Heavy SDF"},
    {DashTextField::NextBetStopTooltipCoinAmount, "Prompt-SemiBold SDF", true},
    {DashTextField::MaxBetTooltipDescription, "Lato-Heavy SDF"},
    {DashTextField::MaxBetTooltipCoinAmount, "Prompt-SemiBold SDF", true},
    {DashTextField::ProgressiveQualiyToastDescription, "Lato-Heavy SDF"},
    {DashTextField::ProgressiveQualiyToastCoinAmount, "Prompt-SemiBold SDF", true},
};

void SetDashFonts(ICabinetManager& cabinet) {
  for (const auto& [field, font, showsCoin] : DashFonts) {
    cabinet.SetDashFont(field,
                        MediaContainer("", MediaContainerType::Font, CasinoAssetBundles::LoadFontFromBundle(font)));
    // A field with a coin gets two assets, the font and then the sprite, so the eight rows make
    // eleven calls.
    if (!showsCoin) continue;
    const auto coin = CasinoAssetBundles::LoadFontSpriteFromBundle("TextSprite_Coin");
    cabinet.SetDashFont(field, MediaContainer("", MediaContainerType::FontSprite, coin));
  }
}

ServerRequest RequestForSpin(const DashConfiguration& dash, const std::vector<INetworkData>& additional) {
  const std::string& game = CasinoModel::GetApplicationState().CurrentGameId;
  const BetInformation bet{dash.WagerPerLine, dash.PaylineCount, dash.IsMaxBet, dash.BetIndex};
  ISpinCheats* cheats = Existing<ISpinCheats>();
  // There may be no cheats at all, or none to take. Both cases lead to the ordinary request, which
  // alone is given the autoplay flag.
  if (const auto cheat = cheats ? cheats->Take() : std::nullopt) {
    return CheatSpinRequest(game, bet, *cheat, additional);
  }
  return SpinRequest(game, bet, dash.AutoPlayEnabled, additional);
}

bool IsPlayersTurn() { return Instance<ICabinetManager>().WhoseTurn() == Turn::Player; }

}  // namespace

CabinetMediator::CabinetMediator(ICasinoController& lobby) : lobby(lobby) {
  auto& cabinet = Instance<ICabinetManager>();
  cabinet.Init(lobby.DashContainer(), lobby.GameWindowContainer());
  cabinet.BetIndexChangedEvent += {&lobby, &ICasinoController::UpdateBetIndex};
  cabinet.GameControlledAutoPlayEvent += {this, &CabinetMediator::CabinetGameControlledAutoPlayHandler};
  cabinet.GameWindowSizeChangedEvent += {this, &CabinetMediator::CabinetGameWindowSizeChangedHandler};
  cabinet.StartSpinEvent += {this, &CabinetMediator::CabinetStartSpinHandler};
  cabinet.WinRollupStartedEvent += {this, &CabinetMediator::CabinetWinRollupStartedHandler};
  cabinet.WinRollupCompleteEvent += {this, &CabinetMediator::CabinetWinRollupCompleteHandler};
  SetDashFonts(cabinet);
}

void CabinetMediator::CabinetStartSpinHandler() {
  // Read once, so that the check, the lobby and the request all speak of the same wager.
  const DashConfiguration bet = Instance<ICabinetManager>().GetCurrentDashConfiguration();
  IServerProxy& server = NetworkManager::SelectProxy(ServerProxy::RGS);
  // A refusal returns before `PerformPlay` and `SpinSequenceStarted`, so neither the game nor the
  // lobby has begun a spin.
  if (!lobby->CheckSpinCanBePerformed(bet.TotalWager, bet.FreePlay) || !server.Is(ServerProxyState::Ready)) {
    return Instance<ICabinetManager>().RefuseSpin();
  }
  IGameLayer& game = GameLayer::Instance();
  game.PerformPlay();
  lobby->SpinSequenceStarted(bet.TotalWager, bet.FreePlay);
  // The game is asked for its additional data only after `PerformPlay` has run.
  server.CallServer(RequestForSpin(bet, game.AdditionalSpinRequestData()));
}

void CabinetMediator::CabinetWinRollupStartedHandler(float duration) {
  lobby->UpdateCoinBalance(duration);
  lobby->UpdateTournamentScore();
}

void CabinetMediator::CabinetWinRollupCompleteHandler() { lobby->SpinSequenceComplete(IsPlayersTurn()); }

void CabinetMediator::CabinetGameControlledAutoPlayHandler(bool enable) {
  // Only the end of autoplay counts, and only in the player's turn. Otherwise the HUD is left as
  // it is.
  if (!enable && IsPlayersTurn()) lobby->EnableTopHud();
}

void CabinetMediator::CabinetGameWindowSizeChangedHandler(GameWindowSize size) {
  // Any size but full screen brings the interface back.
  if (size == GameWindowSize::FullScreen) {
    lobby->HideInGameInterface();
  } else {
    lobby->ShowInGameInterface();
  }
}

}  // namespace Pelzo::Casino
