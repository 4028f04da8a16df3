#pragma once

#include "engine/slot/rules/GameRulesDragComponent.h"
#include "toolkit/buttons/Pressable.h"

namespace Pelzo::Games {

/// A game's rules: a row of pages over the whole screen, which closes by itself when it is left alone.
class GameRulesController : public Component {
 public:
  static void Describe(Description<GameRulesController>& d);

  Event<> Opened;
  Event<> Closed;

  bool IsShowing() const { return gameRulesShowing; }
  /// It is closed, and does not lack its pages.
  bool CanShowGameRules() const;
  void ShowGameRules();
  virtual void HideGameRules();

 protected:
  void WakeStep() override;
  void DestroyStep() override;
  virtual void GameRulesDragComponent_InputDown() { interruptTimer.Stop(); }
  virtual void GameRulesDragComponent_InputUp() { RestartInterruptTimer(); }

 private:
  void SetShowing(bool showing);
  void TurnPage(bool nextPage);
  void UpdateNavigationButtons();
  void UpdateArrow(const Ref<Pressable>& arrow, bool usable) const;
  void RestartInterruptTimer();

  Ref<Pressable> backButton;
  Ref<Pressable> nextButton;
  Ref<Pressable> closeButton;
  Ref<Object> gameRulesCanvas;
  Ref<Camera> gameRulesCamera;
  Ref<GameRulesDragComponent> gameRulesDragComponent;
  /// The seconds without input after which it closes.
  float gameRulesInterruptTimer = 60;
  /// An arrow that leads nowhere vanishes, instead of just being disabled.
  bool deactivateArrowButtonObjects = true;

  RoutineHandle interruptTimer;
  bool gameRulesShowing = false;
};

}  // namespace Pelzo::Games
