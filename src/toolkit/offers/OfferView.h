#pragma once

#include "model/store/ProductRecord.h"
#include "toolkit/buttons/Pressable.h"
#include "toolkit/buttons/PriceGuard.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo {

/// Carries the purchase pair: a product's id, and its id in the platform's store.
using PurchasePairEvent = Event<const std::string&, const std::string&>;

/// Shows one product, and tells when the player wants it. Every offer has one, on the popup's object or on each of its
/// cards. The content gives the texts that it has room for. A price guard stands on its button, or on the whole object
/// if the button is not its own.
class OfferView : public Component {
 public:
  static void Describe(Description<OfferView>& d);

  PurchasePairEvent PurchaseEvent;

  /// Shows the coins that are delivered and the price that is charged. A text whose value the record lacks is blank,
  /// and without an id and a price the button is disabled.
  void SetProduct(const Casino::ProductRecord& record);
  /// For a press beside the button that means the same.
  void BuyWith(const PointerState& press);

 protected:
  void WakeStep() override;
  void StartStep() override;

  /// What the sale has done away with. The price is blank when there is no sale price.
  PatternText CoinAmountOriginal, PriceOriginal;

 private:
  bool IsOnSale() const { return !product.Id.empty() && product.ChargedPrice(); }
  void Buy();
  void ShowAmounts();
  void ShowPrice();

  Ref<Pressable> BuyButton;
  PatternText CoinAmount, VIPAmount, CurrencyCode;
  /// Without a text for the cents, that for the dollars shows the whole price.
  PatternText PriceDollars, PriceCents;
  /// Whether the VIP points go without separators.
  bool plainVipPoints = false;
  /// Whether a price of whole dollars goes without its ".00".
  bool shortPrice = false;
  Casino::ProductRecord product;
  Ref<PriceGuard> guard;
};

}  // namespace Pelzo
