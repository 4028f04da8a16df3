#include "engine/slot/reels/Reel.h"

#include "runtime/animation/ClipPlayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(Reel);

void Reel::Describe(Description<Reel>& d) {
  d.Field("reelIndex", &Reel::reelIndex)
      .Base<ReelSpinSettings>()
      .Field("ring", &Reel::ring, Required)
      .Field("symbolMountStopIndex", &Reel::symbolMountStopIndex)
      .Field("reelOffset", &Reel::reelOffset);
}

std::vector<std::string> Reel::ReelStopStrip() const {
  std::vector<std::string> names;
  for (int row = 0; row < reelHeight; ++row) names.emplace_back(reelStrip[reelStopIndex + row]);
  return names;
}

Symbol* Reel::GetSymbol(int row) const {
  // A resting reel may have been told its next stop already.
  const std::int64_t step = Has(state, ReelState::Stopped) ? shownStep : Wrap(-AdjustedReelStop(), reelStrip.Length());
  return ring->SymbolOn(Wrap(symbolMountStopIndex + reelOffset + row - step, ring->Size()));
}

void Reel::Initialize(SymbolPool& pool, int height, std::vector<std::string> strip, int stop, SpinDirection direction) {
  StopRoutines();
  ClearSpin();
  ClipPlayer& player = *Ref(Owner().Find<ClipPlayer>());
  spinState = player.AddClip(spinAnimation);
  // It plays all the time, on a layer of its own, so that wind-up and bounce don't end it.
  spinState->layer = 1;
  spinState->wrap = WrapMode::Loop;
  player.Play(spinState->Name());

  symbolPool = pool;
  ring->Empty(pool);
  reelStrip = ReelStrip(std::move(strip));
  reelHeight = height;
  reelStopIndex = Wrap(stop, reelStrip.Length());
  spinDirection = direction;
  SetClipSpeed(0);
  SetReelLocation();
}

void Reel::Spin(float spinSpeed, SpinDirection direction) {
  if (!spinState || !Has(state, SpecialStates_CanSpinState())) return;
  lastSpinSpeed = spinSpeed;
  spinDirection = direction;
  state = Replace(state, ReelState::Stopped, ReelState::Winding);
  Run(Wind());
}

bool Reel::SpinForever(bool spinForever) {
  if (Has(state, ReelState::SpinForever) == spinForever) return true;
  if (spinForever && HasLanded()) return false;
  state = spinForever ? Add(state, ReelState::SpinForever) : Remove(state, ReelState::SpinForever);
  SpinForeverChanged(reelIndex, spinForever);
  return true;
}

void Reel::SetReelStop(int stop) {
  reelStopIndex = Wrap(stop, reelStrip.Length());
  spinStopSet = true;
}

void Reel::SpinToStop() {
  if (Has(state, ReelState::Slamming)) return SlamToStop();
  if (HasAny(state, SpecialStates_DoneSpinningConditions() | ReelState::SpinForever)) return;
  SetClipSpeed(lastSpinSpeed);
  state = Replace(state, ReelState::Spinning, ReelState::Splicing);
  BeginSplice();
}

void Reel::SlamToStop() {
  if (HasLanded()) return;
  if (!Has(state, ReelState::Slamming)) {
    SpinForever(false);
    state = Add(state, ReelState::Slamming);
    Slammed(reelIndex);
  }
  if (!spinStopSet || HasLanded()) return;
  StopRoutines();
  BounceReel();
}

void Reel::CancelSpin() {
  StopRoutines();
  SpinForever(false);
  ClearSpin();
  SetClipSpeed(0);
  SetReelLocation();
  SpinStopped(reelIndex);
}

void Reel::ClearSpin() {
  splice.reset();
  spinStopSet = false;
  state = SpecialStates_DefaultState();
}

void Reel::PointerPressed(const PointerState&) {
  if (!PreventIndividualSlam) SlamToStop();
}

void Reel::Check(const Report& report) {
  if (!Owner().Find<ClipPlayer>()) report("A reel needs a ClipPlayer on its object.");
  const int firstRow = symbolMountStopIndex + reelOffset;
  if (ring && (firstRow < 1 || firstRow + ring->Rows() >= ring->Size())) {
    report("symbolMountStopIndex + reelOffset must leave a mount point above the rows, and one below them.");
  }
  for (const auto& clip : {windAnimation, backwardsWindAnimation, bounceAnimation, backwardsBounceAnimation}) {
    if (clip) BoundClip::Check(*clip, Owner(), report);
  }
}

void Reel::WakeStep() {
  if (reelIndex < 0) Log::Error("Unable to use a negative reelIndex");
}

