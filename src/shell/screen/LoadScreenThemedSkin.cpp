#include "shell/screen/LoadScreenThemedSkin.h"

#include "host/content/CasinoAssetBundles.h"
#include "host/network/messages/INetworkData.h"
#include "host/network/messages/ServerEvents.h"

namespace Pelzo::Casino {

PELZO_REGISTER(LoadScreenThemedSkin);

void LoadScreenThemedSkin::Describe(Description<LoadScreenThemedSkin>& d) {
  d.Field("MaxLoadThemedSkinRetry", &LoadScreenThemedSkin::MaxLoadThemedSkinRetry);
}

void LoadScreenThemedSkin::UpdateData(const INetworkData& message) {
  if (message.Command() != ServerEvents::SplashScreenEvent) return;
  const AssetId assetId = message.Asset("data.assetId");
  if (assetId.IsEmpty()) {
    Complete();
  } else {
    CreateThemedSkin(assetId);
  }
}

void LoadScreenThemedSkin::CreateThemedSkin(const AssetId& assetId) {
  if (!assetId.HasTemplate()) return;
  isComplete = false;
  if (themedSkin) themedSkin->Owner().Destroy();
  Run(check, ShowSkin(assetId));
}

Routine LoadScreenThemedSkin::ShowSkin(AssetId assetId) {
  for (int retries = 0;; ++retries) {
    if (const auto skin =
            CasinoAssetBundles::LoadTemplateFromBundle<AnimatedComponent>(assetId.BundleId, assetId.TemplateId)) {
      themedSkin = skin.Instantiate(&Owner());
      break;
    }
    if (retries >= MaxLoadThemedSkinRetry) co_return Complete();
    co_await Seconds(1);
  }
  themedSkin->ComponentShownEvent += {this, &LoadScreenThemedSkin::Complete};
  co_await EndOfFrame();
  themedSkin->Show();
}

void LoadScreenThemedSkin::Complete() {
  isComplete = true;
  OnComplete();
}

}  // namespace Pelzo::Casino
