#pragma once

#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/data/GenericDataForwarder.h"

namespace Pelzo::Games {

/// Passes when the last spin was played in a given scene, by the piece "Scene" of a forwarder.
class PreviousSceneConditional : public ConditionalBase {
 public:
  static void Describe(Description<PreviousSceneConditional>& d);

 protected:
  void WakeStep() override;
  virtual void OnDataReceived(const ForwarderData& data);

 private:
  Ref<GenericDataForwarderBase> dataForwarder;
  std::string previousScene;
  std::string playingScene;
};

}  // namespace Pelzo::Games
