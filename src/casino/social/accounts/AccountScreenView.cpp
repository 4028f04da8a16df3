#include "casino/social/accounts/AccountScreenView.h"

#include "runtime/core/Object.h"
#include "runtime/text/Markup.h"

namespace Pelzo::Casino {

void AccountScreenView::Describe(Description<AccountScreenView>& d) {
  d.Field("emailText", &AccountScreenView::emailText);
}

void AccountScreenView::SetEmailAddress(const std::optional<std::string>& email) {
  if (!email) return emailText.Clear();
  emailText.Set(Markup::Inert(*email));
}

void AccountScreenView::Show(bool) {
  Owner().SetActive(true);
  ComponentShowingEvent(*this);
  ComponentShownEvent(*this);
}

void AccountScreenView::Hide() {
  Owner().SetActive(false);
  ComponentHidingEvent(*this);
  ComponentHiddenEvent(*this);
}

ComponentState AccountScreenView::VisualState() const {
  return Owner().IsActive() ? ComponentState::Shown : ComponentState::Hidden;
}

}  // namespace Pelzo::Casino
