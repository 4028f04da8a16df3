#pragma once

#include "runtime/core/Routine.h"
#include "runtime/core/Singleton.h"

namespace Pelzo::Casino {

/// Opens the game's fan page in the Facebook app, or on the web when no app takes the link.
class FacebookUtils : public Tracked, public Singleton<FacebookUtils> {
 public:
  /// For the caller to run on one of its components. It does nothing while another one waits for the app.
  Routine OpenFanPage();
  /// To be called at every pause and resume of the application, which is the only sign that the app has opened.
  void OpenedInApp();

 private:
  bool pageClicked = false;
  bool pageSuccess = false;
};

}  // namespace Pelzo::Casino
