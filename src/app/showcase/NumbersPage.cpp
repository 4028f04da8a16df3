#include "app/showcase/NumbersPage.h"

#include "model/CoinUtils.h"
#include "model/NumberAbbreviationUtility.h"
#include "model/ServerClock.h"

namespace Pelzo {

using namespace Casino;

PELZO_REGISTER(NumbersPage);

void NumbersPage::Describe(Description<NumbersPage>& d) {
  d.Base<ShowcasePage>()
      .Field("winButton", &NumbersPage::winButton, Required)
      .Field("winText", &NumbersPage::winText, Required)
      .Field("raiseButton", &NumbersPage::raiseButton, Required)
      .Field("prizeText", &NumbersPage::prizeText, Required)
      .Field("growButton", &NumbersPage::growButton, Required)
      .Field("longText", &NumbersPage::longText, Required)
      .Field("shortText", &NumbersPage::shortText, Required)
      .Field("countdowns", &NumbersPage::countdowns, Required);
}

void NumbersPage::Countdown::Describe(Description<Countdown>& d) {
  d.Field("clock", &Countdown::clock, Required)
      .Field("button", &Countdown::button, Required)
      .Field("seconds", &Countdown::seconds, Required);
}

void NumbersPage::Countdown::Restart() const {
  clock->SetExpirationTime(ServerClock::Instance().Now() + seconds * 1000);
  clock->StartCountdown();
}

void NumbersPage::Connect() {
  winButton->ClickEvent += {this, &NumbersPage::RollUpWin};
  raiseButton->ClickEvent += {this, &NumbersPage::RaisePrize};
  growButton->ClickEvent += {this, &NumbersPage::GrowNumber};
  RaisePrize();
  GrowNumber();
  for (const auto& [name, countdown] : countdowns) {
    countdown.button->ClickEvent += {this, [countdown = countdown] { countdown.Restart(); }};
    countdown.clock->TimeExpiredEvent += {this, [this, name = name] { Report("{} has run out", name); }};
    countdown.Restart();
  }
}

void NumbersPage::RollUpWin() {
  const CoinUtils::CoinChange change{.endCoins = 1'250'000, .duration = 2, .ease = CoinUtils::Ease::EaseIn};
  Run(rollUp, CoinUtils::IterateCoinChange(winText, change, {this, [this] { Report("The win is counted"); }}));
}

void NumbersPage::RaisePrize() {
  prize += 25'000;
  prizeText->SetText(CoinUtils::ConvertNumberToCoinString(prize));
}

void NumbersPage::GrowNumber() {
  constexpr std::int64_t Smallest = 7'654, Largest = 999'000'000'000'000;
  number = number > 0 && number * 37 <= Largest ? number * 37 : Smallest;
  longText->SetText(CoinUtils::ConvertNumberToCoinString(number));
  shortText->SetText(NumberAbbreviationUtility::GetAbbreviatedNumber(number, {.shortenedIdentifier = true}));
}

}  // namespace Pelzo
