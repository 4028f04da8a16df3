#pragma once

#include <string>

namespace Pelzo {

/// Tells the player something in a box of the desktop's own, and waits until they have closed it. It needs no window,
/// nor an application. Where there is no display, nothing is shown.
void ShowMessageBox(const std::string& title, const std::string& text);

}  // namespace Pelzo
