/*
 * Runs a pick bonus over the reels of the base game. Each symbol window that arrives replaces the
 * list of bonus symbol cells, and entering the feature, by transition or by powerhit, lays the
 * pick buttons over those cells. When all picks are complete the presentation stops and the
 * feature moves out. Only after that transition is the presentation cleaned up and the server
 * asked to clear its powerhit data.
 */
#include "bonuses/picks/BonusSymbolPickFeatureController.h"

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/GameRequests.h"
#include "integration/IGameLayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(BonusSymbolPickFeatureController);

void BonusSymbolPickFeatureController::Describe(Description<BonusSymbolPickFeatureController>& d) {
  using Self = BonusSymbolPickFeatureController;
  d.Base<FeatureBase>()
      .Field("bonusSymbol", &Self::bonusSymbol)
      .Field("pickPresentation", &Self::pickPresentation, Required)
      .Field("symbolWindowForwarder", &Self::symbolWindowForwarder, Required)
      .Field("reelContainer", &Self::reelContainer, Required);
}

void BonusSymbolPickFeatureController::WakeStep() {
  symbolWindowForwarder->SymbolWindowChanged += {this, &BonusSymbolPickFeatureController::OnSymbolWindowReceived};
}

void BonusSymbolPickFeatureController::OnSymbolWindowReceived(const SymbolWindow& symbolWindow, bool) {
  // Cells of the previous window must go first, or buttons would be laid where bonus symbols no
  // longer are.
  bonusSymbolLocations.clear();
  for (int reel = 0; reel < std::ssize(symbolWindow); ++reel) {
    for (int row = 0; row < std::ssize(symbolWindow[reel]); ++row) {
      if (symbolWindow[reel][row] == bonusSymbol) bonusSymbolLocations.push_back({reel, row});
    }
  }
}

void BonusSymbolPickFeatureController::TransitionToFeature() {
  // The buttons are set up before the base class begins the transition, whose completion starts
  // the presentation.
  Prepare();
  FeatureBase::TransitionToFeature();
}

void BonusSymbolPickFeatureController::PowerhitToFeature(const std::optional<IPowerhitData>& powerhitData) {
  Prepare();
  FeatureBase::PowerhitToFeature(powerhitData);
}

void BonusSymbolPickFeatureController::Prepare() {
  // The subscription lasts until TransitionOut clears the group, so the next entry does not add a
  // second handler beside the first.
  whilePicking.Add(pickPresentation->AllPicksComplete, {this, &BonusSymbolPickFeatureController::TransitionOut});
  pickPresentation->Initialize();
  // Follows Initialize, because an Initialize that resets the buttons would undo the hiding and
  // marking done here.
  SetPickButtonPositions();
}

/// Items that are left over count as picked. Symbols that are left over get none.
void BonusSymbolPickFeatureController::SetPickButtonPositions() {
  // Cells are handed out by reel and then by row, in the order of the buttons. With 5 buttons and
  // 3 bonus symbols, the first three are placed and the last two hidden.
  auto location = bonusSymbolLocations.begin();
  for (const auto& button : pickPresentation->Buttons().PickButtons()) {
    if (location != bonusSymbolLocations.end()) {
      SetButtonPosition(*button, *location++);
    } else {
      button->Owner().SetActive(false);
      // The flag makes Enable keep the button's tap area off, so switching all the buttons on does
      // not bring this one back.
      button->Picked = true;
    }
  }
}

void BonusSymbolPickFeatureController::SetButtonPosition(PickButton& button, SymbolLocation location) {
  const auto [reel, row] = location;
  // A missing reel or row is logged, and the button keeps the position and active state it had.
  if (!reelContainer->Item(reel)) {
    return Log::Error("ReelContainer.DisplayingSymbols does not contain a reel with index {}.", reel);
  }
  const Symbol* symbol = reelContainer->SymbolAt(location);
  if (!symbol) return Log::Error("ReelContainer.DisplayingSymbols does not contain a row with index {}.", row);
  Object& item = button.Owner();
  item.SetActive(true);
  item.GetTransform().SetWorldPosition(symbol->Owner().GetTransform().WorldPosition());
  // The world position brings the symbol's depth along, so the local z is set back to 0
  // afterwards.
  item.GetTransform().position.z = 0;
}

void BonusSymbolPickFeatureController::TransitionOut() {
  pickPresentation->StopPresentation();
  whilePicking.Clear();
  FeatureBase::TransitionOut();
}

void BonusSymbolPickFeatureController::OnTransitionOutComplete() {
  pickPresentation->Cleanup();
  NetworkManager::SelectProxy(ServerProxy::RGS).CallServer(ClearPowerhitData(Instance<IGameLayer>().GameName()));
  FeatureBase::OnTransitionOutComplete();
}

}  // namespace Pelzo::Games
