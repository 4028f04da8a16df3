#include "runtime/keyboard/Keyboard.h"

namespace Pelzo {

Keyboard::Keyboard() { App().PhaseEvent(Phase::Input) += {this, &Keyboard::InputHandler}; }

void Keyboard::Focus(IKeyboardTarget* target) {
  const Ref<IKeyboardTarget> former = std::exchange(focused, target);
  if (former && former != target) former->FocusLost();
}

void Keyboard::InputHandler() {
  for (const auto& input : std::exchange(queue, {})) {
    if (!focused) return;
    if (const auto* text = std::get_if<std::string>(&input)) focused->TextTyped(*text);
    if (const auto* press = std::get_if<KeyPress>(&input)) focused->KeyPressed(*press);
  }
}

}  // namespace Pelzo
