#pragma once

#include "runtime/animation/Animator.h"
#include "runtime/core/Object.h"
#include "runtime/text/ITextSink.h"

// The signs that lie over a game's tile.

namespace Pelzo::Casino {

/// A sign that comes on with a clip, and goes off at the end of another. Its animator's first state is its look at
/// rest.
class TileIndicator : public Component {
 public:
  static void Describe(Description<TileIndicator>& d);

  void TurnOff() { Owner().SetActive(false); }

 protected:
  void Enter(AnimatorName state);
  /// The state's clip turns the sign off at its end.
  void Leave(AnimatorName state);
  void DisableStep() override;

 private:
  Ref<Animator> animator;
  bool isLeaving = false;
};

class SlotItemLockIndicator : public TileIndicator {
 public:
  static void Describe(Description<SlotItemLockIndicator>& d);

  void Default() { Enter("Default"); }
  void Shake() { Enter("Shake"); }
  void Unlock();
  void SetLevelText(std::string_view text);

 private:
  Ref<ITextSink> LevelTxt;
};

/// Tells that the game's content is not on the device yet.
class SlotItemDownloadIndicator : public TileIndicator {
 public:
  void Idle() { Enter("Idle"); }
  void Show() { Enter("Show"); }
  void Hide() { Leave("Hide"); }
};

class SlotItemLoadingIndicator : public TileIndicator {
 public:
  static void Describe(Description<SlotItemLoadingIndicator>& d);

  void Default() { Enter("Default"); }
  void Show() { Enter("Show"); }
  void Hide() { Leave("Hide"); }
  /// From 0 to 1.
  void SetProgress(float amount);

 private:
  Ref<Object> LoadingIndicatorFill;
  /// Within the fill's parent, so that the bar moves with the tile.
  float LoadingIndicatorFillStartXPos = 0;
  float LoadingIndicatorFillEndXPos = 0;
};

}  // namespace Pelzo::Casino
