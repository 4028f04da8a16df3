#pragma once

#include <variant>

#include "runtime/core/Singleton.h"

namespace Pelzo {

/// The keys that edit a text. Letters come as text, and so does whatever is pasted.
enum class Key { Left, Right, Home, End, Backspace, Delete, Enter, Tab, Escape, SelectAll, Copy, Cut };

struct KeyPress {
  Key key;
  bool shift = false;
};

class IKeyboardTarget {
 public:
  virtual ~IKeyboardTarget() = default;
  virtual void TextTyped(const std::string& text) = 0;
  virtual void KeyPressed(KeyPress press) = 0;
  virtual void FocusLost() = 0;
};

/// What a window, a test or a play types reaches the target that has the focus, at the start of the next frame.
/// A phone shows its keyboard while there is one.
class Keyboard : public Tracked, public Singleton<Keyboard> {
 public:
  Keyboard();

  /// A target raises it with a text for the system's clipboard.
  Event<const std::string&> CopiedEvent;

  void Type(std::string text) { queue.emplace_back(std::move(text)); }
  void Press(Key key, bool shift = false) { queue.emplace_back(KeyPress{key, shift}); }

  IKeyboardTarget* Focused() const { return focused.Get(); }
  /// Null leaves nothing focused.
  void Focus(IKeyboardTarget* target);

 private:
  void InputHandler();

  std::vector<std::variant<std::string, KeyPress>> queue;
  Ref<IKeyboardTarget> focused;
};

}  // namespace Pelzo
