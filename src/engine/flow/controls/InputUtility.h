#pragma once

#include <map>

#include "engine/flow/controls/ControlReference.h"
#include "runtime/core/Singleton.h"

namespace Pelzo::Games {

/// Keeps the one `ControlReference` of each type of dash button, and passes the cabinet's events on to it.
class InputUtility : public Singleton<InputUtility>, public Tracked {
 public:
  InputUtility();

  /// It lasts as long as the application. Its subscribers are dropped when the game is unloaded.
  static ControlReference& SelectControl(DashButtonType controlType);

 private:
  void GameControlInvokedHandler(DashButtonType controlType);
  void EnablingControlHandler(DashButtonType controlType);
  void GameUnloadedHandler();

  std::map<DashButtonType, ControlReference> controlReferences;
};

}  // namespace Pelzo::Games
