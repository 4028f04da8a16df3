#pragma once

#include "engine/flow/controls/InputUtility.h"

namespace Pelzo::Games {

/// A component's hold on one button of the dash: it takes the button once and gives exactly that back, with its holder
/// at the latest. As a field it is written like the button's type.
///
///     DashControlLease control;  // Spin, unless the content says otherwise.
///     d.Field("controlType", &Skip::control);
///     control.PressedEvent += {this, &Skip::Slam};
///     control.Take(true, fastForwardSkin);
class DashControlLease : public Tracked {
 public:
  explicit DashControlLease(DashButtonType controlType = DashButtonType::Spin) : controlType(controlType) {}
  DashControlLease(const DashControlLease&) = delete;
  ~DashControlLease() override { Release(); }

  /// Raised only while it is held.
  Event<> PressedEvent;

  ControlReference& Control() const { return InputUtility::SelectControl(controlType); }
  bool IsHeld() const { return held; }

  /// Takes the button unless it is held already, enables or disables it, and gives it the skin if there is one.
  void Take(bool enabled, const ButtonSkinsComponent& skin = {});
  /// While it is held, enables or disables it as the game had it before `Take`.
  void RestoreEnabled();
  /// While it is held, gives it back and removes its skin.
  void Release();

 private:
  friend struct FieldCodec<DashControlLease>;

  DashButtonType controlType;
  Subscriptions whileHeld;
  bool held = false;
  bool wasEnabled = false;
};

}  // namespace Pelzo::Games

template <>
struct Pelzo::FieldCodec<Pelzo::Games::DashControlLease> {
  using Lease = Games::DashControlLease;

  static void Read(Lease& field, ValueReader& reader) { ReadField(field.controlType, reader); }
  static void Copy(Lease& to, const Lease& from, const CopyMap&) { to.controlType = from.controlType; }
};
