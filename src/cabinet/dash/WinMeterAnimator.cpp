#include "cabinet/dash/WinMeterAnimator.h"

#include "runtime/Runtime.h"
#include "toolkit/audio/AudioManager.h"

namespace Pelzo {
namespace {

void Hold(ClipLease& lease, AssetRef<SoundClip> sound) {
  lease.SetClip(std::move(sound));
  lease.Acquire();
}

void Hold(std::list<ClipLease>& leases, const std::vector<AssetRef<SoundClip>>& sounds) {
  for (const auto& sound : sounds) Hold(leases.emplace_back(), sound);
}

AudioPlayback PlaySound(const AssetRef<SoundClip>& sound, bool loop) {
  return AudioManager::GetGrouping().Play(AudioManager::GetAudioClipIdentifier(sound), {.loop = loop});
}

}  // namespace

PELZO_REGISTER(WinMeterAnimator);

void WinMeterAnimator::Describe(Description<WinMeterAnimator>& d) {
  d.Field("WinAnimator", &WinMeterAnimator::WinAnimator, Required)
      .Field("WinAnimationNames", &WinMeterAnimator::WinAnimationNames, Required)
      .Field("WinLoopSounds", &WinMeterAnimator::WinLoopSounds)
      .Field("WinCompleteSounds", &WinMeterAnimator::WinCompleteSounds)
      .Field("ribbons", &WinMeterAnimator::ribbons)
      .Operation("WinAnimEndStart", &WinMeterAnimator::WinAnimEndStart)
      .Operation("WinAnimComplete", &WinMeterAnimator::WinAnimComplete);
}

float WinMeterAnimator::PlayWinAnimation(int winThreshold) {
  // The terminator of a count before it still rings out.
  StopRollupSounds();
  Rest();
  CurrentAnimID = ConvertWinThreshold(winThreshold);
  currentCustomRollup = GetMatchingCustomRollup(winThreshold);
  terminatorsInPlay.clear();
  if (currentCustomRollup) Hold(terminatorsInPlay, currentCustomRollup->terminatorSounds);
  UpdateRibbons();
  Run(sequence, PlayRollupSounds(currentCustomRollup ? currentCustomRollup->rollupSounds
                                                     : Sounds{SoundOfTier(customRollupSound, WinLoopSounds)}));
  WinAnimator->speed = 1;
  WinAnimator->Play(WinAnimationNames.at(std::min(std::size_t(CurrentAnimID), WinAnimationNames.size() - 1)), 0);
  WinAnimator->Advance(0);
  return WinAnimator->CurrentState().length;
}

void WinMeterAnimator::StopWinAnimation() {
  WinAnimComplete();
  Rest();
}

void WinMeterAnimator::Rest() {
  if (!IsActiveAndEnabled()) return;
  WinAnimator->Play(Idle, 0);
  WinAnimator->speed = 0;
  WinAnimator->Advance(0);
}

void WinMeterAnimator::WinAnimEndStart() {
  WinAnimComplete();
  terminatorSound = PlaySound(Terminator(), false);
}

void WinMeterAnimator::WinAnimComplete() {
  StopRollupSounds();
  terminatorSound.Stop();
}

void WinMeterAnimator::SetCustomRollupSounds(AssetRef<SoundClip> rollup, AssetRef<SoundClip> terminator) {
  Hold(customRollupSound, std::move(rollup));
  Hold(customTerminatorSound, std::move(terminator));
}

void WinMeterAnimator::AddCustomRollupSound(const CustomRollup& set) {
  if (std::ranges::any_of(customRollups, [&](const HeldRollup& held) { return held.set == &set; })) return;
  HeldRollup& held = customRollups.emplace_back();
  held.set = set;
  Hold(held.leases, set.rollupSounds);
  Hold(held.leases, set.terminatorSounds);
}

void WinMeterAnimator::RemoveCustomRollupSound(const CustomRollup& set) {
  customRollups.remove_if([&](const HeldRollup& held) { return held.set == &set; });
}

void WinMeterAnimator::WakeStep() {
  for (const Ref<Image>& ribbon : ribbons) ownRibbons.push_back(ribbon->sprite);
}

void WinMeterAnimator::EnableStep() {
  Hold(ownSounds, WinLoopSounds);
  Hold(ownSounds, WinCompleteSounds);
  customRollups.remove_if([](const HeldRollup& held) { return !held.set; });
  StopWinAnimation();
}

void WinMeterAnimator::DisableStep() {
  WinAnimComplete();
  ownSounds.clear();
  terminatorsInPlay.clear();
}

WinMeterAnimator::WinAnimations WinMeterAnimator::ConvertWinThreshold(int winThreshold) {
  const bool isTier = winThreshold >= 1 && winThreshold <= static_cast<int>(WinAnimations::NumWinAnimations);
  return isTier ? static_cast<WinAnimations>(winThreshold - 1) : WinAnimations::Small;
}

const CustomRollup* WinMeterAnimator::GetMatchingCustomRollup(int winThreshold) const {
  const CustomRollup* best = nullptr;
  for (const auto& [set, leases] : customRollups) {
    if (set && set->Serves(winThreshold) && (!best || set->priority > best->priority)) best = set.Get();
  }
  return best;
}

AssetRef<SoundClip> WinMeterAnimator::SoundOfTier(const ClipLease& custom, const Sounds& own) const {
  if (custom || own.empty()) return custom.GetClip();
  const auto tier = static_cast<std::size_t>(CurrentAnimID);
  return tier < own.size() && own[tier] ? own[tier] : own.back();
}

AssetRef<SoundClip> WinMeterAnimator::Terminator() const {
  if (!currentCustomRollup || currentCustomRollup->rollupSounds.empty()) {
    return SoundOfTier(customTerminatorSound, WinCompleteSounds);
  }
  const Sounds& terminators = currentCustomRollup->terminatorSounds;
  const std::size_t index = terminators.size() == 1 ? 0 : currentClipIndex;
  return index < terminators.size() ? terminators[index] : nullptr;
}

void WinMeterAnimator::UpdateRibbons() {
  const bool hasWords = currentCustomRollup && currentCustomRollup->ribbon;
  for (std::size_t i = 0; i < ownRibbons.size(); ++i) {
    ribbons[i]->sprite = hasWords ? currentCustomRollup->ribbon : ownRibbons[i];
  }
}

Routine WinMeterAnimator::PlayRollupSounds(Sounds sounds) {
  for (std::size_t index = 0; index < sounds.size(); ++index) {
    const AssetRef<SoundClip>& sound = sounds[index];
    const bool isLast = index + 1 == sounds.size();
    currentClipIndex = index;
    // A player may come back right into a count, and its sound is still loading then.
    if (sound) co_await AsSoonAs([&] { return AudioManager::GetGrouping().IsClipLoaded(sound->Id()); });
    rollupSound = PlaySound(sound, isLast);
    if (!isLast && sound) co_await Seconds(sound->Length());
  }
}

void WinMeterAnimator::StopRollupSounds() {
  sequence.Stop();
  rollupSound.Stop();
}

}  // namespace Pelzo
