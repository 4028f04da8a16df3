/*
 * Puts the player's referral link behind a fixed greeting and opens the escaped whole as an sms:
 * link that names no recipient.
 */
#include "host/services/SmsClientProxy.h"

#include "runtime/device/LinkOpener.h"

namespace Pelzo {

void SmsClientProxy::SendInvites() const {
  constexpr auto InviteBody =
      "Hi! Play with me and win big at Tumbo Slots Tumbo! - Classic Casino Slot Machine Game. \n\n";
  LinkOpener::Instance().Open("sms:?body=" + LinkOpener::Escape(InviteBody + referralUrl));
}

}  // namespace Pelzo
