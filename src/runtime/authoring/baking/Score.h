#pragma once

#include "runtime/content/ContentNode.h"

namespace Pelzo {

/// The notes of a tune, read from its voices: `- marimba -3: C5 - (E5 G5) . | C4+E4+G4`.
struct Score {
  struct Metre {
    double tempo;  ///< In beats a minute.
    double beats;  ///< In a bar.
    double swing;  ///< From 0 for even halves of a beat, to 1 for a first half that is twice as long as the second.
  };

  struct Note {
    double start;  ///< In seconds, as its end is.
    double end;
    double frequency;  ///< 0 for the hit of a drum.
    double level;
  };

  struct Voice {
    std::string instrument;
    std::vector<Note> notes;
  };

  /// A voice with fewer bars than the longest repeats. Throws a `ContentError` that names the voice and the bar.
  static Score Parse(const ContentNode& voices, const Metre& metre);

  std::vector<Voice> voices;
  double seconds = 0;
};

}  // namespace Pelzo
