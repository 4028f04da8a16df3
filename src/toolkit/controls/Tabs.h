#pragma once

#include <initializer_list>

#include "runtime/core/Object.h"
#include "toolkit/buttons/Clickable.h"

namespace Pelzo {

struct TabPage {
  /// Null leaves the button as it is.
  Clickable* button;
  Object& page;
};

/// Shows one page alone. Its button is disabled, which gives it the look of the chosen tab, and the others are enabled.
inline void ShowTab(std::initializer_list<TabPage> tabs, int chosen) {
  for (int i = 0; const TabPage& tab : tabs) {
    const bool isChosen = i++ == chosen;
    tab.page.SetActive(isChosen);
    if (tab.button) tab.button->SetEnabledState(!isChosen);
  }
}

}  // namespace Pelzo
