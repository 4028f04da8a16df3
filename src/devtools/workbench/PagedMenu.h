#pragma once

#include "runtime/Runtime.h"
#include "toolkit/buttons/DebugButton.h"
#include "toolkit/panels/ClosingTap.h"

namespace Pelzo::Casino {

/// A panel of buttons that shows one page at a time. Any release of the pointer closes it, unless that click has
/// turned a page or has asked it to stay.
class PagedMenu : public Component {
 public:
  struct Item {
    std::string label;
    Callback<> chosen;
  };

  static void Describe(Description<PagedMenu>& d);

  bool IsOpen() const { return subMenu->IsActive(); }
  void CreateMenuPage(std::vector<Item> items);
  void StayOpen() { closingTap.Spare(); }
  void CloseMenu() const { subMenu->SetActive(false); }

 protected:
  void WakeStep() override { CloseMenu(); }
  void FrameStep() override;

 private:
  void AddMenuItem();

  Ref<Object> subMenu;
  /// It is switched off, and is copied for the items.
  Ref<DebugButton> subMenuButton;

  std::vector<Ref<DebugButton>> buttonList;
  std::vector<Item> page;
  ClosingTap closingTap;
};

}  // namespace Pelzo::Casino
