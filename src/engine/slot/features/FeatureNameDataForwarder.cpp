#include "engine/slot/features/FeatureNameDataForwarder.h"

namespace Pelzo::Games {
namespace {

DataPiece KeptName(const char* name, const char* path) {
  return {.name = name, .paths = {path}, .type = DataType::String, .required = true, .maintainOldData = true};
}

}  // namespace

PELZO_REGISTER(FeatureNameDataForwarder);

FeatureNameDataForwarder::FeatureNameDataForwarder()
    : GenericDataForwarderBase(
          {KeptName(CURRENT_FEATURE, "Location\\Game"), KeptName(NEXT_FEATURE, "NextLocation\\Game"),
           KeptName(CURRENT_SCENE, "Location\\Scene"), KeptName(NEXT_SCENE, "NextLocation\\Scene")}) {}

}  // namespace Pelzo::Games
