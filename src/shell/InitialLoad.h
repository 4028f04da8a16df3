#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "runtime/base/Subscriptions.h"

namespace Pelzo::Casino {

/// The content without which there is no lobby: the catalogue, three groups of bundles, and perhaps a game. Each is
/// known by a name and is either awaited, failed or done, in whatever order requests and reports come.
class InitialLoad : public Tracked {
 public:
  Event<> SplashLoadedEvent;
  /// The last group is requested only after a login, so the player is logged in by then. Raised once, unless what came
  /// is rejected.
  Event<> CompletedEvent;
  /// Something is missing and nothing more can come. It rests until `Retry`.
  Event<> FailedEvent;

  /// Starts with the catalogue.
  void Begin();

  /// The themed splash comes before all else, so its failure is reported at once.
  void LoadSplash(const std::string& bundle);
  void LoadCoreGroups();
  /// These join the preload group, unless it has been requested already.
  void AddPreloadBundles(const std::vector<std::string>& bundles);
  /// A game that the catalogue does not list is dropped.
  void AwaitGame(const std::string& gameId);
  void LoadPreloadGroupAndGame();

  /// Also for a cause that lies outside. It does nothing unless the load is under way.
  void Fail();
  /// Asks again for all that failed.
  void Retry();
  /// After the completion: no lobby could be built of what came. The core bundles are fetched anew.
  void Reject();

 private:
  enum class State { Loading, Failed, Completed };

  void LoadCatalogue();
  void AvailableGamesReadyHandler();
  void AvailableGamesErrorHandler();

  void RequestOnce(const std::string& group);
  void Request(const std::string& group);
  void PreloadNextGame();
  void GroupLoadedHandler(const std::string& group, bool success);
  void GameReportedHandler(const std::string& gameId, bool success);
  void Settle(const std::string& name, bool success);
  void Check();

  std::map<std::string, std::vector<std::string>> groups;
  std::set<std::string> requested;
  std::set<std::string> awaited;
  std::set<std::string> failed;
  State state = State::Loading;
  bool coreIsDue = false;
  int catalogueFailures = 0;
  Subscriptions untilCompleted;
};

}  // namespace Pelzo::Casino
