// What every title of the catalogue must survive, in the whole client against the sandbox.

#include "app/Client.h"
#include "casino/lobby/CasinoController.h"
#include "devtools/cheats/Cheats.h"
#include "devtools/plays/Hand.h"
#include "devtools/plays/ObjectPath.h"
#include "devtools/plays/Sight.h"
#include "devtools/plays/titles/Gambler.h"
#include "engine/slot/reels/Symbol.h"
#include "engine/slot/rules/PayTable.h"
#include "integration/ICabinetManager.h"
#include "runtime/base/Text.h"
#include "runtime/content/ContentError.h"
#include "runtime/content/Scenes.h"
#include "sandbox/house/Scenario.h"
#include "sandbox/machines/maths/Machine.h"
#include "tests/support/TestContent.h"
#include "tests/survival/Handwriting.h"

namespace Pelzo::Plays {
namespace {

constexpr auto PlainSpin = "machine/spin";
constexpr auto CheatSpin = "machine/spin/cheat";

/// Between two scenes the curtain hangs without a gap, in which the next one would flash up.
class CurtainWatch : public Tracked {
 public:
  explicit CurtainWatch(Theatre& theatre) { theatre.FrameEndedEvent += {this, &CurtainWatch::FrameEndedHandler}; }

  int gaps = 0;

 private:
  static constexpr int LongestGap = 4;

  void FrameEndedHandler() {
    const Object* curtained = SceneThatShows("Curtain/Cloth");
    if (!curtained) {
      ++framesWithout;
      uncurtained = SceneThatShows("Backdrop");
    } else if (const int frames = std::exchange(framesWithout, 0)) {
      // A hasty player may well leave a scene as soon as its own curtain has opened.
      gaps += frames <= LongestGap && curtained == uncurtained;
    }
  }

  static const Object* SceneThatShows(const std::string& path) {
    const auto found = ObjectPath(path).Find();
    const Object* object = found.empty() ? nullptr : found.front();
    while (object && object->Parent()) object = object->Parent();
    return object;
  }

  int framesWithout = 0;
  /// Only to compare, as it may be gone.
  const Object* uncurtained = nullptr;
};

class Survival : public testing::TestWithParam<std::string> {
 public:
  Survival() {
    Log::SetPrinting(false);
    actor.theatre.SetScenario("high-roller");
    gambler.emplace(actor, GetParam());
    Script().handwriting = TerseHandwriting().write;
  }

  void SetUp() override { Enter(), gambler->FinishRound(); }

  void TearDown() override {
    if (HasFailure() && std::getenv("PELZO_PICTURES")) Guarded([&] { actor.TakePicture(GetParam() + "-failure"); });
  }

  /// Names the row in a failure. Nothing can be said of the rows after one.
  void Try(const std::string& row, const std::function<void()>& play) try {
    if (!HasFailure()) play();
  } catch (const PlayError& failure) {
    ADD_FAILURE() << row << ": " << failure.what();
  }

  void Enter() { gambler->LogIn(), gambler->Open(); }
  void Restart() { actor.theatre.Restart(), Enter(); }
  void Tap(const std::string& path) { Hand(actor).Hold(path, 0); }
  Sandbox::Script& Script() { return actor.Server().script; }
  int Requests() { return actor.Server().received.Count(PlainSpin) + actor.Server().received.Count(CheatSpin); }

  void FinishAndCheck() {
    gambler->FinishRound();
    gambler->CheckBalance();
  }

  /// Plays a whole round. The balance dips if a game withholds coins that are not paid in yet, or are withheld already.
  void SpinAndWatchTheBalance(const std::string& cheat) {
    Casino::Lobby& lobby = Gambler::Lobby();
    std::vector shown{lobby.Balance.Shown()};
    std::string story;
    gambler->Spin(cheat);
    gambler->PlayUntil([&] {
      if (lobby.Balance.Shown() == shown.back()) return false;
      shown.push_back(lobby.Balance.Shown());
      story +=
          fmt::format("\n{} shown of {}, with {} queued and {} withheld", shown.back(), lobby.Model.Player()->Coins,
                      lobby.Model.Events.TotalCoinsFromQueuedEvents(), lobby.Model.CoinsWitheldByGame);
      return false;
    });
    EXPECT_TRUE(std::is_sorted(shown.begin() + 1, shown.end()))
        << cheat << ": the balance fell after the bet:" << story;
  }

