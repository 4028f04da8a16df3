/*
 * Shows and hides one payline and its win boxes, either by activating its object or by moving it
 * by an offset. ShowPayline and HidePayline go through ChangeDisplay, and DisplayChanged keeps the
 * flag and the boxes in step with it.
 */
#include "engine/slot/wins/paylines/Payline.h"

namespace Pelzo::Games {

PELZO_REGISTER(Payline);

void Payline::Describe(Description<Payline>& d) {
  d.Field("paylineNumber", &Payline::paylineNumber)
      .Field("chiclet", &Payline::chiclet)
      .Field("outline", &Payline::outline)
      .Field("winBoxes", &Payline::winBoxes)
      .Field("enableOffset", &Payline::enableOffset);
}

Color Payline::GetColor() const {
  const auto* line = Owner().Find<LineRenderer>();
  return line ? line->color : Color();
}

bool Payline::ShowPayline(const std::vector<SymbolLocation>& winIndexes) {
  if (displaying) return false;
  ChangeDisplay(true);
  for (const auto [reel, row] : winIndexes) {
    // There is one box for each reel, so the row plays no part. With five boxes, a cell on reel 5
    // is skipped.
    if (reel < 0 || reel >= std::ssize(winBoxes) || !winBoxes[reel] || winBoxes[reel]->Owner().IsActive()) continue;
    winBoxes[reel]->color = GetColor();
    winBoxes[reel]->Owner().SetActive(true);
  }
  return true;
}

bool Payline::HidePayline() {
  if (!displaying) return false;
  ChangeDisplay(false);
  return true;
}

/// A line that goes with its scene must not come back with it.
void Payline::DisableStep() {
  // The state is cleared first, then the object's own activation or its offset is undone.
  DisplayChanged(false);
  ChangeDisplay(false);
}

void Payline::ChangeDisplay(bool displayStatus) {
  if (IsShownByActivation()) return Owner().SetActive(displayStatus);
  GetTransform().position = displayStatus ? initialLocation + enableOffset : initialLocation;
  DisplayChanged(displayStatus);
}

void Payline::DisplayChanged(bool displayStatus) {
  displaying = displayStatus;
  if (IsShownByActivation()) {
    SetActive(chiclet, displayStatus);
    if (outline) outline->Owner().SetActive(displayStatus);
  }
  // Hiding puts out every box. Showing lights none here, as ShowPayline picks those of the winning
  // cells.
  for (const auto& box : winBoxes) {
    if (box && !displayStatus) box->Owner().SetActive(false);
  }
}

}  // namespace Pelzo::Games
