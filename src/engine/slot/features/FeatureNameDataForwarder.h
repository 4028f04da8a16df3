#pragma once

#include "engine/flow/data/GenericDataForwarder.h"

namespace Pelzo::Games {

/// Reads where a spin was played and where it leads. Each name is empty until a spin has told it.
class FeatureNameDataForwarder : public GenericDataForwarderBase {
 public:
  static constexpr auto CURRENT_FEATURE = "CurrentFeature";
  static constexpr auto NEXT_FEATURE = "NextFeature";
  static constexpr auto CURRENT_SCENE = "CurrentScene";
  static constexpr auto NEXT_SCENE = "NextScene";

  FeatureNameDataForwarder();

  std::string CurrentFeature() const { return Data().ValueOr<std::string>(CURRENT_FEATURE); }
  std::string NextFeature() const { return Data().ValueOr<std::string>(NEXT_FEATURE); }
  std::string CurrentScene() const { return Data().ValueOr<std::string>(CURRENT_SCENE); }
  std::string NextScene() const { return Data().ValueOr<std::string>(NEXT_SCENE); }
};

}  // namespace Pelzo::Games
