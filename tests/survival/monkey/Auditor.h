#pragma once

#include <map>
#include <set>

#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {

/// Keeps books of its own from what the server tells, heard or not: each spin, purchase and award once, by its id.
class Auditor {
 public:
  Auditor(Outing& outing, const std::string& scenario);

  /// In an idle lobby, the top bar, the server and these books must agree. Otherwise it throws a `PlayError`.
  void Check();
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
    std::map<std::string, std::int64_t> giftsOffered;
    std::int64_t hourlyBonus = 0;
  };

  void Hear(Account& account, const Sandbox::Json& message);
  void HearSpin(Account& account, const Sandbox::Json& message);
  void HearGifts(Account& account, const Sandbox::Json& message);
  void Enter(Account& account, const std::string& id, Entry entry);

  Outing& outing;
  std::int64_t startingCoins;
  std::map<Sandbox::PlayerId, Account> accounts;
};

}  // namespace Pelzo::Plays
