#pragma once

#include "integration/ICasinoManager.h"
#include "runtime/core/Application.h"

namespace Pelzo {

/// A host that only keeps what a game tells it. Raise its events to play the lobby's popups.
class FakeCasinoManager : public ICasinoManager {
 public:
  static FakeCasinoManager& Install() { return App().Provide<ICasinoManager, FakeCasinoManager>(); }

  bool popupsAllowed = true;
  bool hudEnabled = true;
  std::int64_t withheld = 0;

  void RegisterController(ICasinoController&) override {}
  void RegisterController(ICasinoLoader&) override {}
  void ResumeSpin() override {}
  void AllowPopups(bool allow) override { popupsAllowed = allow; }
  void EnableCasinoHud(bool enable) override { hudEnabled = enable; }
  void WithholdCoinsFromPlayerBalance(std::int64_t coins) override { withheld = coins; }
};

}  // namespace Pelzo
