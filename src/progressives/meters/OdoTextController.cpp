/*
 * Measures the largest digit once, then poses the three labels of one decimal place from an
 * `OdometerDigit`. `Construct` comes first, since `Scale` multiplies the full sizes it takes and
 * `Show` needs its labels and player. `Show` rewrites texts just when the value changes; the
 * clip's time carries the rest of the motion.
 */
#include "progressives/meters/OdoTextController.h"

#include "runtime/core/Object.h"
#include "runtime/core/UiRect.h"

namespace Pelzo {
namespace {

constexpr float WidthPercentBeforeHeightScale = 0.5f;

}  // namespace

void OdoTextController::Describe(Description<OdoTextController>& d) {
  d.Copied(&OdoTextController::animationComponent)
      .Copied(&OdoTextController::textObjects)
      .Copied(&OdoTextController::maxSize)
      .Copied(&OdoTextController::fullTextSize);
}

void OdoTextController::Construct(ClipPlayer& player, std::vector<Ref<Label>> labels) {
  if (labels.size() != LabelCount) throw std::invalid_argument("There should be three text objects assigned.");
  animationComponent = player;
  textObjects = std::move(labels);
  Label& probe = *textObjects.front();
  fullTextSize = probe.size;
  for (int value = 0; value < 10; ++value) {
    probe.SetText(std::to_string(value));
    maxSize = glm::max(maxSize, probe.TextBounds().Size());
  }
  Scale(1);
}

void OdoTextController::Scale(float scale) {
  // At scale 0.4 the height factor is 0.4 / 0.5 = 0.8; from 0.5 up it stays at 1.
  const Vec2 size = maxSize * Vec2(scale, std::min(scale / WidthPercentBeforeHeightScale, 1.f));
  Owner().GetRect()->SetSize(size);
  for (const Ref<Label>& label : textObjects) {
    label->Owner().GetRect()->SetSize(size);
    label->size = fullTextSize * scale;
  }
}

void OdoTextController::Show(const OdometerDigit& digit) {
  if (shownValue != digit.value) Write(digit.value);
  const float time = centred + digit.progress;
  if (std::exchange(shownTime, time) != time) animationComponent->Pose(animationComponent->DefaultClip()->Name(), time);
}

/// After a step the label that rolled in holds the value already, so that only one needs a new text.
void OdoTextController::Write(int value) {
  // From 9 to 0 is a step too, as (0 + 9) % 10 is 9. Any other change keeps `centred` and rewrites
  // the labels in place.
  if (shownValue == (value + 9) % 10) centred = (centred + 1) % LabelCount;
  shownValue = value;
  for (const int offset : {-1, 0, 1}) {
    textObjects[(centred + offset + LabelCount) % LabelCount]->SetText(std::to_string((value + offset + 10) % 10));
  }
}

}  // namespace Pelzo
