#pragma once

#include "engine/slot/wins/IWinCycleController.h"
#include "engine/slot/wins/paylines/PaylineContainer.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// Shows what the win cycle says of a line, for as long as that line is shown. Its plate rests at the foot of the
/// lines, and goes to their head or to a side while a cell wins there.
class LineWinMessage : public Component {
 public:
  static void Describe(Description<LineWinMessage>& d);

 protected:
  void WakeStep() override;

 private:
  void Show(const std::string& message, int alignment);
  bool Covers(const Payline& line, const Vec2& candidate) const;
  float Aside(const Vec2& candidate) const;
  Vec2 WindowSize() const;
  float PlateWidth() const;
  void Rise(float height);

  Ref<IWinCycleController> winCycleController;
  Ref<PaylineContainer> paylineContainer;
  Ref<Object> plate;
  Ref<ITextSink> label;
  /// How far the plate moves into the window: at its foot while a win is counted, as the dash has a banner there, and
  /// at its head always, as a jackpot may stand right above.
  float inset = 14;

  float restingHeight = 0;
  float rise = 0;
  float headInset = 0;
  /// Towards which edges of the window the plate is, by their signs. This is its foot, in the middle.
  Vec2 place{0, -1};
};

}  // namespace Pelzo::Games