  /// To a high roller every bet is open.
  void CheckBets() {
    auto& cabinet = Instance<ICabinetManager>();
    const int chosen = cabinet.GetCurrentDashConfiguration().BetIndex;
    const int highest = Sandbox::Scenario("high-roller").Rules().at("bets").size() - 1;
    cabinet.SetBetIndex(highest);
    EXPECT_EQ(cabinet.GetCurrentDashConfiguration().BetIndex, highest);
    cabinet.SetBetIndex(chosen);
  }

  void FollowStages() { stages.clear(), requestsSeen = Requests(); }
  /// Whether the server has just come to another place of the round, or to its end. Each place counts twice at most.
  bool IsAtNewStage() {
    if (std::exchange(requestsSeen, Requests()) == Requests()) return false;
    const Sandbox::Round round = gambler->Round();
    return round.open ? ++stages[round.at.Text()] <= 2 : ++stages["the end"] == 1;
  }

  /// Every other round is played by one who taps in every frame.
  void PlayEveryCheat() {
    const CurtainWatch curtain(actor.theatre);
    for (bool hasty = false; const std::string& cheat : std::vector(Cheats::Instance().Names())) {
      gambler->pause = std::exchange(hasty, !hasty) ? 0 : 0.7;
      Try(cheat, [&] {
        SpinAndWatchTheBalance(cheat);
        gambler->CheckBalance();
        gambler->CheckWinMeter();
        EXPECT_EQ(curtain.gaps, 0) << cheat << ": a step before `Curtain/Open` took more than the frame.";
      });
    }
  }

  void PlayAPlainWin() {
    gambler->Spin("Win.Line");
    FinishAndCheck();
    gambler->CheckWinMeter();
    gambler->CheckWindow();
  }

