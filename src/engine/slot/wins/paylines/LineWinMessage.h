#pragma once

#include "engine/slot/wins/IWinCycleController.h"
#include "engine/slot/wins/paylines/PaylineContainer.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// Shows what the win cycle says of a line, for as long as that line is shown.
class LineWinMessage : public Component {
 public:
  static void Describe(Description<LineWinMessage>& d);

 protected:
  void WakeStep() override;

 private:
  void Show(const std::string& message, int alignment);

  Ref<IWinCycleController> winCycleController;
  Ref<PaylineContainer> paylineContainer;
  Ref<Object> plate;
  Ref<ITextSink> label;
};

}  // namespace Pelzo::Games
