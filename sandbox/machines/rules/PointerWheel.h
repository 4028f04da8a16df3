#pragma once

#include "sandbox/machines/rules/Wheel.h"

namespace Pelzo::Sandbox {

/// A wheel that follows the free games, whose rule must stand before this one, and that up to five pointers read.
///
///     {"rule": "PointerWheel", "symbol": "BN", "wedges": "Major 3 Mini 2 …", "weights": [1, 9, 4, 9, …]}
///
/// Three, four or five triggering symbols bring one, two or three pointers. Each such symbol in the games is a point,
/// four points are a pointer, and very many are mayhem. A wedge's number counts total bets. The trigger is marked with
/// "Symbols3" and so on, a game with "point" and from four on "stack", and the wheel with "Pointers1" and so on, with
/// "Jackpots0" and so on, and with "Mayhem".
class PointerWheel : public Wheel {
 public:
  explicit PointerWheel(const Entry& entry) : Wheel(entry), symbol(entry.at("symbol")) {}

  void Describe(Json& machineInfo) const override { machineInfo[Home.scene]["wheelSegmentValues"] = wedges; }
  void Play(Spin& spin) const override;

 protected:
  void Pay(Spin& spin, int stop, Json& parameters) const override;

 private:
  int CountShown(const Spin& spin) const { return static_cast<int>(spin.reels->CellsOf(spin.stops, symbol).size()); }

  std::string symbol;
};

}  // namespace Pelzo::Sandbox
