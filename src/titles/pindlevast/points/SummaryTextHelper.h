#pragma once

#include "engine/flow/data/GenericDataForwarder.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// Writes how many of the pointers came with the trigger, and how many were filled in the free games.
class SummaryTextHelper : public Component {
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
