#include "casino/tournaments/Standings.h"

#include <algorithm>
#include <cmath>

namespace Pelzo::Casino {
namespace {

std::vector<TournamentEntry> EntriesOf(const INetworkData& list) {
  std::vector<TournamentEntry> entries;
  for (const INetworkData& record : list) entries.emplace_back(record);
  return entries;
}

}  // namespace

TournamentEntry::TournamentEntry(const INetworkData& record)
    : CurrentPlayer(static_cast<bool>(record["currentPlayer"])),
      DisplayName(record.Text("name")),
      ImageUrl(record.Text("avatarUrl")),
      Rank(record.Try<int>("rank").value_or(NoRank)),
      Score(record.Try<std::int64_t>("score").value_or(0)),
      UserVIPTier(record.Try<std::string>("vipLevel")) {}

int Standings::RowsFor(float screenRatio) {
  const long thousandths = std::lround(screenRatio * 1000);
  return thousandths >= 1770 ? 3 : thousandths > 1590 ? 4 : 5;
}

void Standings::Read(const INetworkData& data, int rows) {
  leaderData = EntriesOf(data["topX"]);
  nearbyData = EntriesOf(data["nearby"]);
  const int lastPayingRank = data["currentPrizePools"].Size();
  const auto isPaid = [&](const TournamentEntry& entry) {
    return entry.CurrentPlayer && entry.Rank != TournamentEntry::NoRank && entry.Rank <= lastPayingRank;
  };
  if (std::ranges::any_of(Leaders(rows), isPaid) || std::ranges::any_of(Nearby(rows), isPaid)) NotePosition(true);
}

Standings::Entries Standings::Leaders(int rows) const {
  return Entries(leaderData).first(std::min<std::size_t>(rows, leaderData.size()));
}

Standings::Entries Standings::Nearby(int rows) const {
  const auto count = std::ssize(nearbyData);
  const auto player = std::ranges::find(nearbyData, true, &TournamentEntry::CurrentPlayer) - nearbyData.begin();
  const auto shown = std::min<std::ptrdiff_t>(rows, count);
  const auto start = player < count ? std::clamp<std::ptrdiff_t>(player - rows / 2, 0, count - shown) : 0;
  return Entries(nearbyData).subspan(start, shown);
}

}  // namespace Pelzo::Casino
