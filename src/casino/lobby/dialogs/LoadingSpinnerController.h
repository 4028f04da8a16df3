#pragma once

#include "toolkit/widgets/ScreenDim.h"

namespace Pelzo::Casino {

/// A busy spinner over a clear sheet that keeps the pointer from the screen. One `Hide` ends any number of `Show`s.
class LoadingSpinnerController : public Component {
 public:
  /// Makes both, hidden. The other two call it first.
  void Init();
  void Show();
  void Hide();

  bool IsUp() const { return loadingSpinner && loadingSpinner->ShownOrShowing(); }

 private:
  Ref<ScreenDim> loadingBackground;
  Ref<AnimatedComponent> loadingSpinner;
  bool IsInitiated = false;
};

}  // namespace Pelzo::Casino
