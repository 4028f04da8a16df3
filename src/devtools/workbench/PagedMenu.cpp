/*
 * Fills a panel with one button for each item of the current page. Buttons are made when a page
 * needs more than there are, and later pages reuse them. A click looks its item up by place in the
 * page shown at that moment.
 */
#include "devtools/workbench/PagedMenu.h"

#include "runtime/Runtime.h"

namespace Pelzo::Casino {

void PagedMenu::Describe(Description<PagedMenu>& d) {
  d.Field("subMenu", &PagedMenu::subMenu, Required).Field("subMenuButton", &PagedMenu::subMenuButton, Required);
}

void PagedMenu::CreateMenuPage(std::vector<Item> items) {
  page = std::move(items);
  while (buttonList.size() < page.size()) AddMenuItem();
  // Buttons beyond a shorter page are hidden, not destroyed: after five items, a page of two
  // switches off places 2 to 4.
  for (std::size_t i = 0; i < buttonList.size(); ++i) {
    buttonList[i]->Owner().SetActive(i < page.size());
    if (i < page.size()) buttonList[i]->SetData(page[i].label, page[i].label);
  }
  subMenu->SetActive(true);
  StayOpen();
}

void PagedMenu::AddMenuItem() {
  DebugButton& button = *subMenuButton->Owner().Copy(subMenu.Get()).Find<DebugButton>();
  // The choice is copied, as it may replace the page that it stands on.
  button.ClickEvent += {this, [this, place = buttonList.size()] { Item(page.at(place)).chosen(); }};
  buttonList.push_back(&button);
}

void PagedMenu::FrameStep() {
  if (closingTap.HasCome()) CloseMenu();
}

}  // namespace Pelzo::Casino
