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

}  // namespace Pelzo::Games
