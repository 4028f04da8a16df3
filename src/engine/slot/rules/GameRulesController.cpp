#include "engine/slot/rules/GameRulesController.h"

#include "integration/ICabinetManager.h"

namespace Pelzo::Games {
namespace {

/// A game that went with its rules open leaves the window at full screen. The next game restores it, since doing so at
/// once would bring a game's interface up in the lobby.
struct LeftAtFullScreen {
  bool adjustGameWindowSize = false;
};

}  // namespace

PELZO_REGISTER(GameRulesController);

void GameRulesController::Describe(Description<GameRulesController>& d) {
  d.Field("backButton", &GameRulesController::backButton)
      .Field("nextButton", &GameRulesController::nextButton)
      .Field("closeButton", &GameRulesController::closeButton)
      .Field("gameRulesCanvas", &GameRulesController::gameRulesCanvas)
      .Field("gameRulesCamera", &GameRulesController::gameRulesCamera)
      .Field("gameRulesDragComponent", &GameRulesController::gameRulesDragComponent)
      .Field("gameRulesInterruptTimer", &GameRulesController::gameRulesInterruptTimer)
      .Field("deactivateArrowButtonObjects", &GameRulesController::deactivateArrowButtonObjects);
}

void GameRulesController::WakeStep() {
  if (std::exchange(Instance<LeftAtFullScreen>().adjustGameWindowSize, false)) {
    Instance<ICabinetManager>().ChangeGameWindowSize(GameWindowSize::Windowed);
  }
  if (backButton) backButton->ClickEvent += {this, [this] { TurnPage(false); }};
  if (nextButton) nextButton->ClickEvent += {this, [this] { TurnPage(true); }};
  if (closeButton) closeButton->ClickEvent += {this, &GameRulesController::HideGameRules};
  if (!gameRulesDragComponent) return;
  gameRulesDragComponent->currentPageUpdated += {this, &GameRulesController::UpdateNavigationButtons};
  gameRulesDragComponent->InputDown += {this, &GameRulesController::GameRulesDragComponent_InputDown};
  gameRulesDragComponent->InputUp += {this, &GameRulesController::GameRulesDragComponent_InputUp};
}

void GameRulesController::DestroyStep() {
  if (auto* left = Existing<LeftAtFullScreen>(); left && gameRulesShowing) left->adjustGameWindowSize = true;
}

bool GameRulesController::CanShowGameRules() const {
  return !gameRulesShowing && (!gameRulesDragComponent || gameRulesDragComponent->PageCount() > 0);
}

void GameRulesController::ShowGameRules() {
  if (!CanShowGameRules()) return;
  SetShowing(true);
  if (gameRulesDragComponent) gameRulesDragComponent->SetupPages();
  UpdateNavigationButtons();
  RestartInterruptTimer();
  Opened();
}

void GameRulesController::HideGameRules() {
  if (!gameRulesShowing) return;
  interruptTimer.Stop();
  SetShowing(false);
  Closed();
}

void GameRulesController::SetShowing(bool showing) {
  gameRulesShowing = showing;
  if (gameRulesCamera) gameRulesCamera->SetEnabled(showing);
  SetActive(gameRulesCanvas, showing);
  Instance<ICabinetManager>().ChangeGameWindowSize(showing ? GameWindowSize::FullScreen : GameWindowSize::Windowed);
}

void GameRulesController::TurnPage(bool nextPage) {
  RestartInterruptTimer();
  if (gameRulesDragComponent) gameRulesDragComponent->GoToPage(nextPage);
}

void GameRulesController::UpdateNavigationButtons() {
  const GameRulesDragComponent* pages = gameRulesDragComponent.Get();
  UpdateArrow(backButton, pages && pages->HasPage(pages->CurrentPageIndex() - 1));
  UpdateArrow(nextButton, pages && pages->HasPage(pages->CurrentPageIndex() + 1));
  if (closeButton) closeButton->Enable();
}

void GameRulesController::UpdateArrow(const Ref<Pressable>& arrow, bool usable) const {
  if (!arrow) return;
  if (deactivateArrowButtonObjects) arrow->SetActive(usable);
  arrow->SetEnabledState(usable);
}

void GameRulesController::RestartInterruptTimer() {
  interruptTimer.Stop();
  interruptTimer = After(gameRulesInterruptTimer, {this, &GameRulesController::HideGameRules});
}

}  // namespace Pelzo::Games
