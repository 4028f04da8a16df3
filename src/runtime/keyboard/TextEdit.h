#pragma once

#include <string>
#include <vector>

#include "runtime/keyboard/Keyboard.h"

namespace Pelzo {

/// One line of text with a caret and a selection. Places count in characters, from 0 before the first.
class TextEdit {
 public:
  int Length() const { return static_cast<int>(characters.size()); }
  std::string Text() const { return Between(0, Length()); }
  std::string Between(int from, int to) const;

  int Caret() const { return caret; }
  int SelectionStart() const { return std::min(caret, anchor); }
  int SelectionEnd() const { return std::max(caret, anchor); }

  /// With `selecting`, the selection reaches from where it began to the new place.
  void MoveCaret(int place, bool selecting = false);
  void SelectAll();
  /// Puts a text in place of the selection, without its control characters and as far as `mostCharacters` leave room.
  void Insert(std::string_view text, int mostCharacters);
  /// Follows a key that moves the caret or selects.
  void Move(KeyPress press);
  /// Takes out the selection, or without one the character before (-1) or behind (1) the caret.
  void Erase(int side);

 private:
  /// Each in UTF-8.
  std::vector<std::string> characters;
  int caret = 0;
  int anchor = 0;
};

}  // namespace Pelzo
