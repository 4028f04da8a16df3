#pragma once

#include "runtime/core/Component.h"
#include "toolkit/panels/IVisualComponent.h"
#include "toolkit/text/PatternText.h"

namespace Pelzo::Casino {

/// One of the account screens. It comes and goes at once, but tells of that like any panel.
class AccountScreenView : public Component, public virtual IVisualComponent {
 public:
  static void Describe(Description<AccountScreenView>& d);

  /// Without an address, the line that would show it is empty.
  void SetEmailAddress(const std::optional<std::string>& email);

  void Show() override { Show(false); }
  void Show(bool) override;
  void Hide() override;
  void Idle() override {}

  ComponentState VisualState() const override;
  bool CanBeRendered() const override { return true; }
  bool HasMusic() const override { return false; }
  OpenAnalytic* GetOpenAnalytic() const override { return nullptr; }
  CloseAnalytic* GetCloseAnalytic() const override { return nullptr; }

 private:
  PatternText emailText;
};

}  // namespace Pelzo::Casino
