#include "titles/pindlevast/wheel/PindleWheelSceneController.h"

namespace Pelzo::Games {

PELZO_REGISTER(PindleWheelSceneController);

void PindleWheelSceneController::Describe(Description<PindleWheelSceneController>& d) {
  d.Base<WheelSceneController>().Field("wheelValuesForwarder", &PindleWheelSceneController::wheelValuesForwarder,
                                       Required);
}

void PindleWheelSceneController::ProcessMachineInfo(const INetworkData& message) {
  WheelSceneController::ProcessMachineInfo(message);
  wheelValuesForwarder->ForwardData(message.At("data.machineInfo")[sceneName]);
}

}  // namespace Pelzo::Games
