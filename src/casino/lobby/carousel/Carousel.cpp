#include "casino/lobby/carousel/Carousel.h"

namespace Pelzo::Casino {

PELZO_REGISTER(Carousel);

void Carousel::Describe(Description<Carousel>& d) {
  d.Field("BackgroundPanel", &Carousel::background, Required)
      .Field("ItemsPanel", &Carousel::strip, Required)
      .Field("ControlsPanel", &Carousel::controls, Required)
      .Field("usesControls", &Carousel::usesControls);
}

void Carousel::Init(Camera& cam) {
  if (std::exchange(isInitialized, true)) return;
  background->Init(cam);
  controls->Init(cam);
  strip->Init(cam);
  strip->OnUpdate += {background.Get(), &BackgroundPanel::TranslateX};
  if (usesControls) return AttachControls();
  controls->Disable();
  controls->Owner().SetActive(false);
}

void Carousel::SetDataModel(const std::vector<ItemModelPointer>& dataModel) {
  strip->SetDataModel(dataModel);
  background->ResetX();
  if (usesControls) CountPages();
}

void Carousel::AttachControls() {
  controls->OnLeftArrowClick += {this, [this] { GoToPage(currentPageNumber - 1); }};
  controls->OnRightArrowClick += {this, [this] { GoToPage(currentPageNumber + 1); }};
  controls->OnLeftArrowJumpClick += {this, [this] { GoToPage(0); }};
  controls->OnRightArrowJumpClick += {this, [this] { GoToPage(strip->GetPageCount() - 1); }};
  controls->OnPageIndicatorClick += {this, &Carousel::GoToPage};
  strip->OnItemAdd += {this, [this](const std::string&) { CountPages(); }};
  strip->OnItemRemove += {this, [this](const std::string&) { CountPages(); }};
  strip->OnBoundProxUpdate += {this, &Carousel::ShowArrows};
}

void Carousel::GoToPage(int pageNumber) {
  currentPageNumber = std::max(std::min(pageNumber, strip->GetPageCount() - 1), 0);
  strip->SetCurrentPage(currentPageNumber);
  controls->SelectPage(currentPageNumber);
}

void Carousel::CountPages() {
  currentPageNumber = strip->GetCurrentPage();
  controls->SetPageCount(strip->GetPageCount());
  controls->SelectPage(currentPageNumber);
}

void Carousel::ShowArrows(BoundProximity proximity) {
  controls->ShowLeftArrows(proximity != BoundProximity::LeftEnd, true);
  controls->ShowRightArrows(proximity != BoundProximity::RightEnd, true);
}

}  // namespace Pelzo::Casino
