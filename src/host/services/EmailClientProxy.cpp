#include "host/services/EmailClientProxy.h"

#include <fmt/format.h>

#include "runtime/base/Text.h"
#include "runtime/device/LinkOpener.h"

namespace Pelzo {
namespace {

void Compose(std::string_view address, std::string_view subject, std::string_view body) {
  LinkOpener::Instance().Open(fmt::format("mailto:{}?subject={}&body={}", LinkOpener::EscapeAddress(address),
                                          LinkOpener::Escape(subject), LinkOpener::Escape(body)));
}

}  // namespace

EmailClientProxy::EmailClientProxy(const INetworkData& login)
    : referralUrl(login.Text("player.emailReferralLink")),
      referralId(login.Text("player.accountId")),
      texts(login["stringConstants"]) {}

void EmailClientProxy::SendFeedback() const {
  const std::string signature = "PLAYER ID: " + referralId;
  const std::string subject = ReplaceAll(texts.Text("feedbackSubject"), "%PID%", referralId) + signature;
  Compose(texts.Text("feedbackAddress"), subject, signature);
}

void EmailClientProxy::SendInvites() const {
  Compose("", texts.Text("inviteSubject"), ReplaceAll(texts.Text("inviteBody") + " \n\n${URL}", "${URL}", referralUrl));
}

}  // namespace Pelzo
