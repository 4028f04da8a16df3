#pragma once

#include <map>
#include <set>

#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {

/// Keeps books of its own for each account, from what the server tells, heard or not: each spin, purchase and award
/// once, by its id.
class Auditor {
 public:
  Auditor(Outing& outing, const std::string& scenario);

  /// In an idle lobby, the top bar, the server and the present player's books must agree. No two spins may have been on
  /// their way at once, and nobody may have been sent what is another's. Otherwise it throws a `PlayError`.
  void Check();
  /// The top bar may lag behind the server until a lost answer has been asked for again.
  Obstacle WhyNotTold() const;
  /// The receipts that have reached the server, less its deliveries.
  int PurchasesOwed() const;
  /// How many of each kind of entry there are.
  std::map<std::string, int> Counts() const;

 private:
  struct Entry {
    std::string kind;
    std::int64_t coins;
  };
  struct Account {
    std::map<std::string, Entry> entries;
    std::set<std::string> titlesInMidRound;
    double lastSpin = -1;
    bool playedTwoSpinsAtOnce = false;
    std::map<std::string, std::int64_t> giftsOffered;
  };

  struct Belonging {
    Sandbox::PlayerId owner;
    std::string what;
  };

  void Hear(Sandbox::PlayerId player, const Sandbox::Json& message);
  void HearSpin(Account& account, const Sandbox::Json& message);
  void HearGifts(Account& account, const Sandbox::Json& message);
  void Enter(Account& account, const std::string& id, Entry entry);
  void CheckRequests();

  Outing& outing;
  std::int64_t startingCoins;
  std::map<Sandbox::PlayerId, Account> accounts;
  /// Each session, request, event and gift, by its id.
  std::map<std::string, Belonging> belongings;
  std::size_t requestsChecked = 0;
};

}  // namespace Pelzo::Plays
