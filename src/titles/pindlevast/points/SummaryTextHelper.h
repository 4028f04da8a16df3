#pragma once

#include "engine/flow/conditions/ConditionalBase.h"
#include "engine/flow/data/GenericDataForwarder.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// Writes how many of the pointers came with the trigger, and how many were filled in the free games. It passes when
/// there were any of these.
class SummaryTextHelper : public ConditionalBase {
 public:
  static void Describe(Description<SummaryTextHelper>& d);

 protected:
  void WakeStep() override;

 private:
  void DataForwarder_onDataReceived(const ForwarderData& data);

  Ref<GenericDataForwarderBase> dataForwarder;
  Ref<ITextSink> triggerPointers;
  Ref<ITextSink> pointersFromFreeGames;
};

}  // namespace Pelzo::Games
