#pragma once

#include "toolkit/buttons/TextButton.h"

namespace Pelzo::Casino {

/// A link of the account screens. While it is disabled, the `OpacityGroup` on its object dims it.
class AccountLink : public TextButton {
 public:
  void Enable() override;
  void Disable() override;
};

}  // namespace Pelzo::Casino
