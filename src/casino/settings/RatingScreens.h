#pragma once

#include <vector>

#include "toolkit/buttons/ImageButton.h"
#include "toolkit/panels/AnimatedComponent.h"

// The two screens of the rating popup. They are silent, as one follows the other within the same popup.
namespace Pelzo::Casino {

/// A star, which is lit by its picture for hovering.
class RateButton : public ImageButton {
 public:
  Event<> OverEvent;
  Event<> OutEvent;

  void SetHighlight(bool lit);

 protected:
  void PointerEntered(const PointerState&) override { OverEvent(); }
  void PointerExited(const PointerState&) override { OutEvent(); }
};

class RateScreen : public AnimatedComponent {
 public:
  static constexpr int BestRating = 5;

  static void Describe(Description<RateScreen>& d);

  /// With the number of stars.
  Event<int> RateUsEvent;
  Event<> CancelRateUsEvent;

  void ResetRating() { Choose(BestRating); }
  /// Lights so many stars, and never fewer than are chosen.
  void RenderRating(int rating);

 protected:
  void EnableStep() override;

 private:
  void Choose(int rating);

  Ref<Pressable> cancelButton;
  Ref<Pressable> rateUsButton;
  /// From the first to the fifth.
  std::vector<Ref<RateButton>> starButtons;
  int currentRating = 0;
};

/// Asks a player who is not content to write instead.
class FeedbackScreen : public AnimatedComponent {
 public:
  static void Describe(Description<FeedbackScreen>& d);

  Event<> CancelFeedbackEvent;
  Event<> SendFeedbackEvent;

 protected:
  void EnableStep() override;

 private:
  Ref<Pressable> cancelButton;
  Ref<Pressable> sendFeedbackButton;
};

}  // namespace Pelzo::Casino
