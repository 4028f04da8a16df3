#pragma once

#include "toolkit/popups/PopupCTAComponent.h"

namespace Pelzo::Casino {

/// Asks the player to accept the privacy policy and the terms of service, and links to both.
class PrivacyPopup : public PopupCTAComponent {
 public:
  static void Describe(Description<PrivacyPopup>& d);

  void SetData(const IEventData& data) override;
  /// Goes back to the server with the acceptance.
  const std::string& CallbackId() const { return callbackId; }

 protected:
  void EnableStep() override;

 private:
  Ref<Pressable> privacyButton;
  Ref<Pressable> termsButton;

  std::string callbackId;
  std::string privacyPolicyUrl;
  std::string termsOfServiceUrl;
};

}  // namespace Pelzo::Casino
