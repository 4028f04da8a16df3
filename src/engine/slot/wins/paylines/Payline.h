#pragma once

#include "engine/slot/reels/SymbolLocation.h"
#include "runtime/core/Object.h"
#include "runtime/effects/LineRenderer.h"

namespace Pelzo::Games {

/// One drawn line, with a box for its cell on each reel. The line is the `LineRenderer` on its own object.
class Payline : public Component {
 public:
  static void Describe(Description<Payline>& d);

  int paylineNumber = -1;
  /// By reel.
  std::vector<Ref<LineRenderer>> winBoxes;

  bool Displaying() const { return displaying; }
  Color GetColor() const;

  // Each says whether it changed anything.
  virtual bool ShowPayline(const std::vector<SymbolLocation>& winIndexes);
  virtual bool HidePayline();

 protected:
  void WakeStep() override { initialLocation = GetTransform().position; }
  void EnableStep() override { DisplayChanged(IsShownByActivation()); }
  void DisableStep() override;

  virtual void ChangeDisplay(bool displayStatus);
  virtual void DisplayChanged(bool displayStatus);

 private:
  bool IsShownByActivation() const { return enableOffset == Vec3(0); }

  /// The marker of its number.
  Ref<Object> chiclet;
  Ref<LineRenderer> outline;
  /// With one, the line stays active with its marker and outline, and is shown by being moved so far.
  Vec3 enableOffset{0};
  Vec3 initialLocation{0};
  bool displaying = false;
};

}  // namespace Pelzo::Games
