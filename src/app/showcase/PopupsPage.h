#pragma once

#include "app/showcase/DialogHost.h"
#include "app/showcase/PopupHost.h"
#include "app/showcase/ShowcasePage.h"
#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo {

/// Popups of every kind, each made for an event by its host, and a dialog.
class PopupsPage : public ShowcasePage {
 public:
  static void Describe(Description<PopupsPage>& d);

 protected:
  void Connect() override;

 private:
  void Present(const std::string& assetId);

  /// The button that opens each popup, by its asset id.
  Named<Ref<AnalyticButton>> popups;
  Ref<PopupHost> popupHost;
  Ref<ScreenDim> dim;
  Ref<AnalyticButton> dialogButton;
  Ref<DialogHost> dialogHost;
};

}  // namespace Pelzo
