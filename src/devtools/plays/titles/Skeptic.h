#pragma once

#include "devtools/plays/titles/Ledger.h"
#include "runtime/base/Callback.h"
#include "runtime/base/Ref.h"

namespace Pelzo {
class DashController;
}

namespace Pelzo::Casino {
class CasinoController;
}

namespace Pelzo::Plays {

class Theatre;

/// Holds the coins on the screen against the server's books, whenever they change. They may lag behind, as a win does
/// that is still to be counted, but nothing is shown that the server has not told, and a win is counted in sight. What
/// differs logs an error.
class Skeptic : public Tracked {
 public:
  explicit Skeptic(Theatre& theatre);

 private:
  void FrameEndedHandler();
  void CheckBalance();
  void CheckWinMeter();

  const Theatre& theatre;
  Ref<Casino::CasinoController> casino;
  Ref<DashController> dash;
  std::int64_t balance = 0;
  std::int64_t win = 0;
  bool countedUnseen = false;
};

}  // namespace Pelzo::Plays
