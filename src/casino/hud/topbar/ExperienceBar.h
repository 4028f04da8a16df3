#pragma once

#include "runtime/core/Object.h"
#include "runtime/drawing/Image.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Casino {

/// The player's level, and how far they are towards the next. While an XP Kapow bonanza runs, every odd level has a bar
/// of its own and a badge.
class ExperienceBar : public Component {
 public:
  static void Describe(Description<ExperienceBar>& d);

  /// The bar that suits the level is chosen with the next progress.
  void SetLevel(int level);
  /// Towards a lower value it fills from empty, as the player has reached a new level. The latest call wins.
  void SetBarProgress(float percent, float duration);

  void SetXPKapowBonanza() { SwitchXPKapow(true); }
  void UnsetXPKapowBonanza() { SwitchXPKapow(false); }

 protected:
  /// Jumps to where it was going, as nothing would take the move up again.
  void DisableStep() override { Fill(goal); }

 private:
  void SwitchXPKapow(bool on);
  void ChooseBar();
  /// Both bars always hold the same fill, so it carries over when one takes the other's place.
  void Fill(float amount);

  Ref<Image> progressBar;
  Ref<ITextSink> levelText;
  Ref<Object> xpKapowBadge;
  Ref<Image> xpKapowBar;
  bool isXPKapowOn = false;
  int currentLevel = 0;
  float goal = 0;
  RoutineHandle filling;
};

}  // namespace Pelzo::Casino
