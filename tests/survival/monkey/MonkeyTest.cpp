// A seeded random player on the whole client, while all around it fails. tools/endure runs more seeds for longer.

#include <fmt/ranges.h>
#include <gtest/gtest.h>

#include "host/network/link/AwaitedAnswers.h"
#include "tests/survival/Handwriting.h"
#include "tests/survival/monkey/Auditor.h"
#include "tests/survival/monkey/Gremlin.h"
#include "tests/survival/monkey/Identities.h"
#include "tests/survival/monkey/Monkey.h"
#include "tests/survival/monkey/WayHome.h"
#include "tests/survival/monkey/Witness.h"

namespace Pelzo::Plays {
namespace {

constexpr const char* Scenarios[] = {"man-about-town", "first-visit", "man-about-town", "high-roller", "broke"};
/// The errors that the gremlin's faults explain.
constexpr const char* ExplainedErrors[] = {"The script refuses this.", "ERROR LOADING", "The server does not go on in",
                                           "so the messages go on without it"};

class APlayerWhoDoesAnything : public testing::TestWithParam<int> {
 protected:
  APlayerWhoDoesAnything() {
    outing.Script().handwriting = handwriting.write;
    Identities::MakeEmailAccount(outing, scenario);
    if (outing.dice.OneIn(2)) Identities::MakeSocialAccount(outing, scenario);
  }

  /// Some spells are calm, so that the player gets far, and in some hardly anything works.
  void RunWild(double seconds) {
    constexpr int MovesPerFault[] = {6, 20, 20, 60, 1000};
    const int odds = outing.dice.OneOf(MovesPerFault);
    for (const double end = outing.Seconds() + seconds; outing.Seconds() < end; MakeAnyMove(outing)) {
      if (outing.dice.OneIn(odds)) gremlin.Strike();
    }
  }

  void CalmDown() {
    gremlin.Rest();
    GoHome();
  }

  void GoHome() {
    WayHome(outing).Go();
    if (auditor.WhyNotTold()) {
      WayHome patient(outing);
      patient.quiet = AwaitedAnswers::Patience + 5;
      patient.Go();
    }
    if (auditor.PurchasesOwed() == 0 && !auditor.HasToldNobody()) return;
    // With the next link, a receipt that the server refused to look at is sent again, and the player's coins are told.
    do {
      outing.actor.Server().DropLinks();
      WayHome(outing).Go();
      // The link that was cut may have left a request that was played only now.
    } while (auditor.HasToldNobody());
  }

  /// Whatever befell an account while the player was somebody else, its coins are still there.
  void VisitEachAccount() {
    std::set<Sandbox::PlayerId> visited;
    // A popup may be in the way of the only login that leads to another account.
    for (int tries = 0; visited.size() < 2; ++tries) {
      if (tries == 3) throw PlayError("No login has led to another account.");
      for (const auto becomeAnother :
           {Identities::LogInByEmail, Identities::LogInToSocialNetwork, Identities::ComeBackAsGuest}) {
        becomeAnother(outing);
        GoHome();
        auditor.Check();
        visited.insert(Outing::Player());
      }
    }
  }

  const int seed = GetParam();
  const std::string scenario = Scenarios[seed % std::size(Scenarios)];
  const Handwriting handwriting = Handwritings()[seed % Handwritings().size()];
  Outing outing{static_cast<unsigned>(seed), scenario, seed % 7 == 0 ? 1.0 / 60 : 1.0 / 20};
  Auditor auditor{outing, scenario};
  Witness witness{outing};
  Gremlin gremlin{outing};
};

TEST_P(APlayerWhoDoesAnything, IsNeverStuckAndNeitherLosesNorMakesACoin) {
  for (const char* error : ExplainedErrors) outing.actor.log.Announce(error);
  // A player without coins may stake those of an award whose popup is still to come, and the lobby reports that.
  if (scenario == "broke") outing.actor.log.Announce("balance < 0");
  try {
    while (outing.Seconds() < 60 * Setting("PELZO_MINUTES", 5)) {
      RunWild(outing.dice.Between(15, 180));
      CalmDown();
      auditor.Check();
    }
    VisitEachAccount();
  } catch (const std::exception& failure) {
    ADD_FAILURE() << fmt::format("Seed {} in {}, with messages that are {}: {}{}", seed, scenario, handwriting.name,
                                 failure.what(), outing.Report(fmt::format("seed-{}", seed)));
  }
  fmt::print("Seed {} played {:.0f} seconds with messages that are {}: {}\n", seed, outing.Seconds(), handwriting.name,
             auditor.Counts());
}

// Together these meet each scenario and each way to write, and spin far more often than most.
INSTANTIATE_TEST_SUITE_P(Seeds, APlayerWhoDoesAnything,
                         Setting("PELZO_SEED", 0) ? testing::ValuesIn({Setting("PELZO_SEED", 0)})
                                                  : testing::ValuesIn({21, 24, 27, 37, 38}),
                         testing::PrintToStringParamName());

}  // namespace
}  // namespace Pelzo::Plays
