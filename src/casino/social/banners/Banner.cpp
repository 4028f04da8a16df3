#include "casino/social/banners/Banner.h"

#include "host/analytics/ClientAnalytics.h"
#include "host/errors/ErrorLogger.h"
#include "host/network/messages/NetworkData.h"
#include "host/network/messages/ServerCommands.h"
#include "model/items/ItemTypes.h"

namespace Pelzo::Casino {
namespace {

constexpr std::string_view Connect = "Banner_FacebookConnect";
constexpr std::string_view ConnectWithoutReward = "Banner_FacebookConnectNoReward";
constexpr std::string_view Default = "Banner_Default";

}  // namespace

PELZO_REGISTER(BannerItem);
PELZO_REGISTER(Banner);

void Banner::Describe(Description<Banner>& d) {
  d.Base<FooterButton>()
      .Field("TimeInterval", &Banner::TimeInterval)
      .Field("BannerRefsArray", &Banner::BannerRefsArray);
}

void Banner::UpdateData(const INetworkData& message) {
  if (!IsOneOf(message.Command(), ServerCommands::Logins)) return;
  if (message.Command() == ServerCommands::LoginFacebook) {
    AddBanner(Default, BannerTypes::DEFAULT);
    RemoveBanner(Connect);
    RemoveBanner(ConnectWithoutReward);
  } else {
    // The reward is for the first time only.
    const bool isMerged = message.Bool("data.player.alreadyMerged");
    AddBanner(isMerged ? ConnectWithoutReward : Connect, BannerTypes::FACEBOOK_CONNECT);
    RemoveBanner(isMerged ? Connect : ConnectWithoutReward);
  }
  if (BannerItem* first = TurnTo(0)) first->Still();
}

void Banner::HandleFacebookLoggedOut() {
  AddBanner(ConnectWithoutReward, BannerTypes::FACEBOOK_CONNECT);
  RemoveBanner(Default);
  if (BannerItem* next = TurnTo(currentIndex + 1)) next->Show();
}

/// While the footer was away, the wait and the clips have ended without a word.
void Banner::EnableStep() {
  FooterButton::EnableStep();
  if (BannerItem* current = TurnTo(currentIndex)) current->Still();
}

void Banner::PointerClicked(const PointerState& pointer) {
  if (banners.empty()) return;
  if (!EnabledState()) return SendClickAnalytic();
  FooterButton::PointerClicked(pointer);
  BannerClickEvent(BannerModel(banners[currentIndex].model));
}

void Banner::SendClickAnalytic() {
  if (auto* analytic = banners[currentIndex].item->Owner().Find<ClickAnalytic>()) analytic->Send();
}

void Banner::AddBanner(std::string_view id, std::string_view type) {
  if (std::ranges::any_of(banners, [&](const Held& held) { return held.model.Id == id; })) return;
  const auto found = std::ranges::find_if(BannerRefsArray, [&](const auto& each) { return each && each.Name() == id; });
  if (found == BannerRefsArray.end()) return ErrorLogger::Log(fmt::format("Unable to find banner {}", id));
  BannerItem& item = found->Instantiate(&Owner());
  item.OnHideComplete += {this, [this] { Run(nextBannerDisplay, ShowNextLater()); }};
  const std::string assetId = fmt::format("casino_footer/{}", id);
  const INetworkData record =
      ObjectData({}, {StringData("id", id), StringData("assetId", assetId), StringData("type", type)});
  banners.push_back({BannerModel(record), item});
}

void Banner::RemoveBanner(std::string_view id) {
  const auto found = std::ranges::find_if(banners, [&](const Held& held) { return held.model.Id == id; });
  if (found == banners.end()) return;
  if (currentIndex > 0 && found <= banners.begin() + currentIndex) --currentIndex;
  found->item->Owner().Destroy();
  banners.erase(found);
}

BannerItem* Banner::TurnTo(std::size_t index) {
  nextBannerDisplay.Stop();
  if (banners.empty()) return nullptr;
  currentIndex = index % banners.size();
  for (const Held& held : banners) held.item->Owner().SetActive(false);
  return banners[currentIndex].item.Get();
}

Routine Banner::ShowNextLater() {
  co_await Seconds(TimeInterval);
  if (BannerItem* next = TurnTo(currentIndex + 1)) next->Show();
}

}  // namespace Pelzo::Casino
