#pragma once

#include "host/network/messages/IDataUpdate.h"
#include "integration/AssetId.h"
#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo::Casino {

/// Holds the splash that the server names for a season or a promotion.
class LoadScreenThemedSkin : public Component, public IDataUpdate {
 public:
  static void Describe(Description<LoadScreenThemedSkin>& d);

  /// The skin is up, or there will be none.
  Event<> OnComplete;

  bool IsComplete() const { return isComplete; }
  void UpdateData(const INetworkData& message) override;
  /// An id that names no template is ignored.
  void CreateThemedSkin(const AssetId& assetId);

 private:
  Routine ShowSkin(AssetId assetId);
  void Complete();

  int MaxLoadThemedSkinRetry = 10;

  Ref<AnimatedComponent> themedSkin;
  RoutineHandle check;
  bool isComplete = true;
};

}  // namespace Pelzo::Casino