  Actor actor{{.content = BuiltContentFolder(), .startClient = StartClient, .frameLength = 1.0 / 20},
              std::getenv("PELZO_PICTURES") ? std::getenv("PELZO_PICTURES") : ""};
  std::optional<Gambler> gambler;
  std::map<std::string, int> stages;
  int requestsSeen = 0;
};

struct Mishap {
  const char* name;
  /// Before and after the press of Spin.
  void (*before)(Survival&);
  void (*after)(Survival&) = nullptr;
  /// The server plays nothing, so that the meter is empty while its books tell of the round before.
  bool isVoid = false;
};

void SlamAfter(Survival& test, double seconds) {
  test.actor.Wait(seconds);
  test.gambler->Tap("Dash/Spin");
}

constexpr Mishap Mishaps[] = {
    {"a refusal of the very first spin", [](auto& t) { t.Script().Refuse(CheatSpin); }, nullptr, true},
    {"the reply at once", nullptr},
    {"the reply after three seconds", [](auto& t) { t.Script().Delay(CheatSpin, 3); }},
    {"the reply twice", [](auto& t) { t.Script().AnswerTwice(CheatSpin); }},
    {"a refusal", [](auto& t) { t.Script().Refuse(CheatSpin); }, nullptr, true},
    {"a slam before the reply", [](auto& t) { t.Script().Delay(CheatSpin, 1); }, [](auto& t) { SlamAfter(t, 0.3); }},
    {"a slam while the reels wind up", nullptr, [](auto& t) { SlamAfter(t, 0); }},
    {"a slam at full speed", nullptr, [](auto& t) { SlamAfter(t, 0.5); }},
    {"a slam while they land", nullptr, [](auto& t) { SlamAfter(t, 1.2); }},
    {"the link lost before the server played", [](auto& t) { t.Script().DropLinkOn(CheatSpin); }},
    {"the link lost after the server played", [](auto& t) { t.Script().DropLinkInsteadOf(CheatSpin); }},
    {"a new spin while the win is counted", nullptr,
     [](auto& t) {
       t.gambler->PlayUntil([] { return Instance<ICabinetManager>().WinAnimationPlaying(); });
       t.gambler->Spin("Win.None");
     }},
    {"the rules in mid-cycle", nullptr,
     [](auto& t) {
       t.Tap("Dash/Info");
       t.Tap("Rules/Next");
       t.Tap("Rules/Close");
     }},
};

TEST_P(Survival, ASpinEndsAsTheServerHasItWhateverBefallsIt) {
  gambler->pause = 4;
  for (const Mishap& mishap : Mishaps) {
    Try(mishap.name, [&] {
      if (mishap.before) mishap.before(*this);
      gambler->Spin("Win.Line");
      if (mishap.after) mishap.after(*this);
      FinishAndCheck();
      gambler->CheckWindow();
      if (!mishap.isVoid) gambler->CheckWinMeter();
    });
  }
  Try("Home and back", [&] {
    gambler->GoHome();
    gambler->Open();
    FinishAndCheck();
    gambler->CheckWindow();
  });
  Try("auto-play stopped", [&] {
    // In a bonus that came by chance, the tap would skip a card instead.
    const std::vector<std::string>& cheats = Cheats::Instance().Names();
    Cheats::Instance().ChooseCode(std::ranges::find(cheats, "Win.Line") - cheats.begin(), /*forEverySpin=*/true);
    const int before = Requests();
    Hand(actor).Hold("Dash/Spin", 2.1);
    ASSERT_TRUE(gambler->PlayUntil([&] { return Requests() >= before + 3 && !gambler->Round().open; }));
    Tap("Dash/Spin");
    FinishAndCheck();
    PlayAPlainWin();
  });
}

TEST_P(Survival, ABrokenReplyNeverLocksTheGame) {
  const char* results[] = {
      R"({"SpinResult": {"ReelStops": [9999, -5, 100000, 7777, -1]}})",
      R"({"SpinResult": {"ReelStops": [1]}})",
      R"({"SpinResult": {"Winnings": {"PaylineWins": {"999": {"WinType": 2, "WinName": "?", "Amount": 5,
          "Locations": [[0, 40], [77, 0], [-1, -1]], "ProgressiveLevelName": "Unheard"}}}}})",
      R"({"SpinResult": {"Winnings": null}, "PresentationEffects": {"WinThreshold": 99}})",
      R"({"NextLocation": {"Scene": "Nowhere"}})",
      R"({"Location": null, "NextLocation": null, "BetInformation": null})",
      R"({"SpinResult": null})",
      "null",
  };
  actor.log.Announce("");
  for (const char* result : results) {
    Try(result, [&] {
      Script().Amend(CheatSpin, fmt::format(R"({{"data": {{"spinResult": {}}}}})", result));
      gambler->Spin("Win.Line");
      gambler->FinishRound();
    });
  }
  Try("afterwards", [&] { PlayAPlainWin(), gambler->GoHome(); });
}

/// In each handwriting it is one visit, so most bonuses come a second time.
TEST_P(Survival, EveryCheatIsPlayedToItsEndAndPaidOnceHoweverTheServerWrites) {
  for (const Handwriting& handwriting : Handwritings()) {
    SCOPED_TRACE(handwriting.name);
    Script().handwriting = handwriting.write;
    Restart();
    gambler->FinishRound();
    CheckBets();
    PlayEveryCheat();
  }
  Try("afterwards", [&] { PlayAPlainWin(); });
}

TEST_P(Survival, ABonusOutlastsALostLinkAndARefusal) {
  for (const std::string& cheat : Gambler::OneCheatOfEachFeature()) {
    Try(cheat, [&] {
      Script().DropLinkOn(PlainSpin), Script().Refuse(PlainSpin), Script().DropLinkInsteadOf(PlainSpin);
      gambler->Spin(cheat);
      FinishAndCheck();
      Script().Clear();
    });
  }
  Try("afterwards", [&] { PlayAPlainWin(); });
}

