#pragma once

#include "casino/tournaments/LeaderboardEntry.h"
#include "runtime/content/Template.h"
#include "toolkit/buttons/Pressable.h"

namespace Pelzo::Casino {

/// The rows of a tournament's standings, as many as the screen has room for, and the two tabs that choose them.
class Leaderboard : public Component {
 public:
  enum class LeaderboardState { Leaders, Nearby };

  static void Describe(Description<Leaderboard>& d);

  /// A tab was tapped, or the screen has room for another number of rows. The rows stay until they are drawn again.
  Event<> ViewChangedEvent;

  /// As the screen is now.
  static int RowsOnScreen();
  /// Says whether the player's own row is among those drawn.
  bool Draw(const Standings& standings);
  void HideRows();
  void ToggleView();

 protected:
  void EnableStep() override;
  void FrameStep() override;

 private:
  void SetView(LeaderboardState view);
  void FitRows(int count);

  Ref<Pressable> leaderButton, nearbyButton;
  /// The rows share its height.
  Ref<Object> leaderboardContainer;
  Template<LeaderboardEntry> leaderboardTemplate;

  LeaderboardState leaderboardState = LeaderboardState::Nearby;
  std::vector<Ref<LeaderboardEntry>> leaderboardEntries;
  int fittedRows = 0;
};

}  // namespace Pelzo::Casino
