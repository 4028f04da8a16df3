#pragma once

#include "progressives/meters/OdoTextController.h"
#include "runtime/content/IChecked.h"

namespace Pelzo {

/// Builds the hidden drum and separator that a text odometer copies, from one label that gives them their look. It
/// waits for the roll clip, which comes with the jackpots' bundle.
class DigitObjectTemplate : public Component, public IChecked {
 public:
  static void Describe(Description<DigitObjectTemplate>& d);

  /// Builds the templates when it first can.
  bool Ready();
  // Both stand by their left middle, and count from that of their parent.
  const OdoTextController& GetDigitObjectTemplate() const { return *digitObject; }
  const Label& GetCommaObjectTemplate() const { return *commaObject; }

  static void SetLeftAligned(Object& object);
  /// Makes a label's rectangle as wide as its text, and gives the width that it takes in its parent.
  static float UpdateWidth(Label& text);

  void Check(const Report& report) override;

 private:
  void BuildSeparator();
  void BuildDrum(const AssetRef<Clip>& rollupClip);
  Label& CopyLabel(Object& parent, std::string name) const;

  /// Its rectangle is brought to the 32.5 by 50 units that the clip is made for.
  Ref<Label> textTemplate;
  float heightScaleOffset = 1;
  HorizontalAlignment separatorAlignment = HorizontalAlignment::Center;

  Ref<OdoTextController> digitObject;
  Ref<Label> commaObject;
};

}  // namespace Pelzo
