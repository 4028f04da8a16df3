/*
 * Runs the bonus summary: it ends the music, shows the prize's labels and plays the fade that
 * belongs to the kind of prize. Perform shows and Interrupt hides through the same EnableObjects,
 * which picks either the progressive or the multiplier fields. The prize is not kept here but read
 * from the forwarder each time. The forwarder must therefore hold the same reply at both calls, or
 * the hiding turns to other objects than those shown.
 */
#include "titles/torvane/TorvaneBonusSummaryFadeOut.h"

namespace Pelzo::Games {

PELZO_REGISTER(TorvaneBonusSummaryFadeOut);

void TorvaneBonusSummaryFadeOut::MultiplierSummaryFields::Describe(Description<MultiplierSummaryFields>& d) {
  using Self = MultiplierSummaryFields;
  d.Field("fadeOutAnimationClip", &Self::fadeOutAnimationClip)
      .Field("awardLabel", &Self::awardLabel)
      .Field("awardValue", &Self::awardValue)
      .Field("lineBetLabel", &Self::lineBetLabel)
      .Field("lineBetValue", &Self::lineBetValue)
      .Field("totalWinValue", &Self::totalWinValue);
}

void TorvaneBonusSummaryFadeOut::ProgressiveSummaryFields::Describe(Description<ProgressiveSummaryFields>& d) {
  using Self = ProgressiveSummaryFields;
  d.Field("fadeOutAnimationClip", &Self::fadeOutAnimationClip)
      .Field("bonusTamselLabel", &Self::bonusTamselLabel)
      .Field("youWonText", &Self::youWonText)
      .Field("progressiveAwardValue", &Self::progressiveAwardValue)
      .Field("jackpotLabel", &Self::jackpotLabel);
}

void TorvaneBonusSummaryFadeOut::Describe(Description<TorvaneBonusSummaryFadeOut>& d) {
  using Self = TorvaneBonusSummaryFadeOut;
  d.Field("dataForwarder", &Self::dataForwarder, Required)
      .Field("animationComponent", &Self::animationComponent)
      .Field("musicTerminator", &Self::musicTerminator)
      .Field("fadeOutBonusMusic", &Self::fadeOutBonusMusic)
      .Field("cleanupMusic", &Self::cleanupMusic)
      .Field("multiplierSummaryFields", &Self::multiplierSummaryFields)
      .Field("progressiveSummaryFields", &Self::progressiveSummaryFields)
      .Field("buttons", &Self::buttons);
}

void TorvaneBonusSummaryFadeOut::Perform() {
  fadeOutBonusMusic.Perform();
  musicTerminator.Perform();
  // The labels are shown and filled before the fade starts, since the clip animates what is
  // already on screen.
  EnableObjects(true);
  const Playable fade(animationComponent.Get(), ProgressiveWon() ? progressiveSummaryFields.fadeOutAnimationClip
                                                                 : multiplierSummaryFields.fadeOutAnimationClip);
  fade.Play();
  // The step lasts as long as the chosen clip, so a longer clip also keeps the labels up longer.
  FinishAtEndStateAfter(Pause(fade.Duration()));
}

void TorvaneBonusSummaryFadeOut::Interrupt() {
  EnableObjects(false);
  cleanupMusic.Perform();
}

void TorvaneBonusSummaryFadeOut::EnableObjects(bool enable) const {
  const auto show = [enable](const Objects& objects) { SetActive(objects, enable); };
  const auto showValue = [&](const Ref<Object>& label, std::int64_t value, const char* suffix = "") {
    show({label});
    // The text is written only on showing. Hiding leaves the last text in place, and a label that
    // is unset or has no text sink is passed over.
    auto* text = enable && label ? label->Find<ITextSink>() : nullptr;
    if (text) text->SetText(Casino::CoinUtils::ConvertNumberToCoinString(value) + suffix);
  };

  const GallowinParameters& bonus = dataForwarder->Latest();
  // This comes before the branch because the winning light's button belongs to both kinds of
  // prize.
  show({bonus.PrizeOf(buttons)});
  if (ProgressiveWon()) {
    const ProgressiveSummaryFields& fields = progressiveSummaryFields;
    show(fields.bonusTamselLabel);
    show(fields.youWonText);
    showValue(fields.progressiveAwardValue, bonus.PrizeValue);
    show(fields.jackpotLabel);
  } else {
    const MultiplierSummaryFields& fields = multiplierSummaryFields;
    show(fields.awardLabel);
    // The suffix marks a multiplier, so this value ends in X, while the line bet and the total win
    // below are plain numbers.
    showValue(fields.awardValue, bonus.PrizeValue, "X");
    show(fields.lineBetLabel);
    showValue(fields.lineBetValue, bonus.BetMultiplier);
    showValue(fields.totalWinValue, bonus.TotalBonusWin);
  }
}

}  // namespace Pelzo::Games
