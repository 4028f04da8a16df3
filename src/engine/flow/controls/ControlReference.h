#pragma once

#include "engine/flow/controls/ButtonSkinsComponent.h"
#include "integration/CabinetTypes.h"

namespace Pelzo::Games {

/// One type of dash button as the whole game sees it. Takes and releases count, so hold it with a `DashControlLease`.
class ControlReference {
 public:
  explicit ControlReference(DashButtonType controlType) : controlType(controlType) {}

  /// It was pressed while the game holds it. Only spin and max bet report that.
  Event<DashButtonType> ControlTriggered;
  Event<> Triggered;
  /// The cabinet is about to enable the dash. Only spin reports that.
  Event<DashButtonType> ControlCasinoReactivating;
  Event<> CasinoReactivating;

  DashButtonType ControlType() const { return controlType; }
  /// What the game last asked for, whatever the cabinet has done since.
  bool Enabled() const { return enabled; }
  /// Also works on a button that the game does not hold.
  void SetEnabled(bool enable);
  void EnableButton() { SetEnabled(true); }
  void DisableButton() { SetEnabled(false); }

  /// Whether its press decides for good, so that a hurried one must not count. That ends with the hold.
  void SetGuarded(bool on);

  /// Takes the button, disabled.
  void RequestDirectControl();
  /// An empty skin gives the button its own look back.
  void ReSkinDirectControl(const ButtonSkinsComponent& skin);
  /// Also removes the skin, even while another component still holds the button.
  void ReleaseDirectControl();

  /// Forgets what a game that has gone left here.
  void Reset();

 private:
  DashButtonType controlType;
  bool enabled = false;
};

}  // namespace Pelzo::Games
