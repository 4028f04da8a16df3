#include "casino/store/coinstore/StoreBundles.h"

#include "runtime/core/Object.h"

namespace Pelzo::Casino {

PELZO_REGISTER(StoreBundleDefault);
PELZO_REGISTER(StoreBundleBOGO);
PELZO_REGISTER(StoreBundleCoinSale);
PELZO_REGISTER(StoreBundleGoodieBag);

void StoreBundleDefault::Describe(Description<StoreBundleDefault>& d) {
  d.Field("view", &StoreBundleDefault::view, Required)
      .Field("MostPopular", &StoreBundleDefault::MostPopular)
      .Field("BestValue", &StoreBundleDefault::BestValue)
      .Field("paybackText", &StoreBundleDefault::paybackText);
}

void StoreBundleDefault::SetDataModel(const ProductRecord& record) {
  SetActive(BestValue, record.ValueFlag == ProductRecord::BestValue);
  SetActive(MostPopular, record.ValueFlag == ProductRecord::MostPopular);
  view->Owner().SetActive(true);
  view->SetDataModel(record);
  paybackText.Set(PercentText(record.GoodieBagBonusPercent));
}

void StoreBundleDefault::Clear() {
  SetActive(BestValue, false);
  SetActive(MostPopular, false);
  view->Owner().SetActive(false);
}

}  // namespace Pelzo::Casino
