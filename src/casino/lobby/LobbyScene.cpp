#include "casino/lobby/LobbyScene.h"

namespace Pelzo::Casino {

void LobbyScene::Describe(Description<LobbyScene>& d) {
  d.Field("dashContainer", &LobbyScene::dashContainer, Required)
      .Field("gameWindowContainer", &LobbyScene::gameWindowContainer, Required)
      .Field("popupContainer", &LobbyScene::popupContainer, Required)
      .Field("popupBackground", &LobbyScene::popupBackground, Required)
      .Field("popupShield", &LobbyScene::popupShield, Required)
      .Field("dialogController", &LobbyScene::dialogController, Required)
      .Field("loadingSpinnerController", &LobbyScene::loadingSpinnerController, Required)
      .Field("music", &LobbyScene::music, Required)
      .Field("aspectRatioAdjuster", &LobbyScene::aspectRatioAdjuster)
      .Field("appUpdateRequiredPopupDef", &LobbyScene::appUpdateRequiredPopupDef);
}

}  // namespace Pelzo::Casino
