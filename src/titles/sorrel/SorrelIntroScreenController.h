#pragma once

#include "bonuses/freegames/IntroScreenController.h"
#include "titles/sorrel/FreeGamesLabel.h"

namespace Pelzo::Games {

/// Shows drawn lettering in place of the written number of games.
class SorrelIntroScreenController : public IntroScreenController {
 public:
  static void Describe(Description<SorrelIntroScreenController>& d);

 protected:
  void PlayIntro() override;

 private:
  std::vector<FreeGamesLabel> freeGamesAwarded;
};

}  // namespace Pelzo::Games
