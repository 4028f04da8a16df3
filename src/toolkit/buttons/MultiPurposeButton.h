#pragma once

#include <optional>

#include "toolkit/buttons/ExtraSkinButton.h"

namespace Pelzo {

/// A button that does something else under each of its skins, whether or not these look different.
template <std::derived_from<SkinnableButton> Button, class Choice>
class MultiPurposeButton : public ExtraSkinButton<Button, Choice> {
 public:
  void SetButtonSkin(Choice choice) override {
    if (std::exchange(purpose, choice) != choice) this->ForgetPress();
    ExtraSkinButton<Button, Choice>::SetButtonSkin(choice);
  }

 private:
  std::optional<Choice> purpose;
};

}  // namespace Pelzo
