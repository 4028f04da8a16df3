#include "casino/vip/CasinoHost.h"

#include "host/settings/AppSettings.h"
#include "runtime/device/LinkOpener.h"

namespace Pelzo::Casino::Vip {

PELZO_REGISTER(CasinoHost);

void CasinoHost::Describe(Description<CasinoHost>& d) {
  d.Field("EmailCasinoHost", &CasinoHost::EmailCasinoHost, Required)
      .Field("Diamond", &CasinoHost::Diamond)
      .Field("BlackDiamond", &CasinoHost::BlackDiamond);
}

void CasinoHost::SetVipLevel(VIPTier::Tiers tier) {
  if (tier < VIPTier::Tiers::Diamond) return;
  SetActive(Diamond, tier == VIPTier::Tiers::Diamond);
  SetActive(BlackDiamond, tier == VIPTier::Tiers::BlackDiamond);
}

void CasinoHost::EnableStep() { whileEnabled.Add(EmailCasinoHost->DownEvent, {this, &CasinoHost::WriteMail}); }

void CasinoHost::WriteMail() {
  const std::string address = LinkOpener::EscapeAddress(AppSettings::Instance().CasinoHostAddress);
  LinkOpener::Instance().Open("mailto:" + address + "?body=" + LinkOpener::Escape(AccountId));
}

}  // namespace Pelzo::Casino::Vip
