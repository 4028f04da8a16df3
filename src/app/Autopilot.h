#pragma once

#include <filesystem>

#include "runtime/Runtime.h"

namespace Pelzo {

/// Plays the real program for an unattended check: it taps through the guest login if that is offered, waits until the
/// load screen has gone, saves a picture and quits.
class Autopilot : public Component {
 public:
  static constexpr auto ObjectName = "Autopilot";

  explicit Autopilot(std::filesystem::path pictureFile) : pictureFile(std::move(pictureFile)) {}

  /// It got there in time, the picture shows something, and no error was logged.
  bool Succeeded() const { return finished && errors == 0; }

 protected:
  void WakeStep() override;

 private:
  Routine Fly();
  void TapIfOffered(std::string_view buttonName);

  std::filesystem::path pictureFile;
  int errors = 0;
  bool finished = false;
};

}  // namespace Pelzo
