/*
 * Dresses and shows the likenesses of the winning wedges, one row for each possible number of
 * wins. Show picks the row whose size equals the win count, has Setup dress the segment at the
 * win's place, and hands the intro back unplayed. DurationOf goes through the same row without
 * touching the screen. Show never switches off another row, so HideAll is what clears what an
 * earlier spin left.
 */
#include "titles/pindlevast/summary/SummarySegments.h"

#include "bonuses/shared/Labels.h"
#include "runtime/Runtime.h"

namespace Pelzo::Games {

PELZO_REGISTER(SummarySegment);

void SummarySegment::Describe(Description<SummarySegment>& d) {
  d.Field("animation", &SummarySegment::animation)
      .Field("introClip", &SummarySegment::introClip)
      .Field("valueDisplay", &SummarySegment::valueDisplay)
      .Field("progressiveLabel", &SummarySegment::progressiveLabel)
      .Field("progressiveObjects", &SummarySegment::progressiveObjects)
      .Field("defaultObjects", &SummarySegment::defaultObjects);
}

void SummarySegment::Setup(const WheelWin& win, bool mayhem, const AssetRef<Clip>& color,
                           const AssetRef<Sprite>& label) const {
  // A number in mayhem has both sets of objects on. An object listed in both sets ends as the
  // second call leaves it.
  SetActive(defaultObjects, !win.IsProgressive());
  SetActive(progressiveObjects, win.IsProgressive() || mayhem);
  // The colour is a still pose, the last frame of its clip, and is not played.
  Playable::Adding(animation.Get(), color).PoseLastFrame();
  if (!win.IsProgressive()) Write(valueDisplay, std::to_string(win.amount));
  if (!progressiveLabel) return;
  progressiveLabel->sprite = label;
  // An empty sprite turns the renderer off, so a segment used earlier for a jackpot does not keep
  // its old label.
  progressiveLabel->SetEnabled(static_cast<bool>(label));
}

void SummarySegmentContainer::SegmentGrouping::Describe(Description<SegmentGrouping>& d) {
  d.Field("parentObject", &SegmentGrouping::parentObject).Field("segments", &SegmentGrouping::segments, Required);
}

void SummarySegmentContainer::ProgressiveLabel::Describe(Description<ProgressiveLabel>& d) {
  d.Field("name", &ProgressiveLabel::name, Required).Field("display", &ProgressiveLabel::display);
}

void SummarySegmentContainer::Describe(Description<SummarySegmentContainer>& d) {
  d.Field("segmentGroups", &SummarySegmentContainer::segmentGroups)
      .Field("segmentColorAnimations", &SummarySegmentContainer::segmentColorAnimations)
      .Field("progressiveLabels", &SummarySegmentContainer::progressiveLabels);
}

const SummarySegmentContainer::SegmentGrouping* SummarySegmentContainer::GroupFor(int winCount) const {
  // The size must match exactly: with rows of 1, 2 and 3 segments, two wins take the second row
  // and four wins get none.
  const auto fits = [=](const SegmentGrouping& group) { return std::ssize(group.segments) == winCount; };
  const auto group = std::ranges::find_if(segmentGroups, fits);
  return group == segmentGroups.end() ? nullptr : &*group;
}

void SummarySegmentContainer::HideAll() const {
  for (const SegmentGrouping& group : segmentGroups) {
    SetActive(group.parentObject, false);
    for (const auto& segment : group.segments) segment->Owner().SetActive(false);
  }
}

Playable SummarySegmentContainer::Show(const WheelWins& wins, int index) const {
  const SegmentGrouping* group = GroupFor(wins.Count());
  if (!group) return {};
  const WheelWin& win = wins.List()[index];
  // The wedge number is used directly as an index, so the clips must stand in the order of the
  // wedges. A plain win on wedge 3 takes clip 3; a jackpot there takes clip 0. An index past the
  // list gives an empty clip.
  const int color = win.IsProgressive() || wins.HasMayhem() ? 0 : win.wheelStop;
  const auto label = std::ranges::find(progressiveLabels, win.progressiveName, &ProgressiveLabel::name);

  // The row is as long as the list of wins, so an index below Count() is good for both.
  const SummarySegment& segment = *group->segments[index];
  SetActive(group->parentObject, true);
  segment.Owner().SetActive(true);
  segment.Setup(win, wins.HasMayhem(),
                color < std::ssize(segmentColorAnimations) ? segmentColorAnimations[color] : AssetRef<Clip>(),
                label != progressiveLabels.end() ? label->display : AssetRef<Sprite>());
  return segment.Intro();
}

float SummarySegmentContainer::DurationOf(const WheelWins& wins, int index) const {
  const SegmentGrouping* group = GroupFor(wins.Count());
  return group ? group->segments[index]->Intro().Duration() : 0;
}

}  // namespace Pelzo::Games