void Reel::EnableStep() {
  if (!spinState) return;
  Owner().Find<ClipPlayer>()->Play(spinState->Name());
  SetReelLocation();
}

// Clips have moved by the late step, so no mount point is drawn with the name of its last lap.
void Reel::LateStep() {
  if (!spinState || spinState->speed == 0) return;
  const bool isIn = splice && splice->IsComplete(std::llrint(Steps()));
  if (isIn && !Has(state, ReelState::Slamming)) return CompleteSplice();
  ApplyReelLocation();
}

bool Reel::UpdateSymbolInstance(int mountPoint, std::string_view symbolName) {
  return ring->Mount(mountPoint, symbolName, *symbolPool);
}

void Reel::SetReelLocation() {
  if (!spinState) return;
  spinState->SetNormalizedTime(GetAnimationTime(AdjustedReelStop()));
  splice.reset();
  if (Has(state, ReelState::Splicing)) BeginSplice();
  ApplyReelLocation();
}

void Reel::ApplyReelLocation() {
  shownStep = std::llrint(Steps());
  for (int position = 0; position < ring->Size(); ++position) {
    UpdateSymbolInstance(Wrap(position - shownStep, ring->Size()), NameAt(position, shownStep));
  }
  ring->LayOut(Steps(), symbolMountStopIndex + reelOffset);
  ring->BlurFor(spinState->speed * ring->Size() / spinState->Length());
}

Routine Reel::Wind() {
  if (const float length = PlayAside(windAnimation, backwardsWindAnimation); length > 0) co_await Seconds(length);
  SetClipSpeed(lastSpinSpeed);
  state = Replace(state, ReelState::Winding, ReelState::Spinning);
  SpinStarted(reelIndex);
}

void Reel::BeginSplice() {
  const int size = ring->Size();
  const bool backward = spinState->speed < 0;
  const int firstIndex = AdjustedReelStop() - symbolMountStopIndex;
  const std::int64_t step = std::llrint(Steps());
  // The newest place of the ring will have the layout for its neighbour, in place of the name that belongs there.
  const std::string_view newest = NameAt(backward ? size - 1 : 0, step);
  const std::string_view skipped = reelStrip[firstIndex + (backward ? -1 : size)];
  const bool outOfStep = symbolPool->SymbolSupported(newest) != symbolPool->SymbolSupported(skipped);
  splice = {.ringSize = size, .backward = backward, .firstIndex = firstIndex, .startStep = step, .lead = outOfStep};
}

void Reel::CompleteSplice() {
  if (!Has(state, ReelState::SpinForever)) return BounceReel();
  // A held reel runs on through its stop, so the strip must carry on from there.
  const double beyond = std::abs(Steps() - splice->startStep) + splice->lead - ring->Size();
  const double laps = (splice->backward ? -beyond : beyond) / ring->Size();
  spinState->SetNormalizedTime(GetAnimationTime(splice->firstIndex + symbolMountStopIndex) + laps);
  splice.reset();
  state = Replace(state, ReelState::Splicing, ReelState::Spinning);
  ApplyReelLocation();
}

void Reel::BounceReel() {
  state = Add(KeepOnly(state, ReelState::Slamming), ReelState::Bouncing);
  SetClipSpeed(0);
  SetReelLocation();
  Run(Bounce());
}

Routine Reel::Bounce() {
  if (const float length = PlayAside(bounceAnimation, backwardsBounceAnimation); length > 0) {
    Bounced(reelIndex);
    co_await Seconds(length);
  }
  state = Replace(state, ReelState::Bouncing, ReelState::Stopped);
  SpinStopped(reelIndex);
}

float Reel::PlayAside(const AssetRef<Clip>& forward, const AssetRef<Clip>& backward) {
  const AssetRef<Clip>& clip = spinDirection == SpinDirection::FORWARD ? forward : backward;
  if (!clip || clip->Length() <= 0) return 0;
  ClipPlayer& player = *Owner().Find<ClipPlayer>();
  player.AddClip(clip).speed = lastSpinSpeed;
  player.Play(clip->Name());
  return clip->Length();
}

void Reel::SetClipSpeed(float speed) {
  if (spinState) spinState->speed = spinDirection == SpinDirection::FORWARD ? speed : -speed;
}

std::string_view Reel::NameAt(int position, std::int64_t step) const {
  const std::optional<int> place = splice ? splice->PlaceAt(position, step) : std::nullopt;
  return reelStrip[place ? splice->firstIndex + *place : position - step - symbolMountStopIndex];
}

}  // namespace Pelzo::Games
