/*
 * Picks the wheel's counts out of each spin reply and turns them into figures for the displays.
 * ForwardData first decides whether a new round begins, and clears the old values if so. Receivers
 * then pass the data to WheelCounts::Read, which completes and bounds the counts that the other
 * sums rest on.
 */
#include "titles/pindlevast/points/PindleFreeGamesData.h"

namespace Pelzo::Games {

namespace {

DataPiece CountIn(const std::string& group, const std::string& name, bool lasts, DataType type = DataType::Int) {
  const std::string path = "SpinResult\\" + group + "\\" + name;
  return {.name = name, .paths = {path.c_str()}, .type = type, .maintainOldData = lasts};
}

}  // namespace

PELZO_REGISTER(PindleFreeGamesData);

PindleFreeGamesData::PindleFreeGamesData()
    : GenericDataForwarderBase({CountIn("WheelPointersParameters", WHEEL_POINTERS, true),
                                CountIn("FreeGamesParameters", WHEEL_POINTS, true),
                                CountIn("FreeGamesParameters", WHEEL_POINTS_AWARDED_FOR_SPIN, false),
                                CountIn("FreeGamesParameters", TRIGGERED_SYMBOLS, false),
                                CountIn("FreeGamesParameters", MAYHEM_TRIGGERED, true, DataType::Bool),
                                CountIn("WheelPointersParameters", WHEEL_POINTERS_AWARDED_FOR_SPIN, false)}) {}

void PindleFreeGamesData::ForwardData(const INetworkData& spin) {
  // It may be told without the counts that are zero, so those of the last round must not stand in for them.
  if (BeginsRound(SpinReply(spin))) {
    for (DataPiece& piece : dataPieces) piece.value = {};
  }
  GenericDataForwarderBase::ForwardData(spin);
}

/// The wheel hears of a round only from its last free game on.
bool PindleFreeGamesData::BeginsRound(const SpinReply& reply) {
  if (reply.Scene().empty()) return false;
  // The stored scene is replaced on each call that gets this far, so call this just once for each
  // reply. A scene that the reply before had announced continues the round; any other begins one.
  const std::string expected = std::exchange(nextScene, reply.NextScene());
  return reply.Scene() == "BaseGame" || reply.Scene() != expected;
}

void WheelCounts::Read(const ForwarderData& data) {
  // A positive trigger marks a new start, so nothing of the earlier counts is kept.
  if (data.ValueOr(PindleFreeGamesData::TRIGGERED_SYMBOLS, 0) > 0) *this = {};
  const auto read = [&](const char* name, int& count) {
    // The bound keeps a senseless reply from overflowing the sums.
    count = std::clamp(data.ValueOr(name, count), 0, 1'000'000);
  };
  read(PindleFreeGamesData::TRIGGERED_SYMBOLS, triggeringSymbols);
  read(PindleFreeGamesData::WHEEL_POINTS, points);
  read(PindleFreeGamesData::WHEEL_POINTS_AWARDED_FOR_SPIN, pointsOfSpin);
  read(PindleFreeGamesData::WHEEL_POINTERS, pointers);
  // This needs the trigger and the points read above. With 9 points, 3 of them from the spin, it
  // gives 9 / 4 - 6 / 4 = 1, which stands unless the reply has its own number.
  pointersOfSpin = PointersFrom(points) - PointersFrom(PointsBeforeSpin());
  read(PindleFreeGamesData::WHEEL_POINTERS_AWARDED_FOR_SPIN, pointersOfSpin);
}

int WheelCounts::PointersFrom(int somePoints) const {
  const int filled = somePoints / POINTS_PER_POINTER;
  // Five symbols bring three pointers, so 13 points fill only two more, not three.
  return HasKnownTrigger() ? std::min(filled, MOST_POINTERS - PointersFromTrigger()) : filled;
}

bool WheelCounts::IsMayhemAt(int somePoints) const {
  return HasKnownTrigger() && somePoints >= 52 - POINTS_PER_POINTER * PointersFromTrigger();
}

}  // namespace Pelzo::Games
