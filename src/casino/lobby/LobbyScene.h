#pragma once

#include "casino/lobby/AspectRatioAdjuster.h"
#include "casino/lobby/LobbyMusic.h"
#include "casino/lobby/dialogs/DialogController.h"
#include "casino/lobby/dialogs/LoadingSpinnerController.h"
#include "runtime/content/Template.h"
#include "runtime/core/UiRect.h"
#include "toolkit/popups/IEventComponent.h"
#include "toolkit/widgets/ScreenDim.h"
#include "toolkit/widgets/TapShield.h"

namespace Pelzo::Casino {

/// What the scene gives the lobby. Features name the containers of their own views themselves.
struct LobbyScene {
  static void Describe(Description<LobbyScene>& d);

  Ref<UiRect> dashContainer;
  Ref<UiRect> gameWindowContainer;
  Ref<Object> popupContainer;
  /// Lies beneath every popup.
  Ref<ScreenDim> popupBackground;
  /// Lies above every popup.
  Ref<TapShield> popupShield;
  Ref<DialogController> dialogController;
  Ref<LoadingSpinnerController> loadingSpinnerController;
  Ref<LobbyMusic> music;
  Ref<AspectRatioAdjuster> aspectRatioAdjuster;
  /// The load screen has the same popup, so it ships with the program.
  Template<IEventComponent> appUpdateRequiredPopupDef;
};

}  // namespace Pelzo::Casino
