#pragma once

#include <map>
#include <optional>
#include <set>

#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {

/// Keeps books of its own for each account, from what the server tells, heard or not: each spin, purchase and award
/// once, by its id.
class Auditor : public Tracked {
 public:
  Auditor(Outing& outing, const std::string& scenario);

  /// In an idle lobby, the top bar, the server and the present player's books must agree, and no two spins may have
  /// been on their way at once. Otherwise it throws a `PlayError`.
  void Check();
  /// The top bar may lag behind the server until a lost answer has been asked for again.
  Obstacle WhyNotTold() const;
  /// A request was played so late that the link which had asked was gone, and only the next session tells what it
  /// brought.
  bool HasToldNobody() const { return toldNobody; }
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
    std::map<std::string, double> lastSpinIn;
    bool playedTwoSpinsAtOnce = false;
    std::map<std::string, std::int64_t> giftsOffered;
  };

  struct Belonging {
    Sandbox::PlayerId owner;
    std::string what;
  };

  void Hear(Sandbox::PlayerId player, const Sandbox::Json& message);
  const Sandbox::Request& RequestOf(const std::string& id) const;
  void NoteWaiting(const Sandbox::Json& message);
  void HearSpin(Account& account, const Sandbox::Json& message);
  void HearGifts(Account& account, const Sandbox::Json& message);
  void Enter(Account& account, const std::string& id, Entry entry);

  /// Nobody is sent what is another's, or goes on with what another has begun. It logs an error at once, which ends the
  /// outing.
  void CheckRequests();

  Outing& outing;
  std::int64_t startingCoins;
  std::map<Sandbox::PlayerId, Account> accounts;
  /// Each session, request, event and gift, by its id.
  std::map<std::string, Belonging> belongings;
  /// The events and gifts that were told while messages may have waited for content. Whoever has logged in meanwhile
  /// takes them for their own, but the server does not, and tells their owner again.
  std::set<std::string> waiting;
  std::size_t requestsChecked = 0;
  /// The ids of requests.
  std::set<std::string> refused;
  /// Who has last asked what a title holds for them. Only they may go on in it.
  std::map<std::string, Sandbox::PlayerId> titlesOpenedBy;
  bool toldNobody = false;
};

}  // namespace Pelzo::Plays
