/*
 * Makes a spinner and a clear sheet the first time either is needed, then shows and hides them as
 * a pair.
 */
#include "casino/lobby/dialogs/LoadingSpinnerController.h"

#include "runtime/core/Object.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {

PELZO_REGISTER(LoadingSpinnerController);

void LoadingSpinnerController::Init() {
  // The flag is set before anything is made, so a part that came back null is not tried again;
  // hence the checks below.
  if (std::exchange(IsInitiated, true)) return;
  using CasinoAssetBundles::CasinoElements3;
  loadingSpinner = InstantiateTemplate<AnimatedComponent>({CasinoElements3, "Loader_LoadingSpinner"}, &Owner());
  loadingBackground = InstantiateTemplate<ScreenDim>({CasinoElements3, "Loader_ScreenClear"}, &Owner());
}

void LoadingSpinnerController::Show() {
  Init();
  if (loadingSpinner) loadingSpinner->Show();
  if (loadingBackground) loadingBackground->Show();
}

void LoadingSpinnerController::Hide() {
  Init();
  if (loadingSpinner) loadingSpinner->Hide();
  if (loadingBackground) loadingBackground->Hide();
}

}  // namespace Pelzo::Casino
