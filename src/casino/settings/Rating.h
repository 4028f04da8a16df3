#pragma once

#include "casino/settings/RatingScreens.h"
#include "toolkit/popups/IEventComponent.h"
#include "toolkit/popups/SubComponentManager.h"

namespace Pelzo::Casino {

/// Asks for one to five stars. Four or five are passed on, and fewer lead to the offer to send feedback.
class Rating : public SubComponentManager, public IEventComponent {
 public:
  static constexpr int LowestGoodRating = 4;

  static void Describe(Description<Rating>& d);

  Event<> SendFeedbackEvent;
  Event<int> SubmitRatingEvent;

  using SubComponentManager::Show;
  /// Always begins with five stars.
  void Show(bool autoClose) override;
  void SetData(const IEventData&) override {}
  bool CanBeRendered() const override { return true; }

 protected:
  void EnableStep() override;

 private:
  void RateUsHandler(int rating);
  void SendFeedbackHandler();

  Ref<RateScreen> rateScreen;
  Ref<FeedbackScreen> feedbackScreen;
};

}  // namespace Pelzo::Casino
