#pragma once

#include "toolkit/buttons/AnalyticButton.h"
#include "toolkit/popups/GenericDialog.h"

namespace Pelzo {

/// A dialog that the player accepts or, if it has a second button, cancels. Either answer hides it.
class UserPromptDialog : public GenericDialog {
 public:
  static void Describe(Description<UserPromptDialog>& d);

  Ref<Pressable> AcceptButton;
  Ref<Pressable> CancelButton;

 protected:
  void EnableStep() override;

 private:
  void AcceptClickHandler() { Close(true); }
  void CancelClickHandler() { Close(false); }
  void Close(bool accepted);
};

}  // namespace Pelzo
