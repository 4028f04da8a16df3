#pragma once

#include "engine/slot/reels/IReelContainer.h"
#include "engine/slot/reels/Reel.h"

namespace Pelzo::Games {

class ReelAudioPlayer;

/// The reels of one scene, and the only thing that starts and stops them: one after another, and not before the spin
/// time has passed and the stops have come. It tells of every reel's start before it tells of that reel's landing.
class ReelContainer : public Component, public IReelContainer, public IChecked {
 public:
  static void Describe(Description<ReelContainer>& d);

  /// Refuses slams of the whole set.
  bool PreventSlam = false;

  int ReelCount() const override { return static_cast<int>(reels.size()); }
  Reel* Item(int reelIndex) const override;
  /// From `Spin` until all reels have stopped, so also while they all still wait for their start.
  bool IsSpinUnderWay() const { return phase == Phase::Starting || ReelsAreSpinning(); }
  /// For the spin that is prepared or under way.
  bool HasReelStops() const { return stopsAreKnown; }

  /// Says whether the data fits the reels. If not, that is logged and nothing changes.
  bool Initialize(int reelHeight, const std::vector<std::vector<std::string>>& reelStrips,
                  const std::vector<std::vector<int>>& paylinePatterns, const std::vector<int>& coldReelStops);
  /// A play begins. Call it before its request leaves, so that the spin cannot end on the stops of an earlier reply.
  void PrepareSpin();
  virtual void Spin() { SpinFor(spinTime); }
  /// They may come before the spin, or at any time in it. Says whether there was one for each reel.
  bool SetReelStops(const std::vector<int>& reelStops);
  /// Lands all reels now, or as soon as the first has wound up and the stops have come. The spin may still be only
  /// prepared.
  void Slam();
  /// Rests all reels at once on their last stops.
  void CancelSpin();

  // A reel that is held is not told to stop.
  void SpinForever(bool spinForever);
  virtual void SpinForever(bool spinForever, const std::vector<int>& reelIndexes);
  virtual void SpinForever(bool spinForever, int reelIndex);

  virtual void PreventIndividualReelSlam(bool prevent);
  virtual void SetStopDelay(int reelIndex, float stopDelay) { reels.at(reelIndex)->stopDelay = stopDelay; }

  void Check(const Report& report) override;

 protected:
  void WakeStep() override;
  void LateStep() override;

  /// Spins so that the first reel lands so many seconds after the last has started.
  void SpinFor(float seconds);
  virtual void StartSpin();
  virtual Routine DelaySpinStarts();
  /// A set that leaves some reels out of a spin answers false for those.
  virtual bool CheckForIndividualReelNotStarted(int reelIndex) const { return waiting.at(reelIndex); }
  /// Begins to stop the reels when they are due. With `callOffStarts`, those that wait for their start never get it.
  virtual void MonitorSpin(bool callOffStarts);

  std::vector<Ref<Reel>> reels;
  /// The speed of the reels' clips.
  float spinSpeed = 1;

 private:
  enum class Phase { Resting, Prepared, Starting, Spinning };

  bool ReelsAreSpinning() const { return phase == Phase::Spinning; }
  void ReelStartedHandler(int reelIndex);
  void ReelBouncedHandler(int reelIndex);
  void ReelSlammedHandler(int reelIndex);
  void ReelStoppedHandler(int reelIndex);
  void ReelHoldHandler(int reelIndex, bool held);

  Routine WaitForSpin();
  bool SlamReel(int reelIndex);
  Reel* NextReelToStop() const;
  bool HaveAllStarted() const;
  void CallOffSpin();
  void ForgetSpin();

  Ref<SymbolPool> symbolPool;
  Ref<ReelAudioPlayer> reelAudioPlayer;
  SpinDirection spinDirection = SpinDirection::FORWARD;
  float spinTime = 1;

  /// By reel: it belongs to this spin, and has neither begun to turn nor landed.
  std::vector<bool> waiting;
  RoutineHandle starts;
  RoutineHandle stopOrders;
  float remainingSpinTime = 0;
  /// Counts the spins that have ended, as a listener may begin the next from inside a landing.
  int spinNumber = 0;
  Phase phase = Phase::Resting;
  bool stopsAreKnown = false;
  /// It was asked for before any reel had started.
  bool slamIsDue = false;
  bool queueingSpinForever = false;
};

}  // namespace Pelzo::Games
