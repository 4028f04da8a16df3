#include "casino/social/gifting/BulkButtons.h"

#include "host/analytics/ClientAnalytics.h"

namespace Pelzo::Casino {

PELZO_REGISTER(ProcessAllButton);
PELZO_REGISTER(SelectAllButton);

void ProcessAllButton::Describe(Description<ProcessAllButton>& d) {
  d.Base<ImageButton>()
      .Field("AskAllSkin", &ProcessAllButton::AskAllSkin)
      .Field("CollectAllSkin", &ProcessAllButton::CollectAllSkin)
      .Field("InviteAllSkin", &ProcessAllButton::InviteAllSkin)
      .Field("captions", &ProcessAllButton::captions);
}

ProcessAllButton::ProcessAllButton() {
  using enum ProcessAllButtonSkin;
  buttonSkins = {
      {AskAll, &AskAllSkin}, {CollectAll, &CollectAllSkin}, {GiftAll, &DefaultSkin}, {InviteAll, &InviteAllSkin}};
}

void ProcessAllButton::ReportClick(std::size_t rowCount) {
  ClickAnalytic* analytic = GetClickAnalytic();
  if (!analytic) return;
  analytic->Value = std::to_string(rowCount);
  analytic->Send();
}

void SelectAllButton::Describe(Description<SelectAllButton>& d) {
  d.Base<ImageButton>().Field("DeselctAll", &SelectAllButton::DeselctAll).Field("captions", &SelectAllButton::captions);
}

SelectAllButton::SelectAllButton() {
  buttonSkins = {{SelectAllButtonSkin::DeselctAll, &DeselctAll}, {SelectAllButtonSkin::SelectAll, &DefaultSkin}};
}

}  // namespace Pelzo::Casino
