#pragma once

#include "engine/flow/animation/Playable.h"
#include "engine/flow/contract/FlowStep.h"
#include "engine/flow/forwarders/WinsForwarder.h"
#include "engine/slot/game/ReelController.h"

namespace Pelzo::Games {

/// Plays or poses a clip on those symbols of the spin's wins that have it.
class TorvaneBonusSymbolAnimation : public FlowStep {
 public:
  /// `LastFrame` is one second into the clip, however long that is.
  enum class PlayMode { Normal, FirstFrame, LastFrame };
  BOOST_DESCRIBE_NESTED_ENUM(PlayMode, Normal, FirstFrame, LastFrame)

  static void Describe(Description<TorvaneBonusSymbolAnimation>& d);

 protected:
  void WakeStep() override;
  void Perform() override;
  void Interrupt() override;

 private:
  void Animate(ClipPlayer& symbol);

  Ref<ReelController> reelController;
  AssetRef<Clip> animationClip;
  PlayMode playMode = PlayMode::Normal;
  Ref<WinsForwarder> winsForwarder;

  std::vector<Ref<ClipPlayer>> playingAnimations;
  WinList currentWins;
};

/// Poses a clip on every active symbol "Q7", wherever it is, and finishes with the frame.
class TorvaneAggressiveBonusSymbolAnimationResetter : public FlowStep {
 public:
  /// `LastFrame` is one second into the clip, however long that is.
  enum class PlayMode { FirstFrame, LastFrame };
  BOOST_DESCRIBE_NESTED_ENUM(PlayMode, FirstFrame, LastFrame)

  static void Describe(Description<TorvaneAggressiveBonusSymbolAnimationResetter>& d);

 protected:
  void Perform() override;

 private:
  static Routine RestOfFrame() { co_await EndOfFrame(); }

  AssetRef<Clip> animationClip;
  PlayMode playMode = PlayMode::FirstFrame;
};

}  // namespace Pelzo::Games
