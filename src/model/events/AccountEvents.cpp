#include "model/events/AccountEvents.h"

#include <map>

namespace Pelzo::Casino {

void NewClientVersionRequiredEvent::ReadFields(const INetworkData& data) { ActionUrl = data.Text("actionUrl"); }

void TriggerPrivacyPopupEvent::ReadFields(const INetworkData& data) {
  CallbackId = data.Text("id");
  PrivacyPolicyUrl = data.Text("urlPrivacy");
  TermsOfServiceUrl = data.Text("urlTOS");
}

void EmailVerifiedEvent::ReadFields(const INetworkData& data) {
  constexpr std::array Names{"Verified", "AlreadyVerified", "AccountNotFound", "MalformedData", "VerifiedOtherAccount"};
  const auto found = std::ranges::find(Names, data.Text("type"));
  if (found != Names.end()) Result = static_cast<VerificationResult>(found - Names.begin());
}

void VIPLevelUpEvent::ReadFields(const INetworkData& data) {
  ShareableEventData::ReadFields(data);
  EndLevel = VIPTier::EvalTier(data.Text("endLevel"));
}

void DeepLinkIntoLocationEvent::ReadFields(const INetworkData& data) {
  const std::string action = data.Text("action");
  if (action == "LaunchGame") {
    DeepLinkLocation = Location::LaunchGame;
    ContentId = data.Text("machineId");
  } else if (action == "OpenCoinStore") {
    DeepLinkLocation = Location::OpenCoinStore;
    ContentId.clear();
  }
}

void TriggerOnboardingPopupEvent::ReadFields(const INetworkData& data) {
  static const std::map<std::string_view, std::string_view> popups{
      {FeatureTypes::AddEmail, "casino_elements_3/Popup_Onboarding_IncentivizeEmail"},
      {FeatureTypes::AddFacebook, "casino_elements_3/Popup_Onboarding_FacebookRewardsIncentivize"},
      {FeatureTypes::AddFacebookEmail, "casino_elements_3/Popup_Onboarding_FacebookPermissions_Email"},
      {FeatureTypes::AddFriendsPermission, "casino_elements_3/Popup_Onboarding_FacebookPermissions_Friends"},
      {FeatureTypes::CasinoHost, "casino_elements_3/Popup_Onboarding_CasinoHost"},
      {FeatureTypes::CoinburstTournaments, "casino_elements_3/Popup_Onboarding_CoinburstTournaments"},
      {FeatureTypes::FacebookLike, "casino_elements_3/Popup_Onboarding_FacebookLikeUs"},
      {FeatureTypes::MaxBetKapow, "casino_elements_3/Popup_Onboarding_MaxBetKapow"},
      {FeatureTypes::PiggyBankBreak, "casino_elements_3/Popup_Onboarding_PiggyBankBreak"},
      {FeatureTypes::PushNotificationsIncentive, "casino_mobile/Popup_Onboarding_PushIncentivize"},
      {FeatureTypes::VIPBenefits, "casino_elements_3/Popup_Onboarding_VipBenefits"},
  };
  Feature = data.Text("type");
  const auto found = popups.find(Feature);
  Asset = AssetId(found != popups.end() ? found->second : "/");
}

bool TriggerOnboardingPopupEvent::ConsolidateEvent(const INetworkData& data) { return data.Text("type") == Feature; }

}  // namespace Pelzo::Casino
