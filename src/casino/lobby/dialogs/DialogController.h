#pragma once

#include <map>

#include "runtime/content/Template.h"
#include "toolkit/popups/GenericDialog.h"
#include "toolkit/widgets/ScreenDim.h"

namespace Pelzo::Casino {

/// Shows one modal dialog at a time over a dim, and keeps at most one more waiting. It makes each when it is asked
/// for, and destroys it when it has hidden.
class DialogController : public Component {
 public:
  /// Once for each dialog, even one that is called back and hides again.
  Event<DialogType> DialogHidingEvent;
  /// With how it was closed. A dialog that waited is the current one by then.
  Event<DialogType, std::optional<bool>> DialogHiddenEvent;

  /// The current dialog makes way for one of another type, which takes the place of any that waits. One of the same
  /// type stays, or comes back if it was hiding.
  void ShowDialog(DialogType dialogType, bool autoHide = false);
  /// Leaves a waiting dialog of that type alone.
  void HideDialog(DialogType dialogType);
  /// The dialog will not be shown after all.
  void DropWaitingDialog();
  /// Something else dims the screen behind the dialogs, so their own dim would only turn it black.
  void SetDimmedBehind(bool dimmed);

  /// `None` as soon as it starts to hide.
  DialogType CurrentDialog() const;
  DialogType WaitingDialog() const { return queuedDialog ? queuedDialog->Type : DialogType::None; }
  /// True until the last has hidden.
  bool DialogShown() const { return static_cast<bool>(currentDialog); }
  /// Whether it has finished showing.
  bool IsDialogOfTypeShown(DialogType dialogType) const;

  /// A template that failed to load is not asked for again.
  Template<GenericDialog> GetDialogTemplateReference(DialogType dialogType);

 private:
  GenericDialog& Create(const Template<GenericDialog>& original, DialogType dialogType);
  void Present(GenericDialog& dialog, bool autoHide);
  void Dim(bool on);
  void UpdateDim();
  void HidingHandler(IVisualComponent& dialog);
  void HiddenHandler();

  std::map<DialogType, Template<GenericDialog>> TemplateLookup;
  Ref<ScreenDim> dialogBackground;
  Ref<GenericDialog> currentDialog;
  Ref<GenericDialog> queuedDialog;
  bool autoHideQueuedDialog = false;
  bool isDimWanted = false;
  bool isDimmedBehind = false;
};

}  // namespace Pelzo::Casino
