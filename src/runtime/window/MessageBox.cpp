#include "runtime/window/MessageBox.h"

#include <SDL.h>

#include <regex>

namespace Pelzo {

void ShowMessageBox(const std::string& title, const std::string& text) {
  // The box breaks no line by itself, and a long one would reach beyond the screen.
  const std::string lines = std::regex_replace(text, std::regex("(.{70,}?) "), "$1\n");
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), lines.c_str(), nullptr);
}

}  // namespace Pelzo
