/*
 * Fills the texts of an offer from a product record and reports a purchase when its button is
 * clicked or an accepted press arrives. `SetProduct` may be called again at any time: it tells the
 * price guard about a changed offer, replaces the record and redraws everything from it. Both ways
 * to buy end in `Buy`, which checks once more that the product is on sale.
 */
#include "toolkit/offers/OfferView.h"

#include "host/analytics/ClientAnalytics.h"
#include "runtime/core/Object.h"
#include "runtime/text/Markup.h"
#include "runtime/text/NumberFormat.h"

namespace Pelzo {

PELZO_REGISTER(OfferView);

void OfferView::Describe(Description<OfferView>& d) {
  d.Field("BuyButton", &OfferView::BuyButton)
      .Field("CoinAmount", &OfferView::CoinAmount)
      .Field("CoinAmountOriginal", &OfferView::CoinAmountOriginal)
      .Field("VIPAmount", &OfferView::VIPAmount)
      .Field("CurrencyCode", &OfferView::CurrencyCode)
      .Field("PriceDollars", &OfferView::PriceDollars)
      .Field("PriceCents", &OfferView::PriceCents)
      .Field("PriceOriginal", &OfferView::PriceOriginal)
      .Field("plainVipPoints", &OfferView::plainVipPoints)
      .Field("shortPrice", &OfferView::shortPrice);
}

void OfferView::SetProduct(const Casino::ProductRecord& record) {
  // This compares with the product shown so far, so it must come before the record is replaced.
  // The same offer set again doesn't count as a new price.
  const bool isNew =
      record.Id != product.Id || record.ChargedPrice() != product.ChargedPrice() || record.BringsLessThan(product);
  if (isNew && guard) guard->PriceAppeared();
  product = record;
  // All texts are emptied first, because the methods below write only what the record has. A value
  // of the previous product would otherwise stay.
  for (PatternText* text :
       {&CoinAmount, &CoinAmountOriginal, &VIPAmount, &CurrencyCode, &PriceDollars, &PriceCents, &PriceOriginal}) {
    text->Clear();
  }
  ShowAmounts();
  ShowPrice();
  if (!BuyButton) return;
  BuyButton->SetEnabledState(IsOnSale());
  if (ClickAnalytic* analytic = BuyButton->GetClickAnalytic()) analytic->Value = product.Id;
}

void OfferView::BuyWith(const PointerState& press) {
  if (guard && guard->Takes(press)) Buy();
}

void OfferView::WakeStep() { guard = PriceGuard::Of(BuyButton ? BuyButton->Owner() : Owner()); }

void OfferView::StartStep() {
  if (BuyButton) BuyButton->ClickEvent += {this, &OfferView::Buy};
}

void OfferView::Buy() {
  // A listener may refill the view.
  if (IsOnSale()) PurchaseEvent(std::string(product.Id), std::string(product.StoreId));
}

void OfferView::ShowAmounts() {
  if (const auto coins = product.DeliveredCoins()) CoinAmount.SetCoins(*coins);
  if (product.Coins) CoinAmountOriginal.SetCoins(*product.Coins);
  if (product.VipPoints) VIPAmount.Set(FormatNumber(*product.VipPoints, plainVipPoints ? "" : "n0"));
}

void OfferView::ShowPrice() {
  if (product.Currency) CurrencyCode.Set(Markup::Inert(*product.Currency));
  if (const auto price = product.ChargedPrice()) {
    // Dollars stand alone if the cents have their own text, or if `shortPrice` is set and the
    // cents are "00". Otherwise this text takes the whole price.
    PriceDollars.Set(PriceCents || (shortPrice && price->Cents() == "00") ? price->Dollars() : price->Text());
    PriceCents.Set(price->Cents());
  }
  // The full price appears here only beside a sale price.
  if (product.SalePrice && product.FullPrice) PriceOriginal.Set(product.FullPrice->Text());
}

}  // namespace Pelzo
