#pragma once

#include "engine/flow/animation/Playable.h"
#include "runtime/drawing/SpriteRenderer.h"
#include "runtime/text/ITextSink.h"
#include "titles/pindlevast/summary/WheelWins.h"

namespace Pelzo::Games {

/// The likeness of one wedge that has won.
class SummarySegment : public Component {
 public:
  static void Describe(Description<SummarySegment>& d);

  /// In mayhem a number wears a jackpot's dress too.
  void Setup(const WheelWin& win, bool mayhem, const AssetRef<Clip>& color, const AssetRef<Sprite>& label) const;
  Playable Intro() const { return Playable::Adding(animation.Get(), introClip); }

 private:
  Ref<ClipPlayer> animation;
  AssetRef<Clip> introClip;
  Ref<ITextSink> valueDisplay;
  Ref<SpriteRenderer> progressiveLabel;
  std::vector<Ref<Object>> progressiveObjects;
  std::vector<Ref<Object>> defaultObjects;
};

/// A row of segments for each number of wins.
struct SummarySegmentContainer {
  struct SegmentGrouping {
    static void Describe(Description<SegmentGrouping>& d);

    Ref<Object> parentObject;
    std::vector<Ref<SummarySegment>> segments;
  };
  struct ProgressiveLabel {
    static void Describe(Description<ProgressiveLabel>& d);

    std::string name;
    AssetRef<Sprite> display;
  };

  static void Describe(Description<SummarySegmentContainer>& d);

  void HideAll() const;
  /// Dresses and shows the segment of one win, and gives its intro for the caller to play or pose.
  Playable Show(const WheelWins& wins, int index) const;
  float DurationOf(const WheelWins& wins, int index) const;

 private:
  const SegmentGrouping* GroupFor(int winCount) const;

  std::vector<SegmentGrouping> segmentGroups;
  /// A pose for each wedge. The first also serves jackpots and mayhem.
  std::vector<AssetRef<Clip>> segmentColorAnimations;
  std::vector<ProgressiveLabel> progressiveLabels;
};

}  // namespace Pelzo::Games
