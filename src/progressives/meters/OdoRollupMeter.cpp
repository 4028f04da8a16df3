#include "progressives/meters/OdoRollupMeter.h"

#include <cmath>

#include "model/NumberAbbreviationUtility.h"
#include "runtime/core/Object.h"

namespace Pelzo {
namespace {

/// Brings a list of copies to a length, at its left end.
template <class Part>
void ResizeRow(std::vector<Ref<Part>>& parts, int count, const Part& original, Object& parent) {
  while (std::ssize(parts) < count) {
    parts.emplace(parts.begin(), Instantiate(original, &parent));
    parts.front()->Owner().SetActive(true);
  }
  while (std::ssize(parts) > count) {
    parts.front()->Owner().Destroy();
    parts.erase(parts.begin());
  }
}

}  // namespace

PELZO_REGISTER(OdoRollupMeter);
PELZO_REGISTER(GameOdoRollupMeter);

void OdoRollupMeter::Describe(Description<OdoRollupMeter>& d) {
  d.Base<OdometerMeter>()
      .Field("root", &OdoRollupMeter::root, Required)
      .Field("digitObjectTemplate", &OdoRollupMeter::digitObjectTemplate)
      .Field("usingAbbreviation", &OdoRollupMeter::usingAbbreviation)
      .Field("digitsToAbbreviate", &OdoRollupMeter::digitsToAbbreviate)
      .Field("abbreviatedText", &OdoRollupMeter::abbreviatedText);
}

void OdoRollupMeter::SetMeter(std::int64_t resetAmount) {
  if (abbreviatedText) abbreviatedText->Owner().SetActive(usingAbbreviation);
  if (usingAbbreviation) return Abbreviate(resetAmount);
  OdometerMeter::SetMeter(resetAmount);
}

void OdoRollupMeter::ChangeMeter(std::int64_t currentAmount, float growthPerSecond, std::int64_t knownFinalAmount) {
  if (usingAbbreviation) return Abbreviate(currentAmount);
  OdometerMeter::ChangeMeter(currentAmount, growthPerSecond, knownFinalAmount);
}

void OdoRollupMeter::EnableStep() {
  if (!digitObjectTemplate) digitObjectTemplate = Owner().Find<DigitObjectTemplate>();
  Run(WaitForDigitObjectTemplate());
}

Routine OdoRollupMeter::WaitForDigitObjectTemplate() {
  while (!digitObjectTemplate->Ready()) co_await NextFrame();
  if (IsActiveAndEnabled()) Register();
}

void OdoRollupMeter::Abbreviate(std::int64_t amount) {
  const auto [value, modifier] = Casino::NumberAbbreviationUtility::GetAbbreviatedNumberWithSeperation(
      amount, {.minimumDigitThreshold = digitsToAbbreviate});
  const std::int64_t tenths = std::llround(value * 10);
  if (showsTenths != (tenths % 10 != 0) || suffix != modifier) Invalidate();
  showsTenths = tenths % 10 != 0;
  suffix = modifier;
  OdometerMeter::SetMeter(showsTenths ? tenths : tenths / 10);
}

bool OdoRollupMeter::HasSeparatorAfter(int digitIndex) const {
  return showsTenths ? digitIndex == DigitCount() - 2 : OdometerMeter::HasSeparatorAfter(digitIndex);
}

float OdoRollupMeter::MeasureFittingScale() {
  AdjustNumberOfObjects();
  return std::min(root->Size().x / Arrange(1, 0), 1.f);
}

void OdoRollupMeter::AdjustSpacing() {
  const float width = Arrange(CurrentScale(), 0);
  Arrange(CurrentScale(), std::max((root->Size().x - width) / 2, 0.f));
}

void OdoRollupMeter::ShowDigits() {
  for (int i = 0; i < DigitCount(); ++i) digitTextObjects[i]->Show(Digits()[i]);
}

void OdoRollupMeter::AdjustNumberOfObjects() {
  ResizeRow(digitTextObjects, DigitCount(), digitObjectTemplate->GetDigitObjectTemplate(), root->Owner());
  ResizeRow(separatorObjects, SeparatorCount(), digitObjectTemplate->GetCommaObjectTemplate(), root->Owner());
  for (int i = 0; i < DigitCount(); ++i) {
    digitTextObjects[i]->Owner().SetName(fmt::format("RollupDigit{},{}", i, DigitCount()));
  }
}

float OdoRollupMeter::Arrange(float scale, float left) {
  float x = left;
  const auto place = [&](Component& part, float width) {
    part.GetTransform().position = {x, 0, 0};
    x += width * horizontalPositionOffset;
  };
  const auto placeText = [&](Label& label, std::string_view text) {
    label.SetText(text);
    label.size = digitObjectTemplate->GetCommaObjectTemplate().size * scale;
    DigitObjectTemplate::SetLeftAligned(label.Owner());
    place(label, DigitObjectTemplate::UpdateWidth(label));
  };
  auto separator = separatorObjects.begin();
  for (int i = 0; i < DigitCount(); ++i) {
    digitTextObjects[i]->Scale(scale);
    place(*digitTextObjects[i], digitTextObjects[i]->MaxDigitDistance() * scale);
    if (HasSeparatorAfter(i)) placeText(**separator++, showsTenths ? "." : ",");
  }
  if (usingAbbreviation && abbreviatedText) placeText(*abbreviatedText, suffix);
  return x - left;
}

}  // namespace Pelzo
