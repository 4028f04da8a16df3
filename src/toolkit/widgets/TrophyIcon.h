#pragma once

#include "runtime/core/Component.h"
#include "runtime/drawing/Sprite.h"

namespace Pelzo {

struct TrophyIcons {
  static void Describe(Description<TrophyIcons>& d);

  AssetRef<Sprite> First, Second, Third;
};

/// Shows the trophy of one of the first three places in the image of its own object.
class TrophyIcon : public Component {
 public:
  static void Describe(Description<TrophyIcon>& d);

  /// The object is active for the ranks 1 to 3, and inactive for any other.
  void SetRank(int rank);

 protected:
  void WakeStep() override { SetRank(currentRank); }

 private:
  TrophyIcons iconSprites;
  int currentRank = 0;
};

}  // namespace Pelzo
