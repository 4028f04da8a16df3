#include "casino/social/toasts/ToastBase.h"
#include "host/errors/ErrorLogger.h"
#include "model/utils/CasinoUtils.h"
#include "runtime/Runtime.h"
#include "toolkit/assets/AssetTemplates.h"
#include "toolkit/text/PatternText.h"
#include "toolkit/widgets/ProfileImage.h"

namespace Pelzo::Casino {

/// Tells of a jackpot that another player has won, with the pictures of the game and of the jackpot.
class ProgressiveJackpotWinner : public ToastBase {
 public:
  static void Describe(Description<ProgressiveJackpotWinner>& d) {
    using Self = ProgressiveJackpotWinner;
    d.Base<ToastBase>()
        .Field("profileImage", &Self::profileImage, Required)
        .Field("playerNameTxt", &Self::playerNameTxt, Required)
        .Field("coinsTxt", &Self::coinsTxt)
        .Field("gameArtContainer", &Self::gameArtContainer, Required)
        .Field("jackpotArtContainer", &Self::jackpotArtContainer, Required);
  }

  void SetDataModel(const ToastBaseModel& model) override {
    const INetworkData& win = model.Data;
    const INetworkData trigger = First(win["byTrigger"]);
    const auto amount = First(trigger).Try<std::int64_t>("amount");
    if (!amount) return;
    const auto machineId = win.Try<std::string>("machineId");
    if (!machineId) return ErrorLogger::Log("ProgressiveJackpotToast given null machineId");

    coinsTxt.SetCoins(*amount);
    playerNameTxt->SetPlainText(CasinoUtils::ShortenName(win.Text("winnerName")));
    profileImage->SetPlayer(win.Text("winnerAvatarUrl"), win.Int("winnerLevel"),
                            win.Try<std::string>("winnerVIPLevel"));
    AddJackpotBrandAssets(*machineId, trigger.Name(), win.Asset());
    ready = true;
  }

  bool IsReady() const override { return ready; }

 private:
  static INetworkData First(const INetworkData& object) { return object.Size() > 0 ? *object.begin() : nullptr; }

  void AddJackpotBrandAssets(const std::string& machineId, const std::string& trigger, const AssetId& casinoArt) const {
    const auto add = [](const std::string& bundle, const std::string& name, const Ref<Object>& container) {
      InstantiateTemplate(AssetId(bundle + "/" + name), container.Get());
    };
    const std::string gameBundle = CasinoAssetBundles::GetGameLobbyBundleId(machineId);
    add(gameBundle, "ToastItem_Game_" + machineId, gameArtContainer);
    if (trigger == "GameTriggered") add(gameBundle, "ToastItem_Jackpot_" + machineId, jackpotArtContainer);
    if (trigger == "CasinoTriggered")
      add(CasinoAssetBundles::CasinoElements1, casinoArt.TemplateId, jackpotArtContainer);
  }

  Ref<ProfileImage> profileImage;
  Ref<Label> playerNameTxt;
  PatternText coinsTxt;
  Ref<Object> gameArtContainer, jackpotArtContainer;
  bool ready = false;
};

PELZO_REGISTER(ProgressiveJackpotWinner);

}  // namespace Pelzo::Casino
