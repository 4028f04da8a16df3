#include "titles/torvane/gallowin/TorvaneSummaryButtonFlashAnimation.h"

namespace Pelzo::Games {

PELZO_REGISTER(TorvaneSummaryButtonFlashAnimation);

void TorvaneSummaryButtonFlashAnimation::Describe(Description<TorvaneSummaryButtonFlashAnimation>& d) {
  using Self = TorvaneSummaryButtonFlashAnimation;
  d.Field("dataForwarder", &Self::dataForwarder, Required)
      .Field("dimAnimation", &Self::dimAnimation, Required)
      .Field("flashAnimation", &Self::flashAnimation, Required)
      .Field("progressiveFlashAnimation", &Self::progressiveFlashAnimation, Required)
      .Field("strikeSound", &Self::strikeSound)
      .Field("strikeSoundVolume", &Self::strikeSoundVolume)
      .Field("strikeJackpotSound", &Self::strikeJackpotSound)
      .Field("strikeJackpotSoundVolume", &Self::strikeJackpotSoundVolume)
      .Field("numberOfStrikeSounds", &Self::numberOfStrikeSounds)
      .Field("strikeSoundRepeatDelay", &Self::strikeSoundRepeatDelay)
      .Field("valueButtons", &Self::valueButtons);
}

void TorvaneSummaryButtonFlashAnimation::Perform() { PrizeButton() ? FinishAtEndStateAfter(Flash()) : Finish(); }

Routine TorvaneSummaryButtonFlashAnimation::Flash() {
  Playable(PrizeButton().Get(), dimAnimation).Play();
  co_await Seconds(dimAnimation->Length());

  const bool jackpot = dataForwarder->Latest().ProgressiveWon();
  const int plainStrikes = numberOfStrikeSounds - jackpot;
  Playable(PrizeButton().Get(), jackpot ? progressiveFlashAnimation : flashAnimation).Play();
  Run(striking, Strike(plainStrikes, jackpot));
  const float soundTime = plainStrikes * strikeSound.Length() + (jackpot ? strikeJackpotSound.Length() : 0);
  co_await Seconds(std::max<float>(flashAnimation->Length(), soundTime));
}

Routine TorvaneSummaryButtonFlashAnimation::Strike(int plainStrikes, bool jackpot) {
  for (int strike = 0; strike < plainStrikes; ++strike) {
    strikePlayback = strikeSound.Play({.volume = strikeSoundVolume});
    co_await Seconds(strikeSoundRepeatDelay);
  }
  if (jackpot) jackpotPlayback = strikeJackpotSound.Play({.volume = strikeJackpotSoundVolume});
}

void TorvaneSummaryButtonFlashAnimation::Interrupt() {
  striking.Stop();
  strikePlayback.Stop();
  jackpotPlayback.Stop();
  if (const auto button = PrizeButton()) button->Stop();
}

}  // namespace Pelzo::Games
