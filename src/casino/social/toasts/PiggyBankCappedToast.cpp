#include "casino/social/toasts/ToastBase.h"
#include "runtime/Runtime.h"
#include "toolkit/offers/OfferView.h"

namespace Pelzo::Casino {

/// Offers the full piggy bank. Its `OfferView` shows the price and the VIP points.
class PiggyBankCappedToast : public ToastBase {
 public:
  static void Describe(Description<PiggyBankCappedToast>& d) {
    d.Base<ToastBase>()
        .Field("CoinAmount", &PiggyBankCappedToast::CoinAmount)
        .Field("offer", &PiggyBankCappedToast::offer, Required);
  }

  void SetDataModel(const ToastBaseModel& model) override {
    const ProductRecord product(model.Data["product"]);
    CoinAmount.SetCoins(model.Data.Long("total", product.DeliveredCoins().value_or(0)));
    offer->SetProduct(product);
    hasPrice = product.ChargedPrice().has_value();
  }

  /// A tap on it buys, so it never shows without its price.
  bool IsReady() const override { return hasPrice; }

 private:
  PatternText CoinAmount;
  Ref<OfferView> offer;
  bool hasPrice = false;
};

PELZO_REGISTER(PiggyBankCappedToast);

}  // namespace Pelzo::Casino
