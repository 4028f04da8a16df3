/*
 * Names the three pieces of data the wheel needs and where each is found. All of them keep their
 * last value when a message lacks them, so ForwardData has to clear mayhem itself.
 */
#include "titles/pindlevast/wheel/PindleWheelBonusData.h"

namespace Pelzo::Games {

namespace {

DataPiece LastingPiece(const char* name, const char* path, DataType type) {
  return {.name = name, .paths = {path}, .type = type, .maintainOldData = true};
}

}  // namespace

PELZO_REGISTER(PindleWheelBonusData);

PindleWheelBonusData::PindleWheelBonusData()
    : GenericDataForwarderBase(
          {LastingPiece(WHEEL_POINTERS, R"(SpinResult\WheelPointersParameters\WheelPointers)", DataType::Int),
           LastingPiece(WHEEL_VALUES, "wheelSegmentValues", DataType::StringArray),
           LastingPiece(MAYHEM_TRIGGERED, R"(SpinResult\WheelBonusParameters\MayhemTriggered)", DataType::Bool)}) {}

void PindleWheelBonusData::ForwardData(const INetworkData& spin) {
  // The wheel's own reply may leave out that there was no mayhem.
  if (!spin.At("SpinResult.WheelBonusParameters").IsNull()) {
    // It must be emptied before the base reads the spin. Otherwise a mayhem from an earlier bonus
    // would last into a reply that does not mention it.
    std::ranges::find(dataPieces, MAYHEM_TRIGGERED, &DataPiece::name)->value = {};
  }
  GenericDataForwarderBase::ForwardData(spin);
}

}  // namespace Pelzo::Games
