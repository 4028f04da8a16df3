#pragma once

#include "toolkit/popups/GenericDialog.h"
#include "toolkit/popups/SubCollectionManager.h"
#include "toolkit/widgets/ScreenDim.h"

namespace Pelzo {

/// Presents a dialog and the dim behind it as one, until the dialog is answered.
class DialogHost : public SubCollectionManager {
 public:
  static void Describe(Description<DialogHost>& d);

  void Show() override { Show(false); }
  void Show(bool autoClose) override;

  bool WasAccepted() const { return dialog->CloseMethod == true; }

 protected:
  void RegisterSubComponents() override;

 private:
  Ref<ScreenDim> dim;
  Ref<GenericDialog> dialog;
};

}  // namespace Pelzo
