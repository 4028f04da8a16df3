#pragma once

#include "runtime/core/Object.h"

namespace Pelzo::Games {

/// Lays its active children, which are cards of one size, out in centred rows, as large as its rectangle allows.
class CardSpread : public Component {
 public:
  static void Describe(Description<CardSpread>& d);

 protected:
  void EnableStep() override;
  /// For a subclass that makes the cards. It is called before every layout.
  virtual void Deal() {}
  /// An active copy of the original.
  Object& AddCard(const Object& original);

 private:
  float gap = 14;
  float largestScale = 1.25f;
};

}  // namespace Pelzo::Games
