// The parts of a reel scene that behave differently in a respin.

#include "bonuses/respins/RespinController.h"
#include "engine/slot/dash/LegacyDashDataUpdater.h"
#include "engine/slot/game/ReelSceneController.h"
#include "engine/slot/reels/sounds/ReelAudioPlayer.h"

namespace Pelzo::Games {

/// It is read, and never tells of a change.
class RespinCondition : public Component, public IConditional {
 public:
  enum class Checks { Playing, Triggered };
  BOOST_DESCRIBE_NESTED_ENUM(Checks, Playing, Triggered)

  static void Describe(Description<RespinCondition>& d) {
    d.Field("respinController", &RespinCondition::respinController, Required).Field("check", &RespinCondition::check);
  }

  bool Passes() const override {
    return check == Checks::Playing ? respinController->CheckForIsPlaying() : respinController->RespinTriggered();
  }

 private:
  Ref<RespinController> respinController;
  Checks check = Checks::Playing;
};
PELZO_REGISTER(RespinCondition);

/// Also hands the whole "data" of the machine's info and of every spin to some forwarders, whichever scene it names.
class RespinReelSceneController : public ReelSceneController {
 public:
  static void Describe(Description<RespinReelSceneController>& d) {
    d.Base<ReelSceneController>().Field("fullDataForwarderObjects", &RespinReelSceneController::fullDataForwarders);
  }

  void UpdateData(const INetworkData& message) override {
    ReelSceneController::UpdateData(message);
    if (IsMachineInfo(message) || IsSpinCommand(message)) ForwardToAll(fullDataForwarders, message["data"]);
  }

 private:
  DataForwarders fullDataForwarders;
};
PELZO_REGISTER(RespinReelSceneController);

/// Tells the cabinet that the next spin is free, for as long as the server says so.
class RespinDashDataUpdater : public LegacyDashDataUpdater {
 public:
  void ForwardData(const INetworkData& spin) override {
    freePlay = Exactly<bool>(spin.At("NextLocation.UseSameBet")).value_or(freePlay && !EndsFreePlay(spin));
    LegacyDashDataUpdater::ForwardData(spin);
  }

 private:
  /// A reply that does not tell leaves it as it was. After a bonus or the last respin, that would lock the player in.
  static bool EndsFreePlay(const INetworkData& spin) {
    const SpinReply reply(spin);
    const bool isLastRespin = !reply.Result().IsNull() && !reply.Result().Bool("RespinTriggered");
    return isLastRespin || reply.Scene() != reply.NextScene();
  }
};
PELZO_REGISTER(RespinDashDataUpdater);

/// Leaves the reels that are held out of a respin, and lets the others spin longer.
class RespinReelContainer : public ReelContainer {
 public:
  static constexpr float RespinSeconds = 3;

  static void Describe(Description<RespinReelContainer>& d) {
    d.Base<ReelContainer>().Field("respinController", &RespinReelContainer::respinController, Required);
  }

  void Spin() override {
    if (respinController->CheckForIsPlaying()) return SpinFor(RespinSeconds);
    ReelContainer::Spin();
  }

 private:
  Routine DelaySpinStarts() override {
    for (const Ref<Reel>& reel : reels) {
      if (respinController->IsLocked(reel->ReelIndex())) continue;
      if (reel->startDelay > 0) co_await Seconds(reel->startDelay);
      reel->Spin(spinSpeed);
    }
  }

  bool CheckForIndividualReelNotStarted(int reelIndex) const override {
    return !respinController->IsLocked(reelIndex) && ReelContainer::CheckForIndividualReelNotStarted(reelIndex);
  }

  Ref<RespinController> respinController;
};
PELZO_REGISTER(RespinReelContainer);

/// In a respin the reels have no loop, as the flow brings its own, and land with other sounds.
class RespinReelAudioPlayer : public ReelAudioPlayer {
 public:
  static void Describe(Description<RespinReelAudioPlayer>& d) {
    d.Base<ReelAudioPlayer>()
        .Field("respinController", &RespinReelAudioPlayer::respinController, Required)
        .Field("respinReelBounceSounds", &RespinReelAudioPlayer::respinReelBounceSounds)
        .Field("defaultAudioClips", &RespinReelAudioPlayer::defaultAudioClips);
  }

  void PlaySpinSound() override {
    if (!respinController->CheckForIsPlaying()) ReelAudioPlayer::PlaySpinSound();
  }

 private:
  void AfterGameLoaded() override {
    Hold(respinReelBounceSounds);
    reelBounceSounds.soundClips = defaultAudioClips;
    ReelAudioPlayer::AfterGameLoaded();
  }

  void PlayReelBounceSound(int reelIndex) override {
    ChooseBounceSounds();
    ReelAudioPlayer::PlayReelBounceSound(reelIndex);
  }

  void ReelSlammed(int reelIndex) override {
    ChooseBounceSounds();
    ReelAudioPlayer::ReelSlammed(reelIndex);
  }

  void ChooseBounceSounds() {
    reelBounceSounds.soundClips = respinController->CheckForIsPlaying() ? respinReelBounceSounds : defaultAudioClips;
  }

  Ref<RespinController> respinController;
  std::vector<AssetRef<SoundClip>> respinReelBounceSounds;
  std::vector<AssetRef<SoundClip>> defaultAudioClips;
};
PELZO_REGISTER(RespinReelAudioPlayer);

}  // namespace Pelzo::Games
