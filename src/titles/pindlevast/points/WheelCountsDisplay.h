#pragma once

#include "engine/flow/contract/FlowStep.h"
#include "titles/pindlevast/points/PindleFreeGamesData.h"

namespace Pelzo::Games {

/// The base of a step that shows the counts. It shows them all when it is enabled or interrupted; in between, its
/// subclass may add the points of a spin one by one.
class WheelCountsDisplay : public InstantStep {
 public:
  static void Describe(Description<WheelCountsDisplay>& d);

  bool MayhemTriggered() const { return counts.IsMayhemAt(counts.points); }

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void Interrupt() override;

  virtual void ShowAll() = 0;
  /// Gives the points that are shown with this one.
  int AddPoint();

  WheelCounts counts;

 private:
  void OnWheelDataReceived(const ForwarderData& data);

  Ref<PindleFreeGamesData> dataForwarder;

  int numSectionsAdded = 0;
  bool updateOnDataReceived = false;
};

}  // namespace Pelzo::Games
