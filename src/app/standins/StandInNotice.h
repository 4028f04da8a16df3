#pragma once

#include "host/network/messages/IDataUpdate.h"
#include "runtime/core/Object.h"
#include "runtime/text/Label.h"
#include "toolkit/popups/UserPromptDialog.h"
#include "toolkit/widgets/ScreenDim.h"

namespace Pelzo::Casino {

/// One dialog in place of the lobby's many. It tells of a lost link and of a failed purchase.
class StandInNotice : public UserPromptDialog, public IDataUpdate {
 public:
  static void Describe(Description<StandInNotice>& d);

  /// The server had sent the player away, who now wants to come back.
  Event<> ReconnectEvent;

  /// While it waits for the player to ask for a new link, it tells nothing else.
  void Tell(DialogType type);
  /// Leaves the dimmed screen to a popup that never closes, and tells nothing more.
  void MakeWayForGood();
  void UpdateData(const INetworkData& message) override;

 protected:
  void ComponentHiding() override;
  void ComponentHidden() override;

 private:
  bool AsksToReconnect() const;

  Ref<Label> title;
  Ref<Label> message;
  Ref<Object> spinner;
  Ref<ScreenDim> dim;

  bool silenced = false;
};

}  // namespace Pelzo::Casino
