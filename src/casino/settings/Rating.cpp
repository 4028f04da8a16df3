#include "casino/settings/Rating.h"

namespace Pelzo::Casino {

PELZO_REGISTER(Rating);

void Rating::Describe(Description<Rating>& d) {
  d.Field("rateScreen", &Rating::rateScreen, Required).Field("feedbackScreen", &Rating::feedbackScreen, Required);
}

void Rating::Show(bool autoClose) {
  CurrentSubComponent = rateScreen.Get();
  rateScreen->ResetRating();
  SubComponentManager::Show(autoClose);
}

void Rating::EnableStep() {
  whileEnabled.Add(rateScreen->RateUsEvent, {this, &Rating::RateUsHandler});
  whileEnabled.Add(rateScreen->CancelRateUsEvent, {this, &Rating::Hide});
  whileEnabled.Add(feedbackScreen->SendFeedbackEvent, {this, &Rating::SendFeedbackHandler});
  whileEnabled.Add(feedbackScreen->CancelFeedbackEvent, {this, &Rating::Hide});
}

// The buttons of a screen still take taps while it hides.
void Rating::RateUsHandler(int rating) {
  if (!rateScreen->ShownOrShowing()) return;
  if (rating < LowestGoodRating) return ChainSubComponents(*feedbackScreen, false);
  SubmitRatingEvent(rating);
  Hide();
}

void Rating::SendFeedbackHandler() {
  if (!feedbackScreen->ShownOrShowing()) return;
  SendFeedbackEvent();
  Hide();
}

}  // namespace Pelzo::Casino
