#pragma once

namespace Pelzo::Games {

/// How far one pick has been shown: its selection, from the tap on, and then its reveal. That waits for the selection
/// and for the server's answer, in whichever order they come.
class PickPresentationState {
 public:
  bool SelectionPlaying() const { return stage == Stage::SelectionPlaying || stage == Stage::RevealPending; }
  bool Answered() const { return stage == Stage::RevealPending || stage == Stage::RevealPlaying; }
  /// It was not picked, or has been shown to its end.
  bool Complete() const { return stage == Stage::NotPlaying; }

  void Begin() { stage = Stage::SelectionPlaying; }
  void End() { stage = Stage::NotPlaying; }

  // Each says whether the reveal is to play now.
  bool CompleteSelection() { return Reach(Stage::SelectionComplete, Stage::RevealPending); }
  bool Answer() { return Reach(Stage::RevealPending, Stage::SelectionComplete); }

 private:
  enum class Stage { NotPlaying, SelectionPlaying, SelectionComplete, RevealPending, RevealPlaying };

  /// One of the two has come. If the other has been there already, it is time for the reveal.
  bool Reach(Stage alone, Stage other) {
    const bool both = stage == other;
    if (both) stage = Stage::RevealPlaying;
    if (stage == Stage::SelectionPlaying) stage = alone;
    return both;
  }

  Stage stage = Stage::NotPlaying;
};

}  // namespace Pelzo::Games
