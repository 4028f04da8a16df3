#pragma once

#include "sandbox/machines/maths/Spin.h"

namespace Pelzo::Sandbox {

/// What a cheat wants of one request. The request is drawn by the usual rules until it comes true.
///
///     {"line": "SC ? SC !SC", "is": "Tease !win", "at": "FreeGames", "times": 8}
///
/// "line" is for `Reels::Draw`, and "is" lists the marks that the spin must have or, after "!", must lack. A step with
/// "at" waits for a request in that scene. Every key may be left out.
struct Wish {
  /// Takes the first step that fits the round's location off its script. Without one, anything will do.
  static Wish TakeFrom(Round& round);

  bool IsGrantedBy(const Spin& spin) const;

  std::vector<std::string> line;
  std::vector<std::string> marks;
};

}  // namespace Pelzo::Sandbox
