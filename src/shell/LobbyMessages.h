#pragma once

#include <set>

#include "host/content/CasinoAssetBundleManager.h"
#include "host/network/messages/INetworkData.h"
#include "integration/ICasinoController.h"
#include "runtime/Runtime.h"

namespace Pelzo::Casino {

/// Brings the server's messages to the lobby, in the order of their arrival. They wait until the lobby is built, and
/// later for as long as content is loading that the server said they need.
class LobbyMessages : public Component {
 public:
  explicit LobbyMessages(ICasinoController& lobby) : lobby(lobby) {}

  void Receive(const INetworkData& message);
  /// The lobby hears in its turn, just ahead of the next message, that those until now may have been somebody else's.
  void DoubtNews() { isNewsDoubted = true; }
  /// Hands over all that waits, calling back after each.
  void Replay(const Callback<const INetworkData&>& afterEach = {});
  /// Drops the waiting messages by which the server sent the player away.
  void DiscardDismissals();

 protected:
  void WakeStep() override { loader = Owner().Add<CasinoAssetBundleManager>(); }

 private:
  struct Held {
    INetworkData message;
    bool followsDoubt = false;
    /// Worked out only for a message that has to wait.
    std::size_t weight = 0;
  };

  void ShedWeight();
  void PreloadAssets(const INetworkData& message);
  void SecondaryAssetBundleGroupLoadedHandler(const std::string& group, bool success);

  Ref<ICasinoController> lobby;
  Ref<CasinoAssetBundleManager> loader;
  std::vector<Held> held;
  bool isNewsDoubted = false;
  /// The content groups that hold the messages back.
  std::set<std::string> holdingGroups;
};

}  // namespace Pelzo::Casino
