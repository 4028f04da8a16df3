#pragma once

#include "engine/flow/audio/GameClip.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo::Games {

/// The plain thing to press in a game's scene, such as an item to pick. Its object needs a collider.
class Button : public Component, public IPressTarget, public IClickTarget {
 public:
  static void Describe(Description<Button>& d);

  /// Reports a press only once it is released on the button, instead of as the pointer goes down.
  bool eventOnMouseUp = false;
  /// Without one, the name of its object.
  std::optional<std::string> buttonAction;

  /// With the action.
  Event<const std::string&> ButtonPressed;

 protected:
  void PointerPressed(const PointerState&) override;
  void PointerClicked(const PointerState&) override;

 private:
  void Press();

  GameClip buttonPressSound{*this};
};

}  // namespace Pelzo::Games
