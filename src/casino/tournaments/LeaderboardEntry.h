#pragma once

#include "casino/tournaments/Standings.h"
#include "runtime/drawing/Image.h"
#include "runtime/text/Label.h"
#include "toolkit/panels/SelfClosing.h"
#include "toolkit/widgets/ProfileImage.h"
#include "toolkit/widgets/TrophyIcon.h"

namespace Pelzo::Casino {

class LeaderboardEntryNameplate : public SelfClosingReversableAnimatedComponent {
 public:
  static void Describe(Description<LeaderboardEntryNameplate>& d);
  void SetUsername(std::string_view username) { nameText->SetPlainText(username); }

 private:
  Ref<Label> nameText;
};

/// A row of the leaderboard. It has no room for the name, which a tap brings up.
class LeaderboardEntry : public Component, public IClickTarget {
 public:
  static void Describe(Description<LeaderboardEntry>& d);

  /// "987654", "1.235 mil".
  static std::string ScoreText(std::int64_t score);

  /// The paying look is only for the player's own entry, once they have scored.
  void UpdateEntry(const TournamentEntry& entry, bool inPayingPosition);

 protected:
  void PointerClicked(const PointerState&) override;

 private:
  void ShowRank(const TournamentEntry& entry);

  Ref<Image> background;
  Ref<Label> scoreText, rankText;
  Ref<Object> unrankedIcon;
  Ref<TrophyIcon> trophyIcon;
  Ref<ProfileImage> profileImage;
  Ref<LeaderboardEntryNameplate> nameplate;
  AssetRef<Sprite> defaultBackground, playerBackground, positionBackground;
  Color opponentTop, opponentBottom, opponentScore;
  Color playerTop, playerBottom, playerScore, playerScoreRanked;
};

}  // namespace Pelzo::Casino
