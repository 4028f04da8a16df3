#pragma once

namespace Pelzo::Games {

/// The paylines of a scene, as its controller sees them. Each operation says whether it changed any.
class IPaylineContainer {
 public:
  virtual ~IPaylineContainer() = default;

  /// Without win boxes.
  virtual bool ShowAllPaylines() = 0;
  virtual bool HideAllPaylines(bool hideAllWinBoxes) = 0;
};

}  // namespace Pelzo::Games
