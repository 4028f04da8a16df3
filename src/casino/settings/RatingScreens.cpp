#include "casino/settings/RatingScreens.h"

#include <algorithm>

#include "runtime/base/Relay.h"

namespace Pelzo::Casino {

PELZO_REGISTER(RateButton);
PELZO_REGISTER(RateScreen);
PELZO_REGISTER(FeedbackScreen);

void RateButton::SetHighlight(bool lit) {
  HoveredState = lit;
  Enable();
}

void RateScreen::Describe(Description<RateScreen>& d) {
  d.Base<AnimatedComponent>()
      .Field("cancelButton", &RateScreen::cancelButton, Required)
      .Field("rateUsButton", &RateScreen::rateUsButton, Required)
      .Field("starButtons", &RateScreen::starButtons);
}

void RateScreen::RenderRating(int rating) {
  const int lit = std::max(rating, currentRating);
  for (int i = 0; i < std::ssize(starButtons); ++i) starButtons[i]->SetHighlight(i < lit && lit <= BestRating);
}

void RateScreen::EnableStep() {
  whileEnabled.Add(cancelButton->ClickEvent, Relay(this, CancelRateUsEvent));
  whileEnabled.Add(rateUsButton->ClickEvent, {this, [this] { RateUsEvent(currentRating); }});
  for (int stars = 1; stars <= std::ssize(starButtons); ++stars) {
    RateButton& star = *starButtons[stars - 1];
    whileEnabled.Add(star.ClickEvent, {this, [this, stars] { Choose(stars); }});
    whileEnabled.Add(star.OverEvent, {this, [this, stars] { RenderRating(stars); }});
    whileEnabled.Add(star.OutEvent, {this, [this] { RenderRating(currentRating); }});
  }
}

void RateScreen::Choose(int rating) {
  currentRating = rating;
  RenderRating(rating);
  rateUsButton->Enable();
}

void FeedbackScreen::Describe(Description<FeedbackScreen>& d) {
  d.Base<AnimatedComponent>()
      .Field("cancelButton", &FeedbackScreen::cancelButton, Required)
      .Field("sendFeedbackButton", &FeedbackScreen::sendFeedbackButton, Required);
}

void FeedbackScreen::EnableStep() {
  whileEnabled.Add(cancelButton->ClickEvent, Relay(this, CancelFeedbackEvent));
  whileEnabled.Add(sendFeedbackButton->ClickEvent, Relay(this, SendFeedbackEvent));
}

}  // namespace Pelzo::Casino
