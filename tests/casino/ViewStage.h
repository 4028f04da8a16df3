#pragma once

#include <fmt/format.h>

#include "runtime/device/LinkOpener.h"
#include "runtime/drawing/Image.h"
#include "runtime/text/Label.h"
#include "tests/casino/LobbyStage.h"
#include "tests/support/Gestures.h"
#include "toolkit/buttons/Pressable.h"

namespace Pelzo::Casino {

/// The lobby as the player sees it. A path names active objects, each at any depth below the one before.
class ViewStage : public LobbyStage {
 protected:
  ViewStage() {
    LinkOpener::Instance().OpenedEvent += {this, [this](const std::string& link) { links.push_back(link); }};
  }

  bool Shows(std::string_view path) const { return Seek(host.Owner(), path); }
  Object& Seen(std::string_view path) const {
    if (Object* found = Seek(host.Owner(), path)) return *found;
    throw std::runtime_error(fmt::format("{} is not shown.", path));
  }
  std::string TextOf(std::string_view path) const { return std::string(Seen(path).FindInChildren<Label>()->Text()); }
  bool IsEnabled(std::string_view path) const { return Seen(path).Find<Pressable>()->EnabledState(); }

  /// Taps, and lets what follows come to rest.
  void TapOn(std::string_view path) {
    Tap(Seen(path));
    Settle();
  }
  /// Delivers the event, and lets its popup come in.
  void Present(std::string_view command, std::string_view data = "{}") {
    DeliverEvent(command, data);
    Settle();
  }

  /// Those that were opened.
  Texts links;

 private:
  static Object* Seek(Object& parent, std::string_view path) {
    const std::size_t slash = path.find('/');
    for (Object* child : parent.Children()) {
      if (!child->IsActive()) continue;
      const bool fits = child->Name() == path.substr(0, slash);
      if (fits && slash == path.npos) return child;
      if (Object* found = Seek(*child, fits ? path.substr(slash + 1) : path)) return found;
    }
    return nullptr;
  }
};

}  // namespace Pelzo::Casino
