#pragma once

#include "casino/store/coinstore/BundleViews.h"

namespace Pelzo::Casino {

/// A slot of the coin store: the view of one package, and its badges.
class StoreBundleDefault : public Component {
 public:
  static void Describe(Description<StoreBundleDefault>& d);

  void SetDataModel(const ProductRecord& record);
  /// For a slot that the store has no product for, so that the one before can't be bought.
  void Clear();

 private:
  Ref<BaseBundleView> view;
  Ref<Object> MostPopular, BestValue;
  /// The share of wins that a goodie bag adds.
  PatternText paybackText;
};

class StoreBundleBOGO : public StoreBundleDefault {};
class StoreBundleCoinSale : public StoreBundleDefault {};
class StoreBundleGoodieBag : public StoreBundleDefault {};

}  // namespace Pelzo::Casino
