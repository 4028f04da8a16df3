#include "engine/flow/conditions/PreviousSceneConditional.h"

namespace Pelzo::Games {

PELZO_REGISTER(PreviousSceneConditional);

void PreviousSceneConditional::Describe(Description<PreviousSceneConditional>& d) {
  d.Field("dataForwarder", &PreviousSceneConditional::dataForwarder, Required)
      .Field("previousScene", &PreviousSceneConditional::previousScene);
}

void PreviousSceneConditional::WakeStep() {
  passes = previousScene == playingScene;
  dataForwarder->onDataReceived += {this, &PreviousSceneConditional::OnDataReceived};
}

void PreviousSceneConditional::OnDataReceived(const ForwarderData& data) {
  data.FetchData("Scene", playingScene);
  SetPasses(previousScene == playingScene);
}

}  // namespace Pelzo::Games
