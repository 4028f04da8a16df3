#pragma once

#include "app/showcase/ShowcasePage.h"
#include "toolkit/buttons/AnalyticButton.h"
#include "toolkit/clocks/CountdownClock.h"
#include "toolkit/text/PlaceholderText.h"

namespace Pelzo {

/// Glyph texts, sentences with a placeholder, shortened numbers and countdown clocks.
class NumbersPage : public ShowcasePage {
 public:
  static void Describe(Description<NumbersPage>& d);

 protected:
  void Connect() override;

 private:
  struct Countdown {
    static void Describe(Description<Countdown>& d);

    Ref<CountdownClock> clock;
    Ref<AnalyticButton> button;
    std::int64_t seconds = 0;

    void Restart() const;
  };

  void RollUpWin();
  void RaisePrize();
  void GrowNumber();

  Ref<AnalyticButton> winButton;
  Ref<ITextSink> winText;
  Ref<AnalyticButton> raiseButton;
  Ref<PlaceholderText> prizeText;
  Ref<AnalyticButton> growButton;
  Ref<ITextSink> longText;
  Ref<ITextSink> shortText;
  Named<Countdown> countdowns;

  RoutineHandle rollUp;
  std::int64_t prize = 0;
  std::int64_t number = 0;
};

}  // namespace Pelzo
