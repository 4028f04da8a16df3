#pragma once

#include "progressives/meters/DigitObjectTemplate.h"
#include "progressives/meters/OdometerMeter.h"
#include "runtime/core/UiRect.h"

namespace Pelzo {

/// An odometer of labels, in any font and colour. The row is centred in its root, and shrinks to fit that.
class OdoRollupMeter : public OdometerMeter {
 public:
  static void Describe(Description<OdoRollupMeter>& d);

  void SetMeter(std::int64_t resetAmount) override;
  void ChangeMeter(std::int64_t currentAmount, float growthPerSecond, std::int64_t knownFinalAmount) override;

 protected:
  void EnableStep() override;
  float MeasureFittingScale() override;
  void AdjustSpacing() override;
  void ShowDigits() override;
  bool HasSeparatorAfter(int digitIndex) const override;

 private:
  Routine WaitForDigitObjectTemplate();
  void Abbreviate(std::int64_t amount);
  void AdjustNumberOfObjects();
  /// Sizes the row's parts and stands them side by side. Gives the row's width.
  float Arrange(float scale, float left);

  /// Holds the row. A `RectMask` on it is the drums' window.
  Ref<UiRect> root;
  /// Without one, that on its own object.
  Ref<DigitObjectTemplate> digitObjectTemplate;
  /// Shows "12.5 Million" in place of rolling digits. The suffix goes into `abbreviatedText`, a label in the root.
  bool usingAbbreviation = false;
  int digitsToAbbreviate = 7;
  Ref<Label> abbreviatedText;

  std::vector<Ref<OdoTextController>> digitTextObjects;
  std::vector<Ref<Label>> separatorObjects;
  /// The last digit is a tenth.
  bool showsTenths = false;
  std::string suffix;
};

class GameOdoRollupMeter : public InGameMeter<OdoRollupMeter> {};

}  // namespace Pelzo
