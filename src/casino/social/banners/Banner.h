#pragma once

#include "casino/hud/footer/FooterRoles.h"
#include "casino/social/banners/BannerItem.h"
#include "runtime/content/Template.h"
#include "toolkit/buttons/FooterButton.h"

namespace Pelzo::Casino {

/// The footer's strip of banners. The kind of login decides which it holds, and those take turns.
class Banner : public FooterButton, public IBannerStrip, public IDataUpdate {
 public:
  static void Describe(Description<Banner>& d);

  void UpdateData(const INetworkData& message) override;
  void HandleFacebookLoggedOut() override;
  void StartBannerRollout() override {}

 protected:
  void EnableStep() override;
  void PointerClicked(const PointerState& pointer) override;
  void SendClickAnalytic() override;

 private:
  struct Held {
    BannerModel model;
    Ref<BannerItem> item;
  };

  void AddBanner(std::string_view id, std::string_view type);
  void RemoveBanner(std::string_view id);
  /// Null while none is held.
  BannerItem* TurnTo(std::size_t index);
  Routine ShowNextLater();

  /// Seconds between two banners.
  float TimeInterval = 3;
  /// Each is named after its banner's id.
  std::vector<Template<BannerItem>> BannerRefsArray;

  std::vector<Held> banners;
  std::size_t currentIndex = 0;
  RoutineHandle nextBannerDisplay;
};

}  // namespace Pelzo::Casino
