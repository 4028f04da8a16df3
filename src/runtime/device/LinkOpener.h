#pragma once

#include <set>
#include <string>
#include <string_view>

#include "runtime/core/Singleton.h"

namespace Pelzo {

/// Hands links to the browser, the mail program or the store. It refuses whatever could open a file or run a program.
class LinkOpener : public Singleton<LinkOpener> {
 public:
  /// Raised for each link that passed.
  Event<const std::string&> OpenedEvent;
  /// Off in tests and plays, where nothing but the event happens.
  bool reachesOutside = !App().GetOptions().stepped;

  /// Opens a link that the client put together: a web page, a store page, "mailto:", "sms:", or an allowed one.
  /// Says whether it passed.
  bool Open(const std::string& link);
  /// Opens a link that came from outside: a web page or a store page, nothing else.
  bool OpenFromServer(const std::string& link);
  /// Lets `Open` pass exactly this link of the build's own, whatever its scheme.
  void Allow(std::string fixedLink) { fixedLinks.insert(std::move(fixedLink)); }

  /// Percent-encodes a text that goes into a link, all but letters, digits, "-._~" and the characters of `kept`.
  static std::string Escape(std::string_view text, std::string_view kept = "");
  /// The same for the recipient of a "mailto:" link, which then cannot add recipients or fields.
  static std::string EscapeAddress(std::string_view address) { return Escape(address, "@"); }

 private:
  bool OpenIf(bool passes, const std::string& link);

  std::set<std::string> fixedLinks;
};

}  // namespace Pelzo
