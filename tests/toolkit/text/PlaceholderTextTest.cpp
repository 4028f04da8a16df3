/*
 * Checks that a text replaces each placeholder in a sentence, that a written backslash and n
 * become a line break, and that nothing reaches the label while no sentence is set.
 */
#include "toolkit/text/PlaceholderText.h"

#include "tests/support/Stage.h"
#include "tests/support/TextRecorder.h"

namespace Pelzo {
namespace {

TEST_F(Stage, APlaceholderTextFillsItsSentenceAndWithoutOneLeavesTheLabelAlone) {
  auto& placeholder = Spawn<PlaceholderText>();
  auto& label = Spawn<TextRecorder>();
  placeholder.textfield = label;
  placeholder.SetText("1");
  placeholder.initialText = R"(Spin %DT% times,\nwin %DT%!)";
  placeholder.SetText("5");
  EXPECT_THAT(label.history, testing::ElementsAre("Spin 5 times,\nwin 5!"));
}

}  // namespace
}  // namespace Pelzo
