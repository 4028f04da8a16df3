#pragma once

#include <optional>
#include <string>

namespace Pelzo::Games {

/// How far a feature had come when the player left it, as its own steps told the server.
struct IPowerhitData {
  int State = 0;
  int Iterations = 0;

  bool operator==(const IPowerhitData&) const = default;
};

/// Whatever takes a feature up again when the player comes back to the game.
class IPowerhitListener {
 public:
  virtual ~IPowerhitListener() = default;

  /// Without data the feature had not yet begun. The name may be that of the plain game.
  virtual void Powerhit(const std::string& featureName, const std::optional<IPowerhitData>& powerhitData) = 0;
};

}  // namespace Pelzo::Games
