#pragma once

#include "bonuses/zorb/meter/ZorbDropNumbers.h"
#include "bonuses/zorb/meter/ZorbWinMeterController.h"
#include "bonuses/zorb/wheel/ZorbSegmentChaser.h"
#include "bonuses/zorb/wheel/ZorbSpinButton.h"

namespace Pelzo::Games {

/// The show of the bonus. One throw starts all rings, the reply aims them, and as they stop from the inside out each
/// value moves into the meter. From the reply until the last stop, the dash's button skips to the end.
class ZorbPresentationController : public Component, public IZorbAudioUser {
 public:
  /// The one of the chosen type is shown with the spin.
  struct WheelTypeLogo {
    static void Describe(Description<WheelTypeLogo>& d);

    void Show(bool show) const;

    WheelType wheelType = WheelType::Add;
    Ref<Object> logo;
    DelayObject introFlow;
  };

  static void Describe(Description<ZorbPresentationController>& d);

  Event<> AllPlayElementsFinished;

  /// The rings turn, and their stops have not come.
  bool AwaitsReply() const { return phase == Phase::Thrown; }

  /// Puts the wheel at rest and waits for a throw, also after one that came to nothing.
  void Activate();
  void Deactivate();
  void OnTransitionStart();
  void OnTransitionStop();
  void SignalDataAvailable();

 protected:
  void WakeStep() override;

 private:
  enum class Phase { Idle, Thrown, Aimed, Slammed };

  void SpinButton_ButtonPressEvent(WheelThrow thrown);
  void HandleWheelSpin(WheelThrow thrown);
  void OnRingStopped(ZorbRing ring);
  Routine TranslatePresentation(ZorbRing ring);
  void OnMainPlayButtonTriggered();
  void ResetPresentation();
  Playable Zoom() const { return Playable::Adding(gameStageAnimation.Get(), zoomAnimationClip); }

  Ref<ZorbSpinButton> spinButton;
  Ref<ZorbWheel> wheel;
  Ref<ZorbWinMeterController> winMeterController;
  Ref<ZorbDropNumbers> dropNumbers;
  Ref<ZorbSegmentChaserController> segmentChaserController;
  Ref<ZorbParametersForwarder> zorbForwarder;
  Ref<ZorbNagController> nagController;
  Ref<Object> spinWheelsMessage;
  std::vector<WheelTypeLogo> wheelTypeLogos;
  Ref<ClipPlayer> gameStageAnimation;
  AssetRef<Clip> zoomAnimationClip;
  ButtonSkinsComponent fastForwardMediaComponents;

  DashControlLease dashButton;
  Phase phase = Phase::Idle;
};

}  // namespace Pelzo::Games
