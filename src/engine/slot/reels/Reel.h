#pragma once

#include "engine/slot/reels/IReel.h"
#include "engine/slot/reels/ReelRing.h"
#include "engine/slot/reels/ReelSpinSettings.h"
#include "engine/slot/reels/ReelStrip.h"
#include "engine/slot/reels/SharedHold.h"
#include "engine/slot/reels/Splice.h"
#include "runtime/animation/ClipState.h"
#include "runtime/pointer/PointerTargets.h"

namespace Pelzo::Games {

/// One reel. It winds up, spins, has its stop spliced in, bounces and rests; a slam cuts that short.
/// The time of its looping spin clip is its place on the strip: one lap of the clip turns the ring once.
class Reel : public Component, public ReelSpinSettings, public IReel, public IPressTarget, public IChecked {
 public:
  static void Describe(Description<Reel>& d);

  // Each tells the reel's index.
  Event<int> SpinStarted;
  Event<int> Slammed;
  Event<int> Bounced;
  Event<int> SpinStopped;
  Event<int, bool> SpinForeverChanged;

  /// For the next spin.
  SpinDirection spinDirection = SpinDirection::FORWARD;
  bool PreventIndividualSlam = false;

  int ReelIndex() const { return reelIndex; }
  ReelState State() const override { return state; }
  int ReelHeight() const override { return reelHeight; }
  std::vector<std::string> ReelStopStrip() const override;
  Symbol* GetSymbol(int row) const override;
  /// Whether the ring has places for so many rows.
  bool CanShow(int rows) const { return ring && rows >= 0 && rows <= ring->Rows(); }
  /// The middle of a row of the resting reel, in world space.
  Vec3 RowPosition(int row) const { return GetTransform().ToWorld(Vec3(ring->RowCenter(row), 0)); }

  virtual ReelState SpecialStates_DefaultState() const { return ReelState::Stopped; }
  virtual ReelState SpecialStates_CanSpinState() const { return ReelState::Stopped; }
  virtual ReelState SpecialStates_StoppingConditions() const { return ReelState::Stopped | ReelState::Bouncing; }
  virtual ReelState SpecialStates_DoneSpinningConditions() const {
    return SpecialStates_StoppingConditions() | ReelState::Splicing;
  }
  /// It bounces or rests.
  bool HasLanded() const { return HasAny(state, SpecialStates_StoppingConditions()); }

  /// Ends whatever it does, and shows the stop.
  void Initialize(SymbolPool& pool, int height, std::vector<std::string> strip, int stop, SpinDirection direction);
  virtual void Spin(float spinSpeed, SpinDirection direction);
  void Spin(float spinSpeed) { Spin(spinSpeed, spinDirection); }
  /// Holds it spinning or lets it go. False when it has landed and cannot be held.
  bool SpinForever(bool spinForever);
  /// A share in its being held, after `SpinForever`. It is let go with the last one.
  SharedHold::Share ShareHold() {
    return hold.Take({this, [this] { SpinForever(false); }});
  }
  /// The strip index of the top row. Any number will do, as the strip has no ends.
  void SetReelStop(int stop);
  void ForgetReelStop() { spinStopSet = false; }
  /// Lands on the stop within one lap.
  void SpinToStop();
  /// Lands at once. If its stop is not known it spins on, marked, until it is slammed again.
  void SlamToStop();
  /// Rests on its last stop at once, without a bounce.
  void CancelSpin();
  /// Forgets the spin that has ended.
  void ClearSpin();

  void PointerPressed(const PointerState&) override;
  void Check(const Report& report) override;

 protected:
  void WakeStep() override;
  void EnableStep() override;
  void LateStep() override;

  /// Says whether the mount point changed.
  virtual bool UpdateSymbolInstance(int mountPoint, std::string_view symbolName);
  /// Snaps to the rest position of the stop.
  void SetReelLocation();
  /// Shows the ring as it stands at the spin clip's time.
  void ApplyReelLocation();
  int AdjustedReelStop() const { return Wrap(reelStopIndex - reelOffset, reelStrip.Length()); }
  /// The spin clip's time, in laps, at which an adjusted stop rests.
  double GetAnimationTime(int reelStop) const { return double(Wrap(-reelStop, reelStrip.Length())) / ring->Size(); }
  /// How far the ring has turned, in places.
  double Steps() const { return spinState->NormalizedTime() * ring->Size(); }
  ReelRing& Ring() const { return *ring; }

  ReelStrip reelStrip;
  int reelStopIndex = -1;
  ReelState state = ReelState::Stopped;
  /// Absent until the reel is initialised. At any speed but 0 the ring follows it.
  Ref<ClipState> spinState;

 private:
  Routine Wind();
  void BeginSplice();
  void CompleteSplice();
  void BounceReel();
  Routine Bounce();
  /// Plays a wind-up or a bounce, and gives its length: 0 when there is none.
  float PlayAside(const AssetRef<Clip>& forward, const AssetRef<Clip>& backward);
  void SetClipSpeed(float speed);
  std::string_view NameAt(int position, std::int64_t step) const;

  int reelIndex = 0;
  Ref<ReelRing> ring;
  /// The top row is the ring position of their sum.
  int symbolMountStopIndex = 1;
  int reelOffset = 0;

  Ref<SymbolPool> symbolPool;
  int reelHeight = 0;
  float lastSpinSpeed = 1;
  bool spinStopSet = false;
  SharedHold hold;
  std::optional<Splice> splice;
  std::int64_t shownStep = 0;
};

}  // namespace Pelzo::Games
