#include "casino/store/coinstore/BundleViews.h"

namespace Pelzo::Casino {

PELZO_REGISTER(DefaultBundleView);
PELZO_REGISTER(SaleCoinsBundleView);
PELZO_REGISTER(SalePriceBundleView);

void BaseBundleView::SetDataModel(ProductRecord record) {
  if (!CoinAmountOriginal) record.TotalCoins.reset();
  if (!PriceOriginal) record.SalePrice.reset();
  SetProduct(record);
}

}  // namespace Pelzo::Casino
