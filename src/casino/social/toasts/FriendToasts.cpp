// The toasts that tell what a friend has done.

#include "casino/social/toasts/ToastBase.h"
#include "model/utils/CasinoUtils.h"
#include "runtime/Runtime.h"
#include "toolkit/buttons/CollectGiftButton.h"
#include "toolkit/widgets/ProfileImage.h"

namespace Pelzo::Casino {

class FriendToast : public ToastBase {
 public:
  static void Describe(Description<FriendToast>& d) {
    d.Base<ToastBase>()
        .Field("descriptionText", &FriendToast::descriptionText, Required)
        .Field("displayNameText", &FriendToast::displayNameText, Required)
        .Field("profileImage", &FriendToast::profileImage, Required);
  }

  void SetDataModel(const ToastBaseModel& model) override {
    const INetworkData& sender = model.Data;
    displayNameText->SetPlainText(CasinoUtils::ShortenName(sender.Text("fromName")));
    profileImage->SetPlayer(sender.Text("fromAvatarUrl"), sender.Int("level"), sender.Try<std::string>("vipLevel"));
    if (auto* analytic = Owner().Find<ClickAnalytic>()) analytic->Description = analyticDescription;
  }

 protected:
  explicit FriendToast(const char* analyticDescription) : analyticDescription(analyticDescription) {}

  Ref<Label> descriptionText;
  Ref<ProfileImage> profileImage;

 private:
  Ref<Label> displayNameText;
  const char* analyticDescription;
};

class HelpRequestReceivedToast : public FriendToast {
 public:
  HelpRequestReceivedToast() : FriendToast("SendHelp") {}
};
PELZO_REGISTER(HelpRequestReceivedToast);

class InviteRewardReceivedToast : public FriendToast {
 public:
  InviteRewardReceivedToast() : FriendToast("CollectInviteAcceptedReward") {}

  void SetDataModel(const ToastBaseModel& model) override {
    FriendToast::SetDataModel(model);
    if (model.Data.Text("type") == "Invite") descriptionText->SetText("Sent you\nan invite gift!");
    if (model.Data.Text("type") == "InviteAccepted") descriptionText->SetText("Accepted\nyour invite!");
  }
};
PELZO_REGISTER(InviteRewardReceivedToast);

/// It waits for the sender's picture, but no longer than that is on its way.
class GiftReceivedToast : public FriendToast {
 public:
  static void Describe(Description<GiftReceivedToast>& d) {
    d.Base<FriendToast>().Field("collectGiftButton", &GiftReceivedToast::collectGiftButton, Required);
  }
  GiftReceivedToast() : FriendToast("CollectFriendGift") {}

  void SetDataModel(const ToastBaseModel& model) override {
    FriendToast::SetDataModel(model);
    using enum CollectGiftButtonSkin;
    collectGiftButton->SetButtonSkin(model.CanGiftBack ? CollectAndGiftBack : Collect);
    profileImage->Prefetch();
  }

  bool IsReady() const override { return !profileImage->IsPictureOnItsWay(); }

  void RestrictCollectingGifts(bool limitReached) override {
    giftLimitReached = limitReached;
    if (CTAButton) CTAButton->SetActive(!limitReached);
    descriptionText->SetText(limitReached ? "Sent you a gift!\n...but your daily limit has been reached."
                                          : "Sent you a gift!");
  }

 private:
  void OnPointerClick() override {
    if (!giftLimitReached) FriendToast::OnPointerClick();
  }

  Ref<CollectGiftButton> collectGiftButton;
  bool giftLimitReached = false;
};
PELZO_REGISTER(GiftReceivedToast);

}  // namespace Pelzo::Casino
