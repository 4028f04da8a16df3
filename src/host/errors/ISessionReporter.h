#pragma once

#include <optional>
#include <string>
#include <vector>

#include "host/network/messages/INetworkData.h"

namespace Pelzo {

/// What an error notice tells of the player and of where in the application they are.
struct SessionReport {
  using Records = std::vector<INetworkData>;

  struct Player {
    std::string accountId;
    std::string coins;  ///< As coin text, with thousands separators.
    bool facebookConnected = false;
    bool firstSession = false;
    int level = 0;
    float levelProgress = 0;
    std::string name;
    std::string vipTier;  ///< The tier's display name.
  };

  std::optional<Player> player;
  std::optional<std::string> contentVersion;
  /// The received product records, when there is a coin store.
  std::optional<Records> coinStore;
  /// The received hourly-bonus record or none, when there is an inventory.
  std::optional<Records> periodicBonus;

  std::optional<std::string> currentGameId;
  std::string currentScene = "Bonus";
  bool gameBonusResultsQueued = false;
  bool idle = false;
};

/// The casino model as the error logger sees it. What implements it must be `Tracked`.
class ISessionReporter {
 public:
  virtual ~ISessionReporter() = default;

  virtual SessionReport ReportSession() const = 0;
};

}  // namespace Pelzo
