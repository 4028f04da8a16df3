#include "app/showcase/PopupsPage.h"

namespace Pelzo {

PELZO_REGISTER(PopupsPage);

void PopupsPage::Describe(Description<PopupsPage>& d) {
  d.Base<ShowcasePage>()
      .Field("popups", &PopupsPage::popups, Required)
      .Field("popupHost", &PopupsPage::popupHost, Required)
      .Field("dim", &PopupsPage::dim, Required)
      .Field("dialogButton", &PopupsPage::dialogButton, Required)
      .Field("dialogHost", &PopupsPage::dialogHost, Required);
}

void PopupsPage::Connect() {
  for (const auto& [id, button] : popups) button->ClickEvent += {this, [this, id = id] { Present(id); }};
  popupHost->ComponentShowingEvent += {this, [this] { dim->Show(); }};
  popupHost->ComponentHidingEvent += {this, [this] { dim->Hide(); }};
  popupHost->OutcomeEvent += {this, [this](const std::string& outcome) { ReportEvent(outcome); }};

  dialogButton->ClickEvent += {this, [this] { dialogHost->Show(); }};
  dialogHost->ComponentHiddenEvent +=
      {this, [this] { Report("The dialog was {}", dialogHost->WasAccepted() ? "accepted" : "cancelled"); }};
}

void PopupsPage::Present(const std::string& assetId) {
  Casino::ShareableEventData event({.type = "Showcase"});
  event.Asset = AssetId(assetId);
  event.ShareUrl = "https://example.com/big-win";
  popupHost->SetData(event);
  popupHost->Show();
}

}  // namespace Pelzo
