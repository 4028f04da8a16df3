#pragma once

#include "model/events/IEventData.h"
#include "model/player/VIPTier.h"

namespace Pelzo::Casino {

// The events about the player's account and the application whose popups read fields.

struct NewClientVersionRequiredEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  /// Where the new version is to be had.
  std::string ActionUrl;
};

/// Terms that the player must accept.
struct TriggerPrivacyPopupEvent : IEventData {
  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  /// Goes back to the server with the acceptance.
  std::string CallbackId;
  std::string PrivacyPolicyUrl;
  std::string TermsOfServiceUrl;
};

struct EmailVerifiedEvent : IEventData {
  enum class VerificationResult { Verified, AlreadyVerified, AccountNotFound, MalformedData, VerifiedOtherAccount };

  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  VerificationResult Result = VerificationResult::Verified;
};

struct VIPLevelUpEvent : ShareableEventData {
  using ShareableEventData::ShareableEventData;
  void ReadFields(const INetworkData& data) override;

  VIPTier::Tiers EndLevel = VIPTier::Tiers::Bronze;
};

/// The link that started the application leads to a game or to the store.
struct DeepLinkIntoLocationEvent : IEventData {
  enum class Location { LaunchGame, OpenCoinStore };

  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;

  Location DeepLinkLocation = Location::LaunchGame;
  /// The game's machine id.
  std::string ContentId;
};

/// Introduces one feature.
struct TriggerOnboardingPopupEvent : IEventData {
  struct FeatureTypes {
    static constexpr std::string_view AddEmail = "AddEmail";
    static constexpr std::string_view AddFacebook = "AddFacebook";
    static constexpr std::string_view AddFacebookEmail = "AddFacebookEmail";
    static constexpr std::string_view AddFriendsPermission = "AddFriendsPermission";
    static constexpr std::string_view CasinoHost = "CasinoHost";
    static constexpr std::string_view CoinburstTournaments = "CoinburstTournaments";
    static constexpr std::string_view FacebookLike = "FacebookLike";
    static constexpr std::string_view MaxBetKapow = "MaxBetKapowAvailable";
    static constexpr std::string_view PiggyBankBreak = "PiggyBankBreak";
    static constexpr std::string_view PushNotificationsIncentive = "PushNotificationsIncentive";
    static constexpr std::string_view VIPBenefits = "VIPBenefits";
  };

  using IEventData::IEventData;
  void ReadFields(const INetworkData& data) override;
  /// Absorbs only a push about the same feature.
  bool ConsolidateEvent(const INetworkData& data) override;

  std::string Feature;
};

}  // namespace Pelzo::Casino
