#pragma once

#include <string>

#include "model/player/VIPTier.h"
#include "runtime/core/Object.h"
#include "toolkit/buttons/Pressable.h"

namespace Pelzo::Casino::Vip {

/// The page on which a player of the two top tiers writes to their host.
class CasinoHost : public Component {
 public:
  static void Describe(Description<CasinoHost>& d);

  /// The body of the mail.
  std::string AccountId;

  /// A lower tier leaves the art as it is.
  void SetVipLevel(VIPTier::Tiers tier);

 protected:
  void EnableStep() override;

 private:
  void WriteMail();

  Ref<Pressable> EmailCasinoHost;
  Ref<Object> Diamond, BlackDiamond;
};

}  // namespace Pelzo::Casino::Vip
