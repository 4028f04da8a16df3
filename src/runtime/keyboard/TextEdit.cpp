#include "runtime/keyboard/TextEdit.h"

#include <numeric>

#include "runtime/base/Text.h"

namespace Pelzo {

std::string TextEdit::Between(int from, int to) const {
  return std::accumulate(characters.begin() + from, characters.begin() + to, std::string());
}

void TextEdit::MoveCaret(int place, bool selecting) {
  caret = std::clamp(place, 0, Length());
  if (!selecting) anchor = caret;
}

void TextEdit::SelectAll() {
  anchor = 0;
  caret = Length();
}

void TextEdit::Insert(std::string_view text, int mostCharacters) {
  Erase(0);
  while (!text.empty() && Length() < mostCharacters) {
    const std::string_view character = FirstCharacter(text);
    text.remove_prefix(character.size());
    const bool isControl = static_cast<unsigned char>(character.front()) < ' ' || character.front() == '\x7F';
    if (!isControl) characters.emplace(characters.begin() + caret++, character);
  }
  anchor = caret;
}

void TextEdit::Move(KeyPress press) {
  const bool dropsSelection = !press.shift && caret != anchor;
  if (press.key == Key::Left) MoveCaret(dropsSelection ? SelectionStart() : caret - 1, press.shift);
  if (press.key == Key::Right) MoveCaret(dropsSelection ? SelectionEnd() : caret + 1, press.shift);
  if (press.key == Key::Home) MoveCaret(0, press.shift);
  if (press.key == Key::End) MoveCaret(Length(), press.shift);
  if (press.key == Key::SelectAll) SelectAll();
}

void TextEdit::Erase(int side) {
  if (caret == anchor) MoveCaret(caret + side, true);
  characters.erase(characters.begin() + SelectionStart(), characters.begin() + SelectionEnd());
  MoveCaret(SelectionStart());
}

}  // namespace Pelzo