TEST_P(Survival, ABonusThatComesInAutoPlayIsPlayedToItsEnd) {
  for (const std::string& cheat : Gambler::OneCheatOfEachFeature()) {
    Try(cheat, [&] {
      const int before = Requests();
      gambler->Spin(cheat, 2.1);
      ASSERT_TRUE(gambler->PlayUntil([&] { return Requests() > before && !gambler->Round().open; }));
      gambler->PlayUntil([&, atEnd = Requests()] { return Requests() > atEnd; });
      Instance<ICabinetManager>().StopAutoPlay();
      FinishAndCheck();
    });
  }
  Try("afterwards", [&] { PlayAPlainWin(); });
}

/// A stage is a place of the server's round, before its first request or after it. The player comes back, and then
/// presses whatever is lit. The first time through, each return meets a popup. Its end puts the balance right, so the
/// second time there is none, and the player sees the end of the round.
TEST_P(Survival, ABonusGoesOnAfterTheProgramEndedAtEachStage) {
  for (const bool meetsPopup : {true, false}) {
    for (const std::string& cheat : Gambler::OneCheatOfEachFeature()) {
      Try(cheat + (meetsPopup ? " with popups" : " without popups"), [&] {
        FollowStages();
        gambler->Spin(cheat);
        std::int64_t shown = 0;
        const auto goesOn = [&] {
          const std::int64_t now = Gambler::Lobby().Balance.Shown();
          // The stake was taken before the restart.
          EXPECT_GE(now, shown) << cheat << ": the balance fell.";
          if (shown) shown = now;
          return IsAtNewStage() && (meetsPopup || gambler->Round().open);
        };
        while (gambler->PlayUntil(goesOn)) {
          Restart();
          if (meetsPopup) actor.Server().PushToPlayers("events/LevelUp", R"({"data": {"totalCoinRewards": 0}})");
          shown = Gambler::Lobby().Balance.Shown();
        }
        gambler->CheckBalance();
        if (!meetsPopup) gambler->CheckWinMeter();
        EXPECT_THAT(actor.Server().received.refusals, testing::IsEmpty()) << cheat;
      });
    }
  }
  Try("afterwards", [&] { PlayAPlainWin(); });
}

/// As by a gateway that loses patience: the server has played the request, and is a step further than the game.
TEST_P(Survival, ABonusGoesOnWhereTheServerIsAfterAPlayedRequestWasCalledRefused) {
  // On a slow link the player has time to tap again before it is known what became of the request.
  for (double lateness = 0; const std::string& cheat : Gambler::OneCheatOfEachFeature()) {
    lateness = 1 - lateness;
    Try(cheat, [&] {
      FollowStages();
      Script().lateness = lateness;
      gambler->Spin(cheat);
      while (gambler->PlayUntil([this] { return IsAtNewStage(); })) {
        if (gambler->Round().open) Script().Replace(PlainSpin, R"({"success": false})");
      }
      EXPECT_TRUE(Casino::ApplicationState::Instance().InGame()) << cheat;
      gambler->CheckBalance();
      EXPECT_THAT(actor.Server().received.refusals, testing::IsEmpty()) << cheat;
    });
  }
  Try("afterwards", [&] { PlayAPlainWin(); });
}

TEST_P(Survival, APaidSpinIsShownThoughItWasCalledRefused) {
  for (const std::string& cheat : Gambler::OneCheatOfEachFeature()) {
    Try(cheat, [&] {
      Script().Replace("machine/spin/cheat", R"({"success": false})");
      gambler->Spin(cheat);
      FinishAndCheck();
    });
  }
}

