#include "engine/flow/audio/GameLayerAudio.h"
#include "host/network/messages/GameRequests.h"
#include "model/ApplicationState.h"
#include "tests/engine/slot/game/GameStage.h"

namespace Pelzo::Games {
namespace {

class SlotGames : public GameStage {
 protected:
  void Leave() {
    ASSERT_TRUE(layer.Unload());
    ASSERT_TRUE(AdvanceUntil([&] { return !layer.Unloading(); }));
  }
};

TEST_F(SlotGames, AGameComesUpInTheSceneThatTheLastSpinCallsFor) {
  const struct {
    std::string lastSpin, machineInfo, current, next, error;
  } cases[] = {
      {"null", "", "BaseGame"},
      {Spin("BaseGame", "FreeGames"), "", "FreeGames"},
      {Spin("FreeGames", "BaseGame"), R"("PowerHitData":{})", "FreeGames", "BaseGame"},
      {Spin("FreeGames", ""), "", "BaseGame"},
      {Spin("BaseGame", "Moon"), "", "BaseGame", "", "Moon"},
  };
  for (const auto& [lastSpin, machineInfo, current, next, error] : cases) {
    SCOPED_TRACE(lastSpin);
    Load(R"("lastSpin":)" + lastSpin, machineInfo);
    EXPECT_EQ(Transitions().CurrentSceneName(), current);
    EXPECT_EQ(Transitions().NextSceneName(), next);
    for (const std::string scene : {"BaseGame", "FreeGames"}) {
      EXPECT_EQ(At("Scene", scene).IsActive(), scene == current);
      EXPECT_EQ(At<Camera>("Scene/Camera", scene).IsEnabled(), scene == current);
    }
    EXPECT_TRUE(error.empty() || TookError(error));
    Leave();
    EXPECT_EQ(Scenes::Instance().Names().size(), 0u);
  }
}

// After a restart nobody else knows that the bonus is over, and the lobby would lock Home until the next spin.
TEST_F(SlotGames, AFeatureTakenUpAgainAfterTheLastReplyOfABonusLeadsToTheBaseGame) {
  Load(R"("lastSpin":)" + Spin("FreeGames", "BaseGame"), R"("PowerHitData":{})");
  const auto& state = Casino::ApplicationState::Instance();
  EXPECT_TRUE(state.IsBonusPending());
  EXPECT_EQ(state.NextScene, Casino::Scene::Game);
}

TEST_F(SlotGames, NothingShowsWhileItLoadsAndARequestLostWithTheSocketOrTheLastPlayerIsMadeAgain) {
  Launch();
  EXPECT_FALSE(At<Camera>("Scene/Camera").IsEnabled());
  link.SessionRestoredEvent();
  link.PlayerChangedEvent();
  AnswerInfo();
  link.SessionRestoredEvent();
  link.PlayerChangedEvent();
  EXPECT_EQ(std::ranges::count_if(link.sent, IsMachineInfo), 3);
  EXPECT_THAT(Written(link.sent.back()), testing::HasSubstr(R"("machineId":"Dice")"));
}

TEST_F(SlotGames, ARefusedRequestForTheInfoFailsTheLoad) {
  Launch();
  link.Deliver(R"({"command":"machine/info","success":false})");
  EXPECT_TRUE(AdvanceUntil([&] { return loadsFailed == 1; }));
  EXPECT_TRUE(TookError("ERROR LOADING Dice"));
  Load();
}

TEST_F(SlotGames, InfoThatNeverComesFailsTheLoad) {
  Launch();
  Advance(35);
  EXPECT_EQ(loadsFailed, 1);
  EXPECT_TRUE(TookError("ERROR LOADING Dice"));
}

TEST_F(SlotGames, ASceneUnderAnotherNameFailsTheLoad) {
  freeSet = "Scene:ReelSceneController.sceneName: Misspelt";
  Launch();
  EXPECT_EQ(loadsFailed, 1);
  EXPECT_TRUE(TookError("ERROR LOADING Dice"));
}

TEST_F(SlotGames, TheStartSceneSettlesAutoPlayPopupsAndTheSpinButton) {
  baseSet = "Scene.controlMainPlayButton: true";
  freeSet = "Scene.startAutoPlay: true, Scene.disablePopups: true";
  Load(R"("lastSpin":)" + Spin("BaseGame", "FreeGames"));
  EXPECT_EQ(cabinet.gameAutoPlay, true);
  EXPECT_FALSE(host.popupsAllowed);
  Leave();
  EXPECT_TRUE(host.popupsAllowed);

  Load();
  EXPECT_EQ(cabinet.gameAutoPlay, std::nullopt);
  EXPECT_EQ(cabinet.ButtonOf(DashButtonType::Spin).holds, 1);
  Leave();
  EXPECT_EQ(cabinet.ButtonOf(DashButtonType::Spin).holds, 0);
}

TEST_F(SlotGames, FreeGamesWhoseLastReplyLeadsNowhereAreLeftOnceTheyAreOver) {
  freeSet = "Scene.startAutoPlay: true";
  Load(R"("lastSpin":)" + Spin("BaseGame", "FreeGames"));
  for (int games = 2; games > 0; --games) {
    PlayUntilLanded(Spin("FreeGames", ""));
    Probe("Post", "FreeGames").Complete();
    EXPECT_EQ(deadEnds, 0);
  }
  Advance(6);
  EXPECT_EQ(deadEnds, 1);
  EXPECT_TRUE(TookError("Nothing follows in FreeGames"));
}

// The model takes every reply that does not name the base game for a bonus, which would lock Home there.
TEST_F(SlotGames, AReplyWithoutAWayOnThatComesFromTheBaseGameLeadsThereAndLeavesNoBonusPending) {
  Load(R"("lastSpin":)" + Spin("BaseGame", "FreeGames"));
  Casino::ApplicationState::Instance().NoteSpinResult(true, false);
  PlayUntilLanded(Spin("BaseGame", ""));
  EXPECT_TRUE(TookError("no stops"));
  Probe("Post", "FreeGames").Complete();
  EXPECT_TRUE(AdvanceUntil([] { return Transitions().CurrentSceneName() == "BaseGame"; }));
  Advance(1);
  EXPECT_FALSE(Casino::ApplicationState::Instance().IsBonusPending());
}

TEST_F(SlotGames, ABonusIsPendingBeforeTheLobbyHearsOfIt) {
  Load(R"("lastSpin":)" + Spin("BaseGame", "BaseGame"));
  PlayUntilLanded(Spin("BaseGame", "FreeGames"));
  EXPECT_TRUE(Casino::ApplicationState::Instance().IsBonusPending());
}

TEST_F(SlotGames, ABonusThatTheLobbyHearsOfOnlyWhenItIsOverLocksNothingOnceTheBaseGameIsBack) {
  baseSet = "Scene/In.instant: false";
  Load(R"("lastSpin":)" + Spin("BaseGame", "FreeGames"));
  PlayUntilLanded(Spin("FreeGames", "BaseGame"));
  Probe("Post", "FreeGames").Complete();
  ASSERT_TRUE(AdvanceUntil([] { return Transitions().CurrentSceneName() == "BaseGame"; }));
  auto& state = Casino::ApplicationState::Instance();
  state.RuleOutBonus();
  for (const bool isBack : {false, true}) {
    state.NoteSpinResult(true, false);
    state.NoteSpinResult(false, true);
    Step(2);
    EXPECT_EQ(state.IsBonusPending(), !isBack);
    if (!isBack) Probe("In").Complete();
    EXPECT_FALSE(state.IsBonusPending());
  }
}

TEST_F(SlotGames, ABonusThatIsOverThoughItsLastReplyLeadsBackToItIsLeft) {
  freeSet = "Scene.controlMainPlayButton: true";
  Load(R"("lastSpin":)" + Spin("BaseGame", "FreeGames"));
  PlayUntilLanded(Spin("FreeGames", "FreeGames"));
  Probe("Post", "FreeGames").Complete();
  Advance(6);
  EXPECT_EQ(deadEnds, 1);
  EXPECT_TRUE(TookError("Nothing follows in FreeGames"));
}

TEST_F(SlotGames, ABonusWhoseSpinWasRefusedWaitsForTheNext) {
  for (const char* whoSpins : {"", "Scene.startAutoPlay: true"}) {
    freeSet = whoSpins;
    Load(R"("lastSpin":)" + Spin("BaseGame", "FreeGames"));
    ASSERT_TRUE(layer.PerformPlay());
    Refuse();
    Probe("Post", "FreeGames").Complete();
    Advance(10);
    EXPECT_EQ(std::exchange(deadEnds, 0), 0) << whoSpins;
    PlayUntilLanded(Spin("FreeGames", ""));
    Probe("Post", "FreeGames").Complete();
    Advance(6);
    EXPECT_EQ(std::exchange(deadEnds, 0), 1) << whoSpins;
    EXPECT_TRUE(TookError("Nothing follows in FreeGames"));
    Leave();
  }
}

TEST_F(SlotGames, APlayerWhoIsRefusedAgainAndAgainIsSentToTheLobbyOnlyIfTheyCannotGoThemselves) {
  Load();
  for (const Turn turn : {Turn::Player, Turn::Nobody}) {
    cabinet.turn = turn;
    for (int refusal = 1; refusal <= 5; ++refusal) {
      EXPECT_EQ(deadEnds, 0);
      Refuse();
      Advance(1);
    }
    Reply(Spin("BaseGame", "BaseGame"));
  }
  EXPECT_EQ(deadEnds, 1);
  EXPECT_TRUE(TookError("does not go on"));
}

TEST_F(SlotGames, AGameHearsOneInfoThatItHasAskedForAndNoneForTheGameBeforeIt) {
  Launch();
  link.Deliver(R"({"command":"machine/info","requestId":"earlier","data":{"machineId":"Dice"}})");
  EXPECT_FALSE(layer.Loaded());
  AnswerInfo();
  EXPECT_TRUE(layer.Loaded());
  int infosHeard = 0;
  link.ServerMessageEvent += {this, [&](const INetworkData& message) { infosHeard += IsMachineInfo(message); }};
  AnswerInfo();
  EXPECT_EQ(infosHeard, 0) << "A scene would begin its bonus anew.";
}

TEST_F(SlotGames, ARefusalInABonusIsHeardOnceItIsSureThatNothingWasPlayed) {
  int leftBehind = 0;
  layer.LeftBehindEvent += {this, [&] { ++leftBehind; }};
  const std::string trigger =
      R"("lastSpin":{"Location":{"Scene":"BaseGame"},"NextLocation":{"Scene":"FreeGames","UseSameBet":true}})";
  Load(trigger);
  const auto isPlaying = [] { return Transitions().CurrentScene()->IsPlaying(); };
  const auto playAndRefuse = [&] {
    ASSERT_TRUE(layer.PerformPlay());
    Refuse();
    EXPECT_TRUE(IsMachineInfo(link.sent.back()));
    EXPECT_TRUE(isPlaying());
  };
  playAndRefuse();
  int infosHeard = 0;
  link.ServerMessageEvent += {this, [&](const INetworkData& message) { infosHeard += IsMachineInfo(message); }};
  for (int time = 1; time <= 2; ++time) AnswerInfo(trigger);
  EXPECT_EQ(infosHeard, 0) << "A scene would begin its bonus anew.";
  EXPECT_FALSE(isPlaying());
  Probe("Post", "FreeGames").Complete();

  playAndRefuse();
  Advance(11);
  EXPECT_FALSE(isPlaying()) << "No info came.";
  Probe("Post", "FreeGames").Complete();
  EXPECT_EQ(leftBehind, 0);

  playAndRefuse();
  AnswerInfo(R"("lastSpin":)" + Spin("FreeGames", "BaseGame"));
  Step(2);
  EXPECT_EQ(leftBehind, 1);
  EXPECT_EQ(Transitions().CurrentSceneName(), "FreeGames");
}

TEST_F(SlotGames, ARefusedPaidSpinIsHeardAtOnceAndFoundOutIfItWasPlayed) {
  int leftBehind = 0;
  layer.LeftBehindEvent += {this, [&] { ++leftBehind; }};
  const auto showing = [](int stop) {
    return R"("lastSpin":)" + Spin("BaseGame", "BaseGame", fmt::format(R"("ReelStops":[{0},{0}])", stop));
  };
  Load(showing(1));
  for (const bool wasPlayed : {false, true}) {
    ASSERT_TRUE(layer.PerformPlay());
    Refuse();
    EXPECT_FALSE(Transitions().CurrentScene()->IsPlaying());
    AnswerInfo(showing(wasPlayed ? 2 : 1));
    Step(2);
    EXPECT_EQ(leftBehind, wasPlayed);
  }
}

TEST_F(SlotGames, AnAnswerFromAnotherSceneTellsThatTheGameIsBehind) {
  int leftBehind = 0;
  layer.LeftBehindEvent += {this, [&] { ++leftBehind; }};
  Load();
  PlayUntilLanded(Spin("BaseGame", "FreeGames"));
  EXPECT_EQ(leftBehind, 0);
  Reply(Spin("FreeGames", "FreeGames"));
  Step(2);
  EXPECT_EQ(leftBehind, 1);
}

// The title was closed in mid-spin, and the server has played that only after this game had asked where to begin.
TEST_F(SlotGames, ALateSpinOfTheSameTitleHasTheGameGoOnInTheBonusThatItLedIntoOrOutOf) {
  int leftBehind = 0;
  layer.LeftBehindEvent += {this, [&] { ++leftBehind; }};
  constexpr auto Resting = R"({"Location":{"Scene":"BaseGame"},"NextLocation":{"Scene":"BaseGame"}})";
  constexpr auto Trigger =
      R"({"Location":{"Scene":"BaseGame"},"NextLocation":{"Scene":"FreeGames","UseSameBet":true}})";
  constexpr auto LastGame = R"({"Location":{"Scene":"FreeGames"},"NextLocation":{"Scene":"BaseGame"}})";
  const struct {
    const char *begunAfter, *late, *lastSpin;
    bool asks, isBehind;
  } cases[] = {
      {Resting, Trigger, Trigger, true, true},
      {Trigger, LastGame, LastGame, true, true},
      {Resting, Resting, Resting, false, false},
      // It was another title's, or was answered once more on a new socket.
      {Resting, Trigger, Resting, true, false},
  };
  for (const auto& [begunAfter, late, lastSpin, asks, isBehind] : cases) {
    SCOPED_TRACE(late);
    Load(fmt::format(R"("lastSpin":{})", begunAfter));
    const std::string scene = Transitions().CurrentSceneName();
    link.sent.clear();
    link.Deliver(fmt::format(R"({{"command":"machine/spin/late","data":{{"spinResult":{}}}}})", late));
    EXPECT_EQ(Transitions().NextSceneName(), "");
    EXPECT_EQ(std::ranges::count_if(link.sent, IsMachineInfo), asks);
    if (asks) AnswerInfo(fmt::format(R"("lastSpin":{})", lastSpin));
    Step(2);
    EXPECT_EQ(std::exchange(leftBehind, 0), isBehind);
    EXPECT_EQ(Transitions().CurrentSceneName(), scene);
    Leave();
  }
}

TEST_F(SlotGames, EverySceneHearsTheBetThatTheGameHasRead) {
  Load("", R"("DefaultBetStop":4)");
  Reply(R"({"Location":{"Scene":"BaseGame"},"BetInformation":{"TotalWager":5000000000}})");
  const IBetInfo& bet = At<BetInfoForwarder>("Scene/Bet", "FreeGames").CurrentBetInfo();
  EXPECT_EQ(bet.CurrentBetStop, 4);
  EXPECT_EQ(bet.TotalWager, 5'000'000'000);
}

TEST_F(SlotGames, AGamesOwnSpinPlaysAndIsSentWithItsPowerHitData) {
  Load();
  layer.RequestSpin(PowerHitServerRequestData::PowerHitStateData(3));
  EXPECT_TRUE(Transitions().CurrentScene()->IsPlaying());
  EXPECT_EQ(link.sent.back().Command(), "machine/spin");
  EXPECT_THAT(Written(link.sent.back()), testing::HasSubstr(R"("powerHitData":{"state":3})"));
}

TEST_F(SlotGames, TheRulesTakeTheScenesPlaceAndGiveItBackWithItsWinsAndSounds) {
  baseSet = "Scene.audioClipsToPreload: [Jingle]";
  Load();
  const int jingle = LoadAsset<SoundClip>("Jingle")->Id();
  const auto loaded = [&] { return Step(2), GameLayerAudio::Grouping().IsClipLoaded(jingle); };
  EXPECT_TRUE(loaded());
  cabinet.ShowGameInfoEvent();
  EXPECT_FALSE(At("Scene").IsActive());
  EXPECT_FALSE(loaded());
  At<GameRulesController>("Rules").HideGameRules();
  EXPECT_TRUE(At("Scene").IsActive());
  EXPECT_TRUE(loaded());
  EXPECT_EQ(Journal(), "-Wins -Cycle +Cycle");
}

TEST_F(SlotGames, RulesWithoutPagesLeaveTheSceneInSight) {
  baseChildren = "Pages: { components: [GameRulesDragComponent] }";
  baseSet = "Rules.gameRulesDragComponent: Pages";
  Load();
  cabinet.ShowGameInfoEvent();
  EXPECT_TRUE(At("Scene").IsActive());
}

TEST_F(SlotGames, AGameLeftWithItsRulesOpenHasTheNextRestoreTheWindow) {
  Load();
  cabinet.ShowGameInfoEvent();
  cabinet.calls.clear();
  Leave();
  EXPECT_THAT(cabinet.calls, testing::Not(testing::Contains("ChangeGameWindowSize Windowed")));
  Load();
  EXPECT_THAT(cabinet.calls, testing::Contains("ChangeGameWindowSize Windowed"));
}

TEST_F(SlotGames, LeavingInTheMiddleOfASwitchStartsNothingMore) {
  freeSet = "Scene.startAutoPlay: true, In.instant: false";
  Load();
  PlayUntilLanded(Spin("BaseGame", "FreeGames"));
  Probe("Post").Complete();
  Step();
  ASSERT_TRUE(Probe("In", "FreeGames").IsRunning());
  Leave();
  EXPECT_EQ(cabinet.gameAutoPlay, false);
}

}  // namespace

}  // namespace Pelzo::Games
