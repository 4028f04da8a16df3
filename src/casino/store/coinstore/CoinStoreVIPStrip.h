#pragma once

#include "model/player/VIPTier.h"
#include "runtime/core/Component.h"
#include "runtime/text/ITextSink.h"

namespace Pelzo::Casino {

/// What one tier adds to a purchase.
class CoinStoreVIPTier : public Component {
 public:
  static void Describe(Description<CoinStoreVIPTier>& d) { d.Field("VipText", &CoinStoreVIPTier::VipText); }

  /// Both are percentages. It replaces the template's text.
  void SetText(int coinPackages, int statusPoints);

 private:
  Ref<ITextSink> VipText;
};

/// Tells, in the coin store, what the player's tier adds to a purchase.
class CoinStoreVIPStrip : public Component {
 public:
  static void Describe(Description<CoinStoreVIPStrip>& d);

  void SetTier(VIPTier::Tiers tier);

 private:
  /// Shown to the lowest tier, which has no extras.
  Ref<Object> disclaimer;
  std::vector<Ref<Object>> tiers;
};

}  // namespace Pelzo::Casino
