#pragma once

#include "engine/flow/controls/Button.h"

namespace Pelzo::Games {

/// A component's hold on a button of the game's own, which works like a `DashControlLease`. As a field it is written
/// like the button, and may be left out; then every operation does nothing.
class GameButtonLease : public Tracked {
 public:
  /// Raised only while it is held.
  Event<> PressedEvent;

  explicit operator bool() const { return static_cast<bool>(button); }

  /// Takes the button unless it is held already, and enables or disables it.
  void Take(bool enabled);
  void SetEnabled(bool enabled);
  /// While it is held, enables or disables it as it was before `Take`.
  void RestoreEnabled();
  void Release();

 private:
  friend struct FieldCodec<GameButtonLease>;

  Ref<Button> button;
  Subscriptions whileHeld;
  bool held = false;
  bool wasEnabled = false;
};

}  // namespace Pelzo::Games

template <>
struct Pelzo::FieldCodec<Pelzo::Games::GameButtonLease> {
  using Lease = Games::GameButtonLease;

  static void Read(Lease& field, ValueReader& reader) { ReadField(field.button, reader); }
  static void Copy(Lease& to, const Lease& from, const CopyMap& map) { CopyField(to.button, from.button, map); }
};
