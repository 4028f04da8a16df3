#pragma once

#include "runtime/core/UiRect.h"
#include "runtime/keyboard/TextEdit.h"
#include "runtime/pointer/PointerTargets.h"
#include "runtime/text/Label.h"

namespace Pelzo {

/// A line on a canvas that the player types into. A press selects it, and a press elsewhere deselects it.
/// Its text outlasts being switched off.
class InputField : public Component, public IPressTarget, public IDragTarget, public IKeyboardTarget {
 public:
  static void Describe(Description<InputField>& d);

  /// Shows dots, and lets nothing be copied.
  bool isPassword = false;
  /// The player may select and copy its text, but not change it.
  bool readOnly = false;
  int mostCharacters = 254;
  /// Where Tab and Enter lead.
  Ref<InputField> next;

  Event<const std::string&> SelectedEvent;
  Event<const std::string&> DeselectedEvent;
  /// Raised for a change by code too.
  Event<const std::string&> ValueChangedEvent;
  /// Enter was pressed, and there is no `next`.
  Event<> SubmittedEvent;

  std::string Text() const { return edit.Text(); }
  void SetText(std::string_view text);

  bool IsLocked() const { return locked; }
  /// A locked field is deselected and takes no input.
  void SetLocked(bool on);

  void Select();
  void Deselect();

 protected:
  void PointerPressed(const PointerState& pointer) override;
  void Dragged(const PointerState& pointer) override;

  void EnableStep() override { Show(); }
  void FrameStep() override;
  void DisableStep() override { Deselect(); }

 private:
  void TextTyped(const std::string& text) override;
  void KeyPressed(KeyPress press) override;
  void FocusLost() override;

  void CopySelection() const;
  void GoOn(Key key);
  /// Shows the text, and reports it if it differs from `before`.
  void Edited(const std::string& before);
  void Show();
  /// What stands for the text up to a place.
  std::string ShownUpTo(int place) const;
  float WidthUpTo(int place) const;
  int PlaceAt(Vec2 screenPoint) const;

  /// Left aligned and unwrapped. It slides within its parent, whose rectangle masks it.
  Ref<Label> label;
  /// Children of the label, with their pivots on the left.
  Ref<UiRect> caret;
  Ref<UiRect> selection;
  /// Shown while there is no text, and while it is selected.
  Ref<Object> placeholder;
  Ref<Object> highlight;

  TextEdit edit;
  bool locked = false;
  bool selected = false;
  std::uint64_t selectedInFrame = 0;
  double blinkingSince = 0;
};

}  // namespace Pelzo
