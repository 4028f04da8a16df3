#include "engine/slot/features/FeatureBase.h"

#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(FeatureBase);
PELZO_REGISTER(DelayElementFeatureBase);

void FeatureBase::Describe(Description<FeatureBase>& d) {
  d.Field("featureName", &FeatureBase::featureName)
      .Field("introFlow", &FeatureBase::introFlow)
      .Field("powerHitFlow", &FeatureBase::powerHitFlow)
      .Field("outroFlow", &FeatureBase::outroFlow);
}

void FeatureBase::PowerhitToFeature(const std::optional<IPowerhitData>&) {
  Instance<ICasinoManager>().ResumeSpin();
  powerHitFlow.Perform({this, &FeatureBase::OnPowerHitFlowComplete});
}

void DelayElementFeatureBase::Describe(Description<DelayElementFeatureBase>& d) {
  d.Field("featureName", &DelayElementFeatureBase::featureName)
      .Field("featureIntroFlow", &DelayElementFeatureBase::introFlow)
      .Field("featureFlow", &DelayElementFeatureBase::outroFlow)
      .Field("performFlowAfterIntro", &DelayElementFeatureBase::performFlowAfterIntro);
}

void DelayElementFeatureBase::OnTransitionInComplete() {
  if (performFlowAfterIntro || !introFlow) return TransitionOut();
  OnTransitionOutComplete();
}

}  // namespace Pelzo::Games