/// They find it where the server has it when they come back. Every other bonus is ignored instead of refused.
TEST_P(Survival, ABonusThatTheServerWillNotGoOnWithLetsThePlayerLeave) {
  actor.log.Announce("");
  for (bool refuses = false; const std::string& cheat : Gambler::OneCheatOfEachFeature()) {
    refuses = !refuses;
    Try(cheat + (refuses ? " is refused" : " is ignored"), [&] {
      refuses ? Script().Refuse(PlainSpin, Sandbox::Script::Always)
              : Script().Ignore(PlainSpin, Sandbox::Script::Always);
      gambler->Spin(cheat);
      // A feature that asks for nothing ends by itself.
      const bool left = gambler->PlayUntil([] { return !Casino::ApplicationState::Instance().InGame(); });
      Script().Clear();
      if (left) gambler->Open();
      FinishAndCheck();
    });
  }
  Try("afterwards", [&] { PlayAPlainWin(); });
}

TEST_P(Survival, TheRulesTellWhatTheMachinePays) {
  using Pays = std::map<std::string, std::vector<int>>;
  const Sandbox::Json machine = Ledger::FileOf(GetParam());
  const Sandbox::Json paid = Sandbox::At(machine, "reels.BaseGame.pays");
  const auto* table = App().GetWorld().FindFirst<Games::PayTable>();
  const Pays told = table ? Pays(table->AllPays().begin(), table->AllPays().end()) : Pays();
  EXPECT_EQ(told, paid.is_null() ? Pays() : paid.get<Pays>());
}

/// Every win that its cheats lead to, in the base game and in bonuses.
std::set<std::string> WinNamesOf(const std::string& title) {
  const Sandbox::Machine machine(title, Ledger::FileOf(title));
  std::mt19937_64 generator;
  Sandbox::Chance chance(generator);
  std::set<std::string> names{"Retrigger"};  // All free games look for it, whether or not the machine has any.
  for (int code = 0; !machine.Cheat(code).is_null(); ++code) {
    Sandbox::Round round{.bet = {2, 45'000}, .script = machine.Cheat(code)};
    do {
      const Sandbox::Spin spin = machine.Play(round, machine.Choose(round, chance), machine.EmptyPots(), chance);
      for (const Sandbox::Win& win : spin.wins) names.insert(win.name);
      round = spin.round;
    } while (round.open);
  }
  return names;
}

/// Misspelt, the win that leads to a bonus would be shown like any other.
TEST_P(Survival, TheWinsThatLeadToABonusAreCalledAsTheMachineCallsThem) {
  const std::set<std::string> names = WinNamesOf(GetParam());
  for (Component* component : App().GetWorld().Root().FindAllInChildren<Component>()) {
    const FieldInfo* field = component->Class().FindField("bonusWinNames");
    if (!field) continue;
    for (const auto& name : *static_cast<std::vector<std::string>*>(field->locate(dynamic_cast<void*>(component)))) {
      EXPECT_TRUE(names.contains(name)) << component->Owner().Path() << " names the win \"" << name << "\"."
                                        << DidYouMean(name, {names.begin(), names.end()});
    }
  }
}

/// A word that the scene has no symbol for leaves its place on the reel empty, which only "GH" may mean to do.
TEST_P(Survival, TheReelsHaveASymbolForEveryWordOfTheMachinesStrips) {
  const Sandbox::Json machine = Ledger::FileOf(GetParam());
  for (const auto& [scene, reels] : Sandbox::At(machine, "reels").items()) {
    std::set<std::string> symbols{"GH"};
    for (const auto* symbol : Ref(Scenes::Instance().Find(scene))->FindAllInChildren<Games::Symbol>()) {
      symbols.emplace(symbol->SymbolName());
    }
    for (const std::string strip : Sandbox::At(reels, "strips")) {
      for (const std::string& word : Split(strip, ' ')) {
        EXPECT_TRUE(symbols.contains(word)) << "A strip of " << scene << " names \"" << word << "\"."
                                            << DidYouMean(word, {symbols.begin(), symbols.end()});
      }
    }
  }
}

INSTANTIATE_TEST_SUITE_P(Titles, Survival, testing::ValuesIn(Split(CATALOGUE, ',')),
                         [](const auto& title) { return title.param; });

}  // namespace
}  // namespace Pelzo::Plays
