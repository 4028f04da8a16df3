#pragma once

#include <map>

#include "toolkit/buttons/SkinnableButton.h"

namespace Pelzo {

/// Adds further skins to a button, among which an enumeration chooses. The subclass holds them as its own fields.
template <std::derived_from<SkinnableButton> Button, class Choice>
class ExtraSkinButton : public Button {
 public:
  /// A choice that has no skin only redraws.
  virtual void SetButtonSkin(Choice choice) {
    if (const auto found = buttonSkins.find(choice); found != buttonSkins.end()) this->CurrentSkin = *found->second;
    this->UpdateTexture();
  }

 protected:
  /// The subclass's constructor says which of its fields each choice shows.
  std::map<Choice, const ButtonSkin*> buttonSkins;
};

}  // namespace Pelzo
