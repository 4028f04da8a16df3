#include "engine/slot/reels/ReelContainer.h"

#include <numeric>

#include "engine/slot/reels/sounds/ReelAudioPlayer.h"

namespace Pelzo::Games {

PELZO_REGISTER(ReelContainer);

void ReelContainer::Describe(Description<ReelContainer>& d) {
  d.Field("reels", &ReelContainer::reels)
      .Field("symbolPool", &ReelContainer::symbolPool)
      .Field("reelAudioPlayer", &ReelContainer::reelAudioPlayer)
      .Field("spinDirection", &ReelContainer::spinDirection)
      .Field("spinSpeed", &ReelContainer::spinSpeed)
      .Field("spinTime", &ReelContainer::spinTime);
}

Reel* ReelContainer::Item(int reelIndex) const {
  return reelIndex >= 0 && reelIndex < ReelCount() ? reels[reelIndex].Get() : nullptr;
}

bool ReelContainer::Initialize(int reelHeight, const std::vector<std::vector<std::string>>& reelStrips,
                               const std::vector<std::vector<int>>& paylinePatterns,
                               const std::vector<int>& coldReelStops) {
  if (!symbolPool || reelStrips.size() != reels.size() || coldReelStops.size() != reels.size() ||
      std::ranges::any_of(reelStrips, &std::vector<std::string>::empty) ||
      !std::ranges::all_of(reels, [&](const Ref<Reel>& reel) { return reel->CanShow(reelHeight); })) {
    Log::Error("Invalid initialization data.");
    return false;
  }
  // Whoever waits for a spin that is under way must still hear of its end.
  if (IsSpinUnderWay()) CancelSpin();
  ForgetSpin();
  for (int i = 0; i < ReelCount(); ++i) {
    reels[i]->Initialize(*symbolPool, reelHeight, reelStrips[i], coldReelStops[i], spinDirection);
  }
  if (reelAudioPlayer) reelAudioPlayer->Init(*this, paylinePatterns);
  return true;
}

bool ReelContainer::SetReelStops(const std::vector<int>& reelStops) {
  if (reelStops.size() != reels.size()) {
    Log::Error("Invalid number of reel stops: {}", reelStops.size());
    return false;
  }
  for (int i = 0; i < ReelCount(); ++i) reels[i]->SetReelStop(reelStops[i]);
  stopsAreKnown = true;
  return true;
}

void ReelContainer::PrepareSpin() {
  for (const Ref<Reel>& reel : reels) reel->ForgetReelStop();
  stopsAreKnown = slamIsDue = false;
  phase = Phase::Prepared;
  SpinPrepared();
}

void ReelContainer::Slam() {
  if (PreventSlam) return;
  slamIsDue = phase == Phase::Prepared || phase == Phase::Starting;
  if (!ReelsAreSpinning()) return;
  const int thisSpin = spinNumber;
  remainingSpinTime = 0;
  starts.Stop();
  bool slammedAny = false;
  for (int i = 0; i < ReelCount() && spinNumber == thisSpin; ++i) {
    if (!Has(reels[i]->State(), ReelState::Slamming)) slammedAny |= SlamReel(i);
  }
  if (slammedAny) Slammed(WholeSet);
  if (spinNumber == thisSpin) MonitorSpin(true);
}

void ReelContainer::CancelSpin() {
  if (reelAudioPlayer) reelAudioPlayer->StopSpinSound();
  CallOffSpin();
  for (const Ref<Reel>& reel : reels) reel->CancelSpin();
}

void ReelContainer::SpinForever(bool spinForever) {
  std::vector<int> all(reels.size());
  std::iota(all.begin(), all.end(), 0);
  SpinForever(spinForever, all);
}

void ReelContainer::SpinForever(bool spinForever, const std::vector<int>& reelIndexes) {
  // No reel may be told to stop between two holds of one request.
  const bool watching = spinForever && ReelsAreSpinning() && HaveAllStarted();
  queueingSpinForever = true;
  for (const int reelIndex : reelIndexes) SpinForever(spinForever, reelIndex);
  queueingSpinForever = false;
  if (watching) MonitorSpin(true);
}

void ReelContainer::SpinForever(bool spinForever, int reelIndex) {
  if (Reel* reel = Item(reelIndex); reel && !reel->HasLanded()) reel->SpinForever(spinForever);
}

void ReelContainer::PreventIndividualReelSlam(bool prevent) {
  for (const Ref<Reel>& reel : reels) reel->PreventIndividualSlam = prevent;
}

void ReelContainer::Check(const Report& report) {
  for (int i = 0; i < ReelCount(); ++i) {
    if (!reels[i] || reels[i]->ReelIndex() != i)
      report(fmt::format("Expected a reel with reelIndex {0} at place {0}.", i));
  }
}

void ReelContainer::WakeStep() {
  if (!symbolPool) Log::Error("Unable to use ReelContainer without SymbolPool.");
  waiting.resize(reels.size());
  for (const Ref<Reel>& reel : reels) {
    reel->SpinStarted += {this, &ReelContainer::ReelStartedHandler};
    reel->Bounced += {this, &ReelContainer::ReelBouncedHandler};
    reel->Slammed += {this, &ReelContainer::ReelSlammedHandler};
    reel->SpinStopped += {this, &ReelContainer::ReelStoppedHandler};
    reel->SpinForeverChanged += {this, &ReelContainer::ReelHoldHandler};
  }
}

// The slam may end the spin, so it waits until no reel is in the middle of its start or landing.
void ReelContainer::LateStep() {
  if (ReelsAreSpinning() && std::exchange(slamIsDue, false)) Slam();
}

void ReelContainer::SpinFor(float seconds) {
  // A reel that is told to stop takes one more lap.
  const float lap = spinSpeed > 0 && !reels.empty() ? reels.front()->spinAnimation->Length() / spinSpeed : 0;
  remainingSpinTime = seconds - lap;
  StartSpin();
}

void ReelContainer::StartSpin() {
  if (IsSpinUnderWay()) return;
  phase = Phase::Starting;
  waiting.assign(reels.size(), true);
  Run(starts, DelaySpinStarts());
}

Routine ReelContainer::DelaySpinStarts() {
  for (const Ref<Reel>& reel : reels) {
    if (reel->startDelay > 0) co_await Seconds(reel->startDelay);
    reel->Spin(spinSpeed);
  }
}

void ReelContainer::MonitorSpin(bool callOffStarts) {
  if (callOffStarts) starts.Stop();
  Run(stopOrders, WaitForSpin());
}

void ReelContainer::ReelStartedHandler(int reelIndex) {
  const int thisSpin = spinNumber;
  waiting.at(reelIndex) = false;
  if (std::exchange(phase, Phase::Spinning) != Phase::Spinning) FirstReelStarted();
  ReelStarted(reelIndex);
  if (spinNumber != thisSpin || !HaveAllStarted()) return;
  AllReelsStarted();
  if (spinNumber == thisSpin) MonitorSpin(true);
}

void ReelContainer::ReelBouncedHandler(int reelIndex) {
  // A slam can land a reel out of its wind-up.
  if (waiting.at(reelIndex)) ReelStartedHandler(reelIndex);
  if (ReelsAreSpinning()) ReelBounced(reelIndex);
}

void ReelContainer::ReelSlammedHandler(int reelIndex) {
  if (ReelsAreSpinning()) Slammed(reelIndex);
}

void ReelContainer::ReelStoppedHandler(int reelIndex) {
  if (waiting.at(reelIndex)) ReelStartedHandler(reelIndex);
  ReelStopped(reelIndex);
  const auto rests = [](const Ref<Reel>& reel) { return Has(reel->State(), reel->SpecialStates_DefaultState()); };
  if (!HaveAllStarted() || !std::ranges::all_of(reels, rests)) return;
  ForgetSpin();
  AllReelsStopped();
}

void ReelContainer::ReelHoldHandler(int, bool held) {
  if (held && !queueingSpinForever && ReelsAreSpinning() && HaveAllStarted()) MonitorSpin(true);
}

Routine ReelContainer::WaitForSpin() {
  const int thisSpin = spinNumber;
  // This may begin inside a reel's own start or landing, which must be told before others land.
  do {
    co_await NextFrame();
    remainingSpinTime -= Time().Delta();
  } while (remainingSpinTime > Clock::Tolerance);
  while (!stopsAreKnown) co_await NextFrame();

  // These were slammed before their stops were known, or before their turn to start.
  for (int i = 0; i < ReelCount() && spinNumber == thisSpin; ++i) {
    if (Has(reels[i]->State(), ReelState::Slamming) || CheckForIndividualReelNotStarted(i)) SlamReel(i);
  }

  while (spinNumber == thisSpin) {
    if (const Ref<Reel> reel = NextReelToStop()) {
      if (reel->stopDelay > 0) co_await Seconds(reel->stopDelay);
      reel->SpinToStop();
    } else if (Has(State(), ReelState::SpinForever)) {
      co_await NextFrame();
    } else {
      break;
    }
  }
}

/// Says whether there was anything to slam. A reel that waits for its start sets out only to land on its stop.
bool ReelContainer::SlamReel(int reelIndex) {
  Reel& reel = *reels[reelIndex];
  if (stopsAreKnown && CheckForIndividualReelNotStarted(reelIndex)) reel.Spin(spinSpeed);
  if (reel.HasLanded()) return false;
  reel.SlamToStop();
  return true;
}

Reel* ReelContainer::NextReelToStop() const {
  const auto next = std::ranges::find_if(reels, [](const Ref<Reel>& reel) {
    return KeepOnly(reel->State(), ReelState::Spinning | ReelState::SpinForever | ReelState::Slamming) ==
           ReelState::Spinning;
  });
  return next == reels.end() ? nullptr : next->Get();
}

bool ReelContainer::HaveAllStarted() const {
  for (int i = 0; i < ReelCount(); ++i) {
    if (CheckForIndividualReelNotStarted(i)) return false;
  }
  return true;
}

void ReelContainer::CallOffSpin() {
  starts.Stop();
  stopOrders.Stop();
  waiting.assign(reels.size(), false);
}

void ReelContainer::ForgetSpin() {
  CallOffSpin();
  for (const Ref<Reel>& reel : reels) reel->ClearSpin();
  ++spinNumber;
  phase = Phase::Resting;
  stopsAreKnown = slamIsDue = false;
}

}  // namespace Pelzo::Games
