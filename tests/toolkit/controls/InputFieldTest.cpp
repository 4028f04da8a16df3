#include "toolkit/controls/InputField.h"

#include "runtime/drawing/Canvas.h"
#include "tests/support/Gestures.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

class InputFields : public Stage {
 protected:
  InputFields() {
    secret.GetTransform().position.y = -100;
    line.next = secret;
    line.SelectedEvent += [this] { heard += "selected "; };
    line.DeselectedEvent += [this] { heard += "deselected "; };
    line.ValueChangedEvent += [this](const std::string& text) { heard += "[" + text + "] "; };
    keyboard.CopiedEvent += [this](const std::string& text) { clipboard = text; };
    Step();
  }

  void Type(const std::string& text) {
    keyboard.Type(text);
    Step();
  }

  void Hit(Key key, bool shift = false) {
    keyboard.Press(key, shift);
    Step();
  }

  static Label& LabelOf(InputField& field) { return *field.Owner().FindChild("Window/Text")->Find<Label>(); }

  Keyboard& keyboard = Keyboard::Instance();
  Object& canvas = Spawn<Canvas>().Owner();
  InputField& line = Place<InputField>("Input_Line", &canvas);
  InputField& secret = Place<InputField>("Input_Password", &canvas);
  std::string heard, clipboard;
};

TEST_F(InputFields, TakesTextOnlyFromItsTapToATapElsewhere) {
  Type("early");
  Tap(line);
  Type("a");
  Tap(line);
  Type("b");
  Tap({5, 5});
  Type("late");
  EXPECT_EQ(heard, "selected [a] [ab] deselected ");
  EXPECT_EQ(keyboard.Focused(), nullptr);
}

TEST_F(InputFields, EditsWholeCharactersAndKeepsOutControlCharactersAndExcess) {
  line.mostCharacters = 8;
  Tap(line);
  Type("zé€\n<b");
  Hit(Key::Left);
  Hit(Key::Left);
  Hit(Key::Backspace);
  EXPECT_EQ(line.Text(), "zé<b");
  Hit(Key::Home, true);
  Hit(Key::Cut);
  Hit(Key::Backspace);
  Hit(Key::Delete);
  EXPECT_EQ(clipboard, "zé");
  Type(std::string(1'000'000, 'x'));
  EXPECT_EQ(line.Text(), "xxxxxxxb");
}

TEST_F(InputFields, ADragSelectsWhatTypingThenReplaces) {
  line.SetText("WWWWWWWW");
  const Vec2 start = LabelOf(line).GetTransform().WorldPosition();
  const Vec2 letter(LabelOf(line).TextBounds().width / 8, 0);
  Drag(start + letter * 5.8f, start + letter * 2.2f);
  Type("-");
  EXPECT_EQ(line.Text(), "WW-WW");
  EXPECT_EQ(LabelOf(line).Text(), "WW-WW");
}

TEST_F(InputFields, PastingWhereNoTextWasCopiedKeepsTheSelection) {
  Tap(line);
  Type("id-7");
  Hit(Key::SelectAll);
  Type("");
  EXPECT_EQ(line.Text(), "id-7");
}

TEST_F(InputFields, ALongTextSlidesToKeepItsCaretInSight) {
  const Rect window = line.Owner().FindChild("Window")->GetRect()->WorldRect();
  const Transform& caret = line.Owner().FindChild("Window/Text/Caret")->GetTransform();
  Tap(line);
  Type(std::string(100, 'w'));
  EXPECT_NEAR(caret.WorldPosition().x, window.Max().x, 5);
  Hit(Key::Home);
  EXPECT_NEAR(caret.WorldPosition().x, window.x, 1);
}

TEST_F(InputFields, TabLeadsToAPasswordThatIsNeitherShownNorCopiedAndEnterSubmitsIt) {
  secret.SubmittedEvent += [this] { heard += "submitted "; };
  Tap(line);
  Hit(Key::Tab);
  Type("sésame");
  Hit(Key::SelectAll);
  Hit(Key::Copy);
  Hit(Key::Enter);
  EXPECT_EQ(secret.Text(), "sésame");
  EXPECT_EQ(LabelOf(secret).Text(), "••••••");
  EXPECT_EQ(clipboard, "");
  EXPECT_EQ(heard, "selected deselected submitted ");
}

TEST_F(InputFields, KeepsItsTextWhileLockedHiddenOrReadOnly) {
  Tap(line);
  Type("id-7");
  line.SetLocked(true);
  Tap(line);
  Type("locked");
  line.SetLocked(false);
  Tap(line);
  line.Owner().SetActive(false);
  Type("hidden");
  line.Owner().SetActive(true);
  line.readOnly = true;
  Tap(line);
  Type("read only");
  Hit(Key::Cut);
  EXPECT_EQ(line.Text(), "id-7");
  EXPECT_EQ(clipboard, "id-7");
}

}  // namespace
}  // namespace Pelzo
