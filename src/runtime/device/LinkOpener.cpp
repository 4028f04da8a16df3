#include "runtime/device/LinkOpener.h"

#include <SDL.h>

#include "runtime/base/Log.h"
#include "runtime/base/Text.h"

namespace Pelzo {
namespace {

constexpr std::string_view PageSchemes[] = {"http://", "https://", "market://", "itms-apps://"};
constexpr std::string_view MessageSchemes[] = {"mailto:", "sms:"};
constexpr std::string_view Unreserved = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";

bool HasScheme(const std::string& link, std::span<const std::string_view> schemes) {
  const std::string lowered = ToLower(link);
  return std::ranges::any_of(schemes, [&](std::string_view scheme) { return lowered.starts_with(scheme); });
}

bool HasControlCharacter(const std::string& link) {
  return std::ranges::any_of(link, [](unsigned char each) { return each < ' ' || each == 0x7F; });
}

}  // namespace

bool LinkOpener::Open(const std::string& link) {
  return OpenIf(HasScheme(link, PageSchemes) || HasScheme(link, MessageSchemes) || fixedLinks.contains(link), link);
}

bool LinkOpener::OpenFromServer(const std::string& link) { return OpenIf(HasScheme(link, PageSchemes), link); }

std::string LinkOpener::Escape(std::string_view text, std::string_view kept) {
  std::string escaped;
  for (const char each : text) {
    if (Unreserved.find(each) != Unreserved.npos || kept.find(each) != kept.npos) {
      escaped += each;
    } else {
      escaped += fmt::format("%{:02X}", static_cast<unsigned char>(each));
    }
  }
  return escaped;
}

bool LinkOpener::OpenIf(bool passes, const std::string& link) {
  if (!passes || HasControlCharacter(link)) {
    // The rest of a link may hold the player's ids, so it stays out of the log.
    Log::Warning("A link that begins with \"{}\" is not of a kind that may be opened.",
                 Escape(link.substr(0, 12), ":/"));
    return false;
  }
  // The link becomes the one argument of the system's opener; no shell reads it as a command.
  if (reachesOutside && SDL_OpenURL(link.c_str()) != 0) {
    Log::Warning("The system could not open a link: {}", SDL_GetError());
  }
  OpenedEvent(link);
  return true;
}

}  // namespace Pelzo
