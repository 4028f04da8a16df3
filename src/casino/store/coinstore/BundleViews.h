#pragma once

#include "toolkit/offers/OfferView.h"

namespace Pelzo::Casino {

/// One package of the coin store. It shows a sale's coins or price only where it can show what they were before.
class BaseBundleView : public OfferView {
 public:
  void SetDataModel(ProductRecord record);
};

class DefaultBundleView : public BaseBundleView {};
/// Its template gives `CoinAmountOriginal`.
class SaleCoinsBundleView : public BaseBundleView {};
/// Its template gives `PriceOriginal`.
class SalePriceBundleView : public BaseBundleView {};

}  // namespace Pelzo::Casino
