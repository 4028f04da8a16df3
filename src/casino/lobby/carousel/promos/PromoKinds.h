#pragma once

#include "casino/lobby/carousel/promos/PromoItem.h"
#include "toolkit/clocks/CountdownClock.h"

// The promotions that show some of their data. A promotion's template decides its kind, and its type what a tap does.

namespace Pelzo::Casino {

/// The games that are open to all are so for every tier.
class PromoOpenToAllSingle : public PromoItem {
 public:
  void SetVIPLevel(const std::string&) override {}
};

class PromoOpenToAllMultiple : public PromoOpenToAllSingle {};

/// Shows the "promoText": in the place of "%DT%" in the field's own text, or else alone.
class PromoBonusSaleItem : public PromoItem {
 public:
  static void Describe(Description<PromoBonusSaleItem>& d);

  void SetDataModel(const ItemModelPointer& dataModel) override;

 private:
  Ref<ITextSink> BonusPercentTextField;

  std::optional<std::string> PromoTextOrg;
};

/// Shows what its "product" brings and costs. Its glyph fields draw "*" as a coin, "V" as a VIP star and "O" as "ONLY".
class PromoPurchaseItem : public PromoItem {
 public:
  static void Describe(Description<PromoPurchaseItem>& d);

  void SetDataModel(const ItemModelPointer& dataModel) override;

 private:
  Ref<ITextSink> CoinAmount;
  Ref<ITextSink> Price;
  Ref<ITextSink> VIPAmount;
};

/// Gives a kind a countdown to its "expiryTime", at whose end it asks to be removed.
template <class Kind>
class TimedPromo : public Kind {
 public:
  static void Describe(Description<TimedPromo>& d) {
    d.template Base<Kind>().Field("TimerClock", &TimedPromo::TimerClock);
  }

  void SetDataModel(const ItemModelPointer& dataModel) override {
    Kind::SetDataModel(dataModel);
    const auto expiryTime = dataModel->Data.Try<std::int64_t>("expiryTime");
    if (!TimerClock || !expiryTime) return;
    expiry.Clear();
    expiry.Add(TimerClock->TimeExpiredEvent, {this, [this] { this->RemoveItemRequest(*this); }});
    TimerClock->SetExpirationTime(*expiryTime);
    TimerClock->StartCountdown();
  }

 private:
  Ref<CountdownClock> TimerClock;

  Subscriptions expiry;
};

class PromoTimedItem : public TimedPromo<PromoItem> {};
class PromoPurchaseTimedItem : public TimedPromo<PromoPurchaseItem> {};

}  // namespace Pelzo::Casino
