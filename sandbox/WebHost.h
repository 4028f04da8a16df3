#pragma once

#include "sandbox/Transport.h"

namespace Pelzo::Sandbox {

/// The HTTP side: bundles under /content/, profile pictures under /pictures/, the links of verification mails,
/// and the door for error notices.
class WebHost {
 public:
  static constexpr std::string_view VerifyFolder = "/verify/";

  WebHost(Script& script, Received& received, int port, std::filesystem::path noticesFile);

  std::filesystem::path contentFolder;
  /// Takes the token of a mail's link, and says whether it is good.
  std::function<bool(const std::string&)> verifyEmail;

  std::string Url() const;
  /// Empty for a person without a picture.
  std::string AvatarUrlOf(const Json& person) const;
  /// The hash by which the client knows a file of the content folder; empty when there is no such file.
  std::string ContentHash(const std::string& name) const;

  void Handle(const HttpRequest& request, Transport::Respond respond);
  void ReleaseHeld();
  void DropHeld() { held.clear(); }

 private:
  HttpResponse Serve(const std::string& folder, const std::string& name) const;
  HttpResponse Verify(const std::string& token) const;
  HttpResponse TakeNotice(const std::string& body) const;

  Script& script;
  Received& received;
  int port;
  std::filesystem::path noticesFile;
  std::vector<std::function<void()>> held;
};

}  // namespace Pelzo::Sandbox
