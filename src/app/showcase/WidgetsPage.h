/*
 * Feeds lobby widgets from a few counters that live in the page alone and start afresh with it.
 * The number of gifts has no counter here, as it is read back from the badge.
 */
#pragma once

#include "app/showcase/ShowcasePage.h"
#include "toolkit/widgets/CoinBalance.h"
#include "toolkit/widgets/NotificationCount.h"
#include "toolkit/widgets/ProfileImage.h"
#include "toolkit/widgets/ProgressBar.h"
#include "toolkit/widgets/PromoWidget.h"
#include "toolkit/widgets/SimpleAnimatedComponent.h"
#include "toolkit/widgets/TrophyIcon.h"

namespace Pelzo {

/// The small displays of the lobby, fed with a made-up player.
class WidgetsPage : public ShowcasePage {
 public:
  static void Describe(Description<WidgetsPage>& d);

 protected:
  void Connect() override;
  void StartStep() override;

 private:
  void Progress();
  void SetGiftCount(int count);
  void Promote();
  void SwitchPromotion();
  void Launch();

  Ref<AnalyticButton> winButton;
  Ref<CoinBalance> balance;
  Ref<AnalyticButton> progressButton;
  Ref<ProgressBar> bar;
  Ref<AnalyticButton> giftButton;
  Ref<AnalyticButton> collectButton;
  Ref<NotificationCount> badge;
  Ref<AnalyticButton> promoteButton;
  Ref<ProfileImage> profile;
  Ref<TrophyIcon> trophy;
  /// They take turns in one place.
  Named<Ref<PromoWidget>> promotions;
  Ref<AnalyticButton> launchButton;
  Ref<SimpleAnimatedComponent> rocket;

  std::int64_t coins = 1'000'000;
  // 0 only until the first Progress, then from 1 to 4.
  int progressSteps = 0;
  // The level last shown. Promote works out tier and rank before it raises this.
  int level = 0;
  // The place in promotions of the one now showing. It must stay below their number, as it is used
  // to look them up.
  std::size_t promotion = 0;
};

}  // namespace Pelzo
