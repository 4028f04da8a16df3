#pragma once

#include "runtime/drawing/PictureSink.h"
#include "titles/dunmore/DunmoreWindowForwarder.h"

namespace Pelzo::Games {

/// The face of one die. It belongs on the die.
class DunmoreDie : public Component {
 public:
  static void Describe(Description<DunmoreDie>& d);

  void SetDieFrontFace(const AssetRef<Sprite>& suit, const AssetRef<Sprite>& value, bool blackValue) const;

 private:
  Ref<PictureSink> suitFront;
  /// Its sprites are white, to be tinted.
  Ref<PictureSink> valueFront;
};

/// Keeps the cards of a roll until its flow puts them on the dice.
class DunmoreController : public Component {
 public:
  static constexpr int Ranks = 13;
  static void Describe(Description<DunmoreController>& d);

  Event<> DunmoreValuesUpdated;
  /// Whether the roll has its outcome.
  bool DataReceived = false;

  void SetDunmore();

 protected:
  void WakeStep() override;

 private:
  void ShowCard(std::size_t die, int card) const;

  /// Row by row.
  std::vector<Ref<DunmoreDie>> dunmore;
  /// The first and the last of the four are black.
  std::vector<AssetRef<Sprite>> diceSuits;
  std::vector<AssetRef<Sprite>> diceValues;
  Ref<DunmoreWindowForwarder> dunmoreWindowForwarder;

  PokerWindow currentDiceWindow;
};

}  // namespace Pelzo::Games
