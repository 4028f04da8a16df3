#include "model/ApplicationState.h"
#include "tests/cabinet/CabinetStage.h"

namespace Pelzo {
namespace {

using testing::ElementsAre;

class Turns : public CabinetStage {
 protected:
  Turns() { state.NoteSpinResult(true, true); }

  Casino::ApplicationState& state = Casino::ApplicationState::Instance();
};

TEST_F(Turns, ARefusedFreeGameIsAskedForOnceMore) {
  cabinet.SetGameControlledAutoPlay(true);
  for (int refusals = 0; refusals < 2; ++refusals) {
    EXPECT_EQ(TakeEvents(), Texts{"spin"});
    server.Deliver(R"({"command":"machine/spin","success":false})");
    // What a game's flow does after any play.
    cabinet.PlayWinRollupAnimation();
    EXPECT_EQ(TakeEvents(), Texts{"counted"});
    cabinet.EnableDash();
  }
}

TEST_F(Turns, ASpinThatRunsRefusesAnother) {
  for (const bool byItself : {false, true}) {
    byItself ? HoldSpin() : Tap("Spin");
    // The player looks at a popup meanwhile, and the play before says that it is over.
    cabinet.HoldDash(true);
    cabinet.HoldDash(false);
    cabinet.EnableDash();
    EXPECT_EQ(TakeEvents(), Texts{"spin"});
    EXPECT_EQ(EnabledButtons(), byItself ? "Spin" : "");
    Answer();
    cabinet.EnableDash();
  }
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
}

TEST_F(Turns, APopupThatWaitsForTheCountComesBeforeTheNextSpin) {
  cabinet.SetBetIndex(2);
  cabinet.WinRollupCompleteEvent += [&] { cabinet.HoldDash(true); };
  for (const char* button : {"Spin", "MaxBet"}) {
    Win(100);
    cabinet.EnableDash();
    Advance(0.3);
    Tap(button);
    EXPECT_EQ(TakeEvents(), Texts{"cut"}) << button;
    cabinet.HoldDash(false);
  }
}

TEST_F(Turns, AutoPlayRestsBehindAPopupWhileTheGameGoesOn) {
  HoldSpin();
  cabinet.HoldDash(true);
  const float duration = Win(100);
  cabinet.EnableDash();
  Advance(duration + 0.1);
  EXPECT_EQ(TakeEvents(), (Texts{"spin", "counted"}));
  cabinet.HoldDash(false);
  EXPECT_EQ(TakeEvents(), Texts{"spin"});
}

TEST_F(Turns, ItIsThePlayersTurnOnlyWhenNothingElseIsToCome) {
  std::vector<Turn> told;
  cabinet.TurnChangedEvent += [&](Turn turn) { told.push_back(turn); };
  Tap("Spin");
  Win(100);
  cabinet.EnableDash();
  EXPECT_THAT(std::exchange(told, {}), ElementsAre(Turn::Nobody, Turn::Player));

  // Auto-play waits for the end of the count.
  const std::pair<std::function<void()>, std::function<void()>> rows[] = {
      {[&] { cabinet.SetGameControlledAutoPlay(true); }, [&] { cabinet.SetGameControlledAutoPlay(std::nullopt); }},
      {[&] { cabinet.SetFreePlay(true); }, [&] { cabinet.SetFreePlay(false); }},
      {[&] { cabinet.SetTransitioning(true); }, [&] { cabinet.SetTransitioning(false); }},
      {[&] { state.NoteSpinResult(true, false); }, [&] { state.NoteSpinResult(true, true); }},
      {[&] { state.NoteSpinResult(false, true); }, [&] { state.BonusResultsShown(); }},
  };
  for (const auto& [begin, end] : rows) {
    begin();
    EXPECT_EQ(cabinet.WhoseTurn(), Turn::Game);
    end();
    EXPECT_THAT(std::exchange(told, {}), ElementsAre(Turn::Game, Turn::Player)) << &begin - &rows[0].first;
  }
}

}  // namespace
}  // namespace Pelzo
