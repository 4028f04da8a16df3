/*
 * Shows one dialog at a time, with at most one more waiting for it to leave. ShowDialog presents a
 * new dialog at once if there is no current one; otherwise it queues the new one and hides the
 * current. When that has hidden, HiddenHandler presents the queued dialog, reports the old one and
 * destroys it. Templates are kept by type for reuse. The dim behind the dialogs depends on two
 * flags, whether a dialog wants it and whether something behind is dimmed already, and UpdateDim
 * combines them.
 */
#include "casino/lobby/dialogs/DialogController.h"

#include <boost/describe/enum_to_string.hpp>

#include "host/errors/ErrorLogger.h"
#include "runtime/core/Object.h"
#include "toolkit/assets/AssetTemplates.h"

namespace Pelzo::Casino {
namespace {

struct DialogTemplate {
  DialogType type;
  const char* name;
};

constexpr DialogTemplate DialogTemplates[] = {
    {DialogType::ErrorAssetLoad, "Dialog_Failure_AssetLoad"},
    {DialogType::ErrorConcurrency, "Dialog_Message_ReconnectConcurrency"},
    {DialogType::ErrorConnectionTimeout, "Dialog_Message_ReconnectTimeout"},
    {DialogType::ErrorGeneric, "Dialog_Failure_GenericError"},
    {DialogType::FacebookSignOut, "Dialog_Message_FacebookSignout"},
    {DialogType::GameLoadFailed, "Dialog_Message_GameLoadError"},
    {DialogType::GiftCardPrompt, "Dialog_Message_GiftCard"},
    {DialogType::IapFailedToInit, "Dialog_Failure_IAP_InitializeError"},
    {DialogType::LoggingIn, "Dialog_Processing_LoggingIn"},
    {DialogType::PromoLinkClaimed, "Dialog_Message_PromoLinkCollected"},
    {DialogType::PromoLinkExpired, "Dialog_Message_PromoLinkExpired"},
    {DialogType::PurchaseFailure, "Dialog_Failure_Purchase"},
    {DialogType::PurchasePending, "Dialog_Message_PurchasePending"},
    {DialogType::PurchaseProcessing, "Dialog_Processing_Purchase"},
    {DialogType::PurchaseSuccess, "Dialog_Success_Purchase"},
    {DialogType::Reconnecting, "Dialog_Processing_Reconnect"},
};

}  // namespace

PELZO_REGISTER(DialogController);

void DialogController::ShowDialog(DialogType dialogType, bool autoHide) {
  if (currentDialog && currentDialog->Type == dialogType) {
    // A dialog of this type that is on its way out is called back with its own AutoClose, not with
    // the autoHide passed in. One that is on show is left as it is.
    if (currentDialog->HiddenOrHiding()) Present(*currentDialog, currentDialog->AutoClose);
    return;
  }
  const Template<GenericDialog> original = GetDialogTemplateReference(dialogType);
  // Tested before anything is hidden or dropped, so a type without a template leaves the current
  // and the waiting dialog untouched.
  if (!original) {
    return ErrorLogger::Log(
        fmt::format("No asset found for dialog of type: {}", boost::describe::enum_to_string(dialogType, "unknown")));
  }
  if (!currentDialog) return Present(Create(original, dialogType), autoHide);

  // The latest request wins: with A on show and B waiting, a call for C destroys B unseen, and C
  // follows A.
  DropWaitingDialog();
  queuedDialog = Create(original, dialogType);
  autoHideQueuedDialog = autoHide;
  // Hiding comes last, because both handlers look at queuedDialog: if it were still empty, they
  // would take the dim off and present nothing.
  currentDialog->Hide();
}

void DialogController::HideDialog(DialogType dialogType) {
  if (currentDialog && currentDialog->Type == dialogType) currentDialog->Hide();
}

void DialogController::DropWaitingDialog() {
  if (const Ref<GenericDialog> dropped = std::exchange(queuedDialog, nullptr)) dropped->Owner().Destroy();
}

void DialogController::SetDimmedBehind(bool dimmed) {
  isDimmedBehind = dimmed;
  UpdateDim();
}

DialogType DialogController::CurrentDialog() const {
  // A dialog that is hiding counts as none here, although currentDialog holds it until
  // HiddenHandler runs.
  return currentDialog && currentDialog->ShownOrShowing() ? currentDialog->Type : DialogType::None;
}

bool DialogController::IsDialogOfTypeShown(DialogType dialogType) const {
  // Stricter than CurrentDialog, since a dialog that is still coming on does not count.
  return currentDialog && currentDialog->Type == dialogType && currentDialog->VisualState() == ComponentState::Shown;
}

Template<GenericDialog> DialogController::GetDialogTemplateReference(DialogType dialogType) {
  const DialogTemplate* row = std::ranges::find(DialogTemplates, dialogType, &DialogTemplate::type);
  // A type with no row in the table, such as None, ends here and gets no entry in the lookup.
  if (row == std::end(DialogTemplates)) return nullptr;
  const auto [kept, isNew] = TemplateLookup.try_emplace(dialogType);
  // Loaded on the first request for a type; later requests take the kept result.
  if (isNew) kept->second = LoadTemplate<GenericDialog>({CasinoAssetBundles::CasinoElements1, row->name});
  return kept->second;
}

GenericDialog& DialogController::Create(const Template<GenericDialog>& original, DialogType dialogType) {
  // The dim is made first, and so lies beneath every dialog.
  if (!dialogBackground) {
    dialogBackground = InstantiateTemplate<ScreenDim>({CasinoAssetBundles::CasinoElements3, "ScreenDim"}, &Owner());
  }
  GenericDialog& dialog = original.Instantiate(&Owner());
  dialog.Type = dialogType;
  dialog.ComponentHidingEvent += {this, &DialogController::HidingHandler};
  dialog.ComponentHiddenEvent += {this, &DialogController::HiddenHandler};
  return dialog;
}

void DialogController::Present(GenericDialog& dialog, bool autoHide) {
  currentDialog = dialog;
  // The answer that a dialog got before it was called back is not the answer to the new question.
  dialog.CloseMethod.reset();
  dialog.Show(autoHide);
  Dim(true);
}

void DialogController::Dim(bool on) {
  isDimWanted = on;
  UpdateDim();
}

void DialogController::UpdateDim() {
  if (dialogBackground) dialogBackground->SetShown(isDimWanted && !isDimmedBehind);
}

void DialogController::HidingHandler(IVisualComponent& dialog) {
  dialog.ComponentHidingEvent -= {this, &DialogController::HidingHandler};
  DialogHidingEvent(currentDialog->Type);
  // With a dialog queued, the dim stays on across the change. The second test covers a listener of
  // the event above that called ShowDialog for the same type and so brought this dialog back.
  if (!queuedDialog && CurrentDialog() == DialogType::None) Dim(false);
}

void DialogController::HiddenHandler() {
  // Both members are emptied before Present, which sets currentDialog to the next dialog; clearing
  // it afterwards would lose that one.
  const Ref<GenericDialog> hidden = std::exchange(currentDialog, nullptr);
  if (const Ref<GenericDialog> next = std::exchange(queuedDialog, nullptr)) {
    Present(*next, autoHideQueuedDialog);
  } else {
    Dim(false);
  }
  // Sent after the change, so a listener already finds the next dialog as the current one. The old
  // dialog is destroyed only afterwards, because its type and CloseMethod are still read here.
  DialogHiddenEvent(hidden->Type, hidden->CloseMethod);
  hidden->Owner().Destroy();
}

}  // namespace Pelzo::Casino
