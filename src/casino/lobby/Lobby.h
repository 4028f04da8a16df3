#pragma once

#include "casino/lobby/LobbyBalance.h"
#include "casino/lobby/LobbyLink.h"
#include "casino/lobby/LobbyLocks.h"
#include "casino/lobby/LobbyMusic.h"
#include "casino/lobby/LobbyViews.h"
#include "casino/lobby/actions/FirstSessionHints.h"
#include "casino/lobby/actions/HourlyBonusCollection.h"
#include "casino/lobby/actions/LobbyActions.h"
#include "casino/lobby/actions/LobbyLogins.h"
#include "casino/lobby/actions/LobbyPurchases.h"
#include "casino/lobby/dialogs/LobbyDialogs.h"
#include "casino/lobby/games/GameSwitch.h"
#include "casino/lobby/games/SpinSequence.h"
#include "casino/lobby/popups/PopupPresenter.h"
#include "casino/lobby/popups/PopupQueue.h"
#include "casino/lobby/popups/PopupRun.h"
#include "integration/ICasinoController.h"
#include "model/CasinoModel.h"

namespace Pelzo::Casino {

struct LobbyScene;

/// The parts of the lobby, each with one job. They reach one another through this, and so do the features.
/// A part's constructor may use only the parts that stand above it.
struct Lobby : Tracked {
  Lobby(ICasinoController& host, Component& runner, LobbyScene& scene);

  /// Its events are the lobby's requests to the host.
  ICasinoController& Host;
  /// Runs the parts' routines. It is never switched off.
  Component& Runner;
  const LobbyScene& Layout;
  LobbyMusic& Music;

  CasinoModel Model;
  LobbyLocks Locks;
  LobbyViews Views;
  LobbyBalance Balance{Model, Locks};
  LobbyDialogs Dialogs{*this};
  PopupRun Run{*this};
  PopupPresenter Popups{*this};
  PopupQueue Queue{*this};
  GameSwitch Games{*this};
  SpinSequence Spins{*this};
  LobbyLink Link{*this};
  LobbyLogins Logins{*this};
  LobbyPurchases Purchases{*this};
  HourlyBonusCollection HourlyBonus{*this};
  FirstSessionHints Hints{*this};
  LobbyActions Actions{*this};

  void Send(const INetworkData& request) const { Host.SendServerRequestEvent(request); }
  /// Gives a push's "passThrough" back to the server. An absent one needs no answer.
  void Acknowledge(const INetworkData& passThrough) const;

  /// Hands the message to the model, through that to the views, then to the part that it concerns, and runs the queue.
  void UpdateData(const INetworkData& message);
  void HandleServerError(const INetworkData& errorData);
};

/// Brings views into the lobby and connects them with its parts. It is a component on or below the lobby's object.
class ILobbyFeature {
 public:
  virtual ~ILobbyFeature() = default;

  /// Called once, when the core content has loaded and before the first message.
  virtual void Join(Lobby& lobby) = 0;
};

}  // namespace Pelzo::Casino
