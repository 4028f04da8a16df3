#pragma once

#include "host/network/messages/INetworkData.h"
#include "runtime/base/Callback.h"
#include "toolkit/popups/DialogType.h"

namespace Pelzo::Casino {

struct Lobby;

/// What the player sees of the link to the server: that it is lost, that it is back, and that the server has sent them
/// away.
class LobbyLink : public Tracked {
 public:
  explicit LobbyLink(Lobby& lobby);

  /// The requests that were under way will not be answered, but for those that the link holds.
  Event<> LostEvent;
  /// The server knows the player again after a loss. A reply to "account/authenticate" alone does not say so, as it may
  /// only bring the balance.
  Event<> RestoredEvent;
  /// What the server has told until now may have been for another player. A session that is the player's own follows.
  Event<> NewsDoubtedEvent;

  /// From the loss of the link until the server knows the player again.
  bool IsDown() const { return isDown; }

  void ShowConnectingDialog();
  /// The server has answered a login, or has the player's session still.
  void NoteSession();
  /// Leaves the game and shows the dialog, whose button asks for a new link.
  void SentAway(DialogType reason);
  /// Shows the popup at once. It cannot wait for a spin or a bonus to end, as the server answers nothing any more.
  void UpdateRequired(const INetworkData& message);

 private:
  void NoteLoss();
  void PlayerChangedHandler();
  void DialogHidingHandler(DialogType type);
  void DialogHiddenHandler(DialogType type);

  Lobby& lobby;
  bool isDown = false;
};

}  // namespace Pelzo::Casino
