#include "casino/tournaments/Leaderboard.h"

#include <algorithm>

#include "runtime/core/Object.h"
#include "runtime/core/Screen.h"
#include "runtime/core/UiRect.h"

namespace Pelzo::Casino {

PELZO_REGISTER(Leaderboard);

void Leaderboard::Describe(Description<Leaderboard>& d) {
  d.Field("leaderButton", &Leaderboard::leaderButton, Required)
      .Field("nearbyButton", &Leaderboard::nearbyButton, Required)
      .Field("leaderboardContainer", &Leaderboard::leaderboardContainer, Required)
      .Field("leaderboardTemplate", &Leaderboard::leaderboardTemplate, Required);
}

bool Leaderboard::Draw(const Standings& standings) {
  const int rows = RowsOnScreen();
  FitRows(rows);
  const auto entries = leaderboardState == LeaderboardState::Nearby ? standings.Nearby(rows) : standings.Leaders(rows);
  for (std::size_t i = 0; i < leaderboardEntries.size(); ++i) {
    leaderboardEntries[i]->Owner().SetActive(i < entries.size());
    if (i < entries.size()) leaderboardEntries[i]->UpdateEntry(entries[i], standings.InPayingPosition());
  }
  return std::ranges::any_of(entries, &TournamentEntry::CurrentPlayer);
}

void Leaderboard::HideRows() {
  for (const auto& row : leaderboardEntries) row->Owner().SetActive(false);
}

void Leaderboard::ToggleView() {
  SetView(leaderboardState == LeaderboardState::Nearby ? LeaderboardState::Leaders : LeaderboardState::Nearby);
}

void Leaderboard::EnableStep() {
  const auto choose = [this](LeaderboardState view) -> Callback<> {
    return {this, [this, view] {
              SetView(view);
              ViewChangedEvent();
            }};
  };
  whileEnabled.Add(leaderButton->ClickEvent, choose(LeaderboardState::Leaders));
  whileEnabled.Add(nearbyButton->ClickEvent, choose(LeaderboardState::Nearby));
  SetView(leaderboardState);
}

// A window may change its shape at any time.
void Leaderboard::FrameStep() {
  if (fittedRows != RowsOnScreen()) ViewChangedEvent();
}

int Leaderboard::RowsOnScreen() {
  const Vec2 screen = Screen::Instance().size;
  return Standings::RowsFor(screen.x / screen.y);
}

void Leaderboard::SetView(LeaderboardState view) {
  leaderboardState = view;
  leaderButton->SetEnabledState(view != LeaderboardState::Leaders);
  nearbyButton->SetEnabledState(view != LeaderboardState::Nearby);
}

void Leaderboard::FitRows(int count) {
  fittedRows = count;
  while (std::ssize(leaderboardEntries) < count) {
    leaderboardEntries.emplace_back(leaderboardTemplate.Instantiate(leaderboardContainer.Get()));
  }
  const float share = 1.f / static_cast<float>(count);
  for (int i = 0; i < count; ++i) {
    UiRect& rect = *leaderboardEntries[i]->Owner().Find<UiRect>();
    rect.anchor.min.y = 1 - share * static_cast<float>(i + 1);
    rect.anchor.max.y = 1 - share * static_cast<float>(i);
  }
}

}  // namespace Pelzo::Casino
