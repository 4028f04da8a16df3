#include "casino/tournaments/LeaderboardEntry.h"

#include <fmt/format.h>

#include "model/NumberAbbreviationUtility.h"
#include "runtime/base/Text.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(LeaderboardEntryNameplate);
PELZO_REGISTER(LeaderboardEntry);

void LeaderboardEntryNameplate::Describe(Description<LeaderboardEntryNameplate>& d) {
  d.Base<ReversableAnimatedComponent>().Field("nameText", &LeaderboardEntryNameplate::nameText, Required);
}

void LeaderboardEntry::Describe(Description<LeaderboardEntry>& d) {
  using Self = LeaderboardEntry;
  d.Field("background", &Self::background, Required)
      .Field("scoreText", &Self::scoreText, Required)
      .Field("rankText", &Self::rankText, Required)
      .Field("unrankedIcon", &Self::unrankedIcon, Required)
      .Field("trophyIcon", &Self::trophyIcon, Required)
      .Field("profileImage", &Self::profileImage, Required)
      .Field("nameplate", &Self::nameplate, Required)
      .Field("defaultBackground", &Self::defaultBackground)
      .Field("playerBackground", &Self::playerBackground)
      .Field("positionBackground", &Self::positionBackground)
      .Field("opponentTop", &Self::opponentTop)
      .Field("opponentBottom", &Self::opponentBottom)
      .Field("opponentScore", &Self::opponentScore)
      .Field("playerTop", &Self::playerTop)
      .Field("playerBottom", &Self::playerBottom)
      .Field("playerScore", &Self::playerScore)
      .Field("playerScoreRanked", &Self::playerScoreRanked);
}

std::string LeaderboardEntry::ScoreText(std::int64_t score) {
  using namespace NumberAbbreviationUtility;
  const auto number = GetAbbreviatedNumberWithSeperation(score, {.returnFormat = "0.###", .upperPartDecimals = 1});
  return fmt::format("{}{}", number.value, ReplaceAll(ToLower(number.modifier), "lion", ""));
}

void LeaderboardEntry::UpdateEntry(const TournamentEntry& entry, bool inPayingPosition) {
  const bool isOwn = entry.CurrentPlayer;
  const bool isRanked = !isOwn || entry.Score != 0;
  const bool pays = isOwn && isRanked && inPayingPosition;
  profileImage->SetPlayer(entry.ImageUrl, 0, entry.UserVIPTier);
  nameplate->SetUsername(entry.DisplayName);
  background->sprite = pays ? positionBackground : isOwn ? playerBackground : defaultBackground;

  unrankedIcon->SetActive(!isRanked);
  scoreText->Owner().SetActive(isRanked);
  scoreText->SetColor(pays ? playerScoreRanked : isOwn ? playerScore : opponentScore);
  scoreText->SetText(ScoreText(entry.Score));
  trophyIcon->SetRank(isRanked ? entry.Rank : 0);
  rankText->Owner().SetActive(isRanked && (entry.Rank < 1 || entry.Rank > 3));
  ShowRank(entry);
}

void LeaderboardEntry::PointerClicked(const PointerState&) {
  if (nameplate->ShownOrShowing()) return;
  // The first spares it the release of this very tap, and the second makes it close by itself.
  nameplate->Show();
  nameplate->Show(true);
}

void LeaderboardEntry::ShowRank(const TournamentEntry& entry) {
  rankText->gradientTop = entry.CurrentPlayer ? playerTop : opponentTop;
  rankText->gradientBottom = entry.CurrentPlayer ? playerBottom : opponentBottom;
  rankText->SetText(fmt::format("<size=50%><voffset=0.8em>#</voffset></size>{}", entry.Rank));
}

}  // namespace Pelzo::Casino
