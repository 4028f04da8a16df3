/*
 * Collects callbacks in two lists and runs them once the game layer has finished loading. Each
 * request first adds its callback and then tries the lists at once, so a loaded and a loading game
 * take the same path.
 */
#include "engine/flow/contract/GameLoadUtility.h"

#include "cabinet/GameLayer.h"

namespace Pelzo::Games::GameLoadUtility {
namespace {

class WaitingForGame : public Tracked, public Singleton<WaitingForGame> {
 public:
  void RunNowOrWhenLoaded() {
    GameLayer::Instance().FinishedLoading.AddOnce({this, &WaitingForGame::RunIfLoaded});
    RunIfLoaded();
  }

  Callback<> anyThread;
  Callback<> mainThread;

 private:
  /// The layer reports the end of a preload in the same way, and that leaves no game loaded.
  void RunIfLoaded() {
    // Both lists are emptied before the first callback runs, so a callback that makes a new
    // request does not run the old ones again.
    if (GameLoaded()) (anyThread.Take() + mainThread.Take())();
  }
};

}  // namespace

bool GameLoaded() {
  const IGameLayer* layer = GameLayer::Existing();
  // Without a layer, the game counts as not loaded.
  return layer && layer->HasFinishedLoading();
}

void RunAfterGameLoaded(const Callback<>& callback, bool requireMainThread) {
  WaitingForGame& waiting = WaitingForGame::Instance();
  (requireMainThread ? waiting.mainThread : waiting.anyThread) += callback;
  waiting.RunNowOrWhenLoaded();
}

void RunAfterGameLoaded(Subscriptions& scope, const Callback<>& callback) {
  WaitingForGame& waiting = WaitingForGame::Instance();
  scope.Add(waiting.mainThread, callback);
  waiting.RunNowOrWhenLoaded();
}

}  // namespace Pelzo::Games::GameLoadUtility
