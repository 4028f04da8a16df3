#pragma once

#include <string>

#include "model/events/OfferEvents.h"
#include "toolkit/popups/EventSubComponentManager.h"
#include "toolkit/popups/PopupComponent.h"

// The news that locked games are open to all for a while.
namespace Pelzo::Casino {

class OpenToPublicBase : public PopupComponent {
 public:
  static void Describe(Description<OpenToPublicBase>& d);

  /// With the game's id.
  Event<const std::string&> PlayNowEvent;
  Event<> OKEvent;

  virtual void SetData(const OpenToPublicEvent&) {}

 protected:
  virtual void ActionClickHandler() {}
  void EnableStep() override;

 private:
  Ref<Pressable> actionButton;
};

/// Its button leads into the first of the event's games. An event without games leaves it only to be closed.
class OpenToPublicSingle : public OpenToPublicBase {
 public:
  void SetData(const OpenToPublicEvent& event) override;

 private:
  void ActionClickHandler() override;

  std::string machineId;
};

class OpenToPublicMultiple : public OpenToPublicBase {
  void ActionClickHandler() override { OKEvent(); }
};

class OpenToPublicController : public EventSubComponentManager<OpenToPublicBase> {
 public:
  OpenToPublicController() : EventSubComponentManager("open to public") {}

  /// With the game's id.
  Event<const std::string&> PlaySlotEvent;

 private:
  void SetupCurrentPopup(const IEventData& event) override;
};

}  // namespace Pelzo::Casino
