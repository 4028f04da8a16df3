/*
 * Draws a row of pointers that fill up section by section. Performing it adds a single point to
 * the drawing, while ShowAll redraws the row from the counts alone; both end in UpdatePointer,
 * which shows one level of a pointer.
 */
#include "titles/pindlevast/points/FreeGamesWheelController.h"

namespace Pelzo::Games {

PELZO_REGISTER(FreeGamesWheelController);

void FreeGamesWheelController::Describe(Description<FreeGamesWheelController>& d) {
  d.Base<WheelCountsDisplay>()
      .Field("pointers", &FreeGamesWheelController::pointers, Required)
      .Field("particles", &FreeGamesWheelController::particles)
      .Field("partialFillAudio", &FreeGamesWheelController::partialFillAudio)
      .Field("pointerFilledAudio", &FreeGamesWheelController::pointerFilledAudio);
}

void FreeGamesWheelController::Act() {
  const int earlierPoints = AddPoint() - 1;
  // After three symbols one pointer is there already. The sixth point has 5 before it, so it goes
  // to index 1 + 5 / 4 = 2, at level 5 % 4 + 1 = 2.
  const int pointer = counts.PointersFromTrigger() + earlierPoints / WheelCounts::POINTS_PER_POINTER;
  const int section = earlierPoints % WheelCounts::POINTS_PER_POINTER + 1;
  // Before a trigger is known, PointersFromTrigger is -2 and the index may be negative.
  if (earlierPoints < 0 || pointer < 0) return;

  if (pointer == std::ssize(pointers)) ShowAll();
  if (pointer < std::ssize(pointers)) {
    if (section >= std::ssize(pointers[pointer].sections)) return;
    UpdatePointer(pointer, section);
    if (pointer < std::ssize(particles) && particles[pointer]) particles[pointer]->Play();
  }
  PlayPointerAudio(section, pointer);
}

void FreeGamesWheelController::PlayPointerAudio(int section, int pointer) const {
  // The last pointer's list stands for all: with five levels, level 4 is the full one.
  const bool filled = pointer < WheelCounts::MOST_POINTERS && section + 1 == std::ssize(pointers.back().sections);
  (filled ? pointerFilledAudio : partialFillAudio).Perform();
}

/// The first pointer comes with every trigger, so it stays as it is drawn.
void FreeGamesWheelController::ShowAll() {
  constexpr int Full = WheelCounts::POINTS_PER_POINTER;
  for (int i = 1; i < std::ssize(pointers); ++i) {
    // With 2 pointers and 6 points, index 1 is full, index 2 is at level 2 and the rest are empty.
    UpdatePointer(i, i < counts.pointers ? Full : i == counts.pointers ? counts.points % Full : 0);
  }
}

void FreeGamesWheelController::UpdatePointer(int pointerIndex, int numSectionsFilled) const {
  const auto& sections = pointers.at(pointerIndex).sections;
  for (int i = 0; i < std::ssize(sections); ++i) SetActive(sections[i], i == numSectionsFilled);
}

}  // namespace Pelzo::Games
