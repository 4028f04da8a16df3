/*
 * Turns presses, drags and keys into caret moves and edits of one `TextEdit`, and redraws label,
 * caret, selection and slide from it after each. Selecting takes the keyboard's focus. Deselecting
 * only gives that focus up, and it is `FocusLost` that clears the selected state and raises the
 * event. Changes to the text go through `Edited`, which compares the text before and after, so
 * listeners hear only of real differences.
 */
#include "toolkit/controls/InputField.h"

#include <ranges>

#include "runtime/Runtime.h"
#include "runtime/pointer/Pointer.h"

namespace Pelzo {

PELZO_REGISTER(InputField);

void InputField::Describe(Description<InputField>& d) {
  d.Field("label", &InputField::label, Required)
      .Field("caret", &InputField::caret, Required)
      .Field("selection", &InputField::selection, Required)
      .Field("placeholder", &InputField::placeholder)
      .Field("highlight", &InputField::highlight)
      .Field("isPassword", &InputField::isPassword)
      .Field("readOnly", &InputField::readOnly)
      .Field("mostCharacters", &InputField::mostCharacters)
      .Field("next", &InputField::next);
}

void InputField::SetText(std::string_view text) {
  const std::string before = Text();
  // With everything selected, the insertion replaces the whole text and obeys the same limit as
  // typing.
  edit.SelectAll();
  edit.Insert(text, mostCharacters);
  Edited(before);
}

void InputField::SetLocked(bool on) {
  locked = on;
  if (locked) Deselect();
}

void InputField::Select() {
  if (locked || !IsActiveAndEnabled()) return;
  // The frame is noted even if the field is selected already. Otherwise the frame step would take
  // a press on the field itself for one elsewhere and deselect it.
  selectedInFrame = Time().Frame();
  if (std::exchange(selected, true)) return;
  Keyboard::Instance().Focus(this);
  Show();
  SelectedEvent(Text());
}

void InputField::Deselect() {
  if (Keyboard* keyboard = Keyboard::Existing(); keyboard && selected) keyboard->Focus(nullptr);
}

void InputField::PointerPressed(const PointerState& pointer) {
  if (locked) return;
  edit.MoveCaret(PlaceAt(pointer.position));
  // Copying is all that such a field is for.
  if (readOnly) edit.SelectAll();
  Select();
  // `Select` returns early for a field that is already selected, so the moved caret has to be
  // drawn here.
  Show();
}

void InputField::Dragged(const PointerState& pointer) {
  if (!selected) return;
  edit.MoveCaret(PlaceAt(pointer.position), true);
  Show();
}

void InputField::FrameStep() {
  if (selected && Pointer::Instance().WasPressedThisFrame() && selectedInFrame != Time().Frame()) Deselect();
  // The caret is lit for the first 0.6 of each second. `Show` restarts that second, so the caret
  // is visible right after an edit or a move.
  caret->Owner().SetActive(selected && !readOnly && std::fmod(Time().Real() - blinkingSince, 1) < 0.6);
}

void InputField::TextTyped(const std::string& text) {
  // Pasting a picture types an empty text, which would only delete the selection.
  if (readOnly || text.empty()) return;
  const std::string before = Text();
  edit.Insert(text, mostCharacters);
  Edited(before);
}

void InputField::KeyPressed(KeyPress press) {
  const Key key = press.key;
  if (key == Key::Enter || key == Key::Tab || key == Key::Escape) return GoOn(key);
  const std::string before = Text();
  edit.Move(press);
  // Copying must come before the cut erases the selection.
  if (key == Key::Copy || key == Key::Cut) CopySelection();
  if (!readOnly && key == Key::Cut) edit.Erase(0);
  if (!readOnly && key == Key::Backspace) edit.Erase(-1);
  if (!readOnly && key == Key::Delete) edit.Erase(1);
  Edited(before);
}

void InputField::FocusLost() {
  selected = false;
  edit.MoveCaret(0);
  Show();
  DeselectedEvent(Text());
}

void InputField::CopySelection() const {
  const std::string text = edit.Between(edit.SelectionStart(), edit.SelectionEnd());
  if (!isPassword && !text.empty()) Keyboard::Instance().CopiedEvent(text);
}

void InputField::GoOn(Key key) {
  Deselect();
  // The next field has its whole text selected, so typing replaces it. Escape leads nowhere, and
  // Enter submits only in a field without a next one.
  if (key != Key::Escape && next) {
    next->edit.SelectAll();
    next->Select();
  } else if (key == Key::Enter) {
    SubmittedEvent();
  }
}

void InputField::Edited(const std::string& before) {
  Show();
  if (const std::string now = Text(); now != before) ValueChangedEvent(now);
}

void InputField::Show() {
  label->SetPlainText(ShownUpTo(edit.Length()));
  SetActive(placeholder, edit.Length() == 0);
  SetActive(highlight, selected);
  if (!selected) caret->Owner().SetActive(false);
  blinkingSince = Time().Real();

  const float start = WidthUpTo(edit.SelectionStart());
  selection->GetTransform().position.x = start;
  selection->size.x = selected ? WidthUpTo(edit.SelectionEnd()) - start : 0;
  const float caretX = caret->GetTransform().position.x = WidthUpTo(edit.Caret());

  // The text slides no further than it must to keep the caret in sight, and leaves no gap behind its end.
  const UiRect* window = label->Owner().Parent()->GetRect();
  // Without a rectangle on the parent the room is endless and the text never slides. The lower
  // bound of 0 keeps the limits of the clamp below in order.
  const float room = std::max(window ? window->Size().x - caret->Size().x : INFINITY, 0.f);
  float& slide = label->GetTransform().position.x;
  // With room for 100, a text 200 wide and the caret at 150, a slide of 0 becomes -50, which puts
  // the caret at the right edge. If the text then shrinks to 120 with the caret at its end, the
  // slide becomes -20, so the end of the text stays at that edge.
  slide = std::max(std::clamp(slide, -caretX, room - caretX), room - WidthUpTo(edit.Length()));
  slide = selected ? std::min(slide, 0.f) : 0;
}

std::string InputField::ShownUpTo(int place) const {
  if (!isPassword) return edit.Between(0, place);
  std::string dots;
  for (int i = 0; i < place; ++i) dots += "•";
  return dots;
}

float InputField::WidthUpTo(int place) const {
  float ems = 0;
  // Advances are in ems, so their sum is scaled by the label's size. The text is shaped from its
  // start each time, as it is shown, so a password is measured by its dots.
  for (const ShapedGlyph& glyph : label->font->Shape(ShownUpTo(place))) ems += glyph.advance;
  return ems * label->size;
}

int InputField::PlaceAt(Vec2 screenPoint) const {
  const float x = label->GetTransform().ToLocal(Vec3(screenPoint, 0)).x;
  const auto places = std::views::iota(0, edit.Length());
  // A place is passed once the point lies beyond the middle of the character after it. With two
  // characters 10 wide, x = 4 gives place 0, x = 6 gives 1 and x = 16 gives 2. The binary search
  // needs these middles to ascend.
  const auto isPassed = [&](int place) { return (WidthUpTo(place) + WidthUpTo(place + 1)) / 2 < x; };
  return static_cast<int>(std::ranges::partition_point(places, isPassed) - places.begin());
}

}  // namespace Pelzo
