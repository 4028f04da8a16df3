#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Games {

/// A number in a game's scene. As a step it moves to the value that it was last given.
class MeterBase : public FlowStep {
 public:
  static void Describe(Description<MeterBase>& d);

  std::int64_t CurrentDisplayValue() const { return currentDisplayValue; }
  /// Shows the value at once.
  virtual void SetValue(std::int64_t value) = 0;
  /// Gives it the value to move to in its own way.
  virtual void ChangeValue(std::int64_t value) = 0;

 protected:
  void EnableStep() override { SetValue(currentDisplayValue); }
  void Perform() override { Finish(); }

  virtual std::string Format(std::int64_t value) const;
  void WriteLabel();

  std::int64_t currentDisplayValue = 0;

 private:
  /// Without one, the label or digit field on its own object.
  Ref<ITextSink> textComponent;
  bool useCommaSeparation = false;
};

/// Shows every value at once. While it is switched off it only notes them.
class BasicMeter : public MeterBase {
 public:
  void SetValue(std::int64_t value) override;
  void ChangeValue(std::int64_t value) override { SetValue(value); }
};

}  // namespace Pelzo::Games
