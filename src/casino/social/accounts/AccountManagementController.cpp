#include "casino/social/accounts/AccountManagementController.h"

#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"
#include "runtime/core/Object.h"

namespace Pelzo::Casino {

using Accounts = AccountManagementController;

PELZO_REGISTER(AccountManagementController);

void Accounts::Describe(Description<Accounts>& d) {
  d.Field("addEmailScreen", &Accounts::addEmailScreen, Required)
      .Field("addPasswordScreen", &Accounts::addPasswordScreen, Required)
      .Field("emailLoginScreen", &Accounts::emailLoginScreen, Required)
      .Field("forgotPasswordScreen", &Accounts::forgotPasswordScreen, Required)
      .Field("switchAccountScreen", &Accounts::switchAccountScreen, Required)
      .Field("updateEmailScreen", &Accounts::updateEmailScreen, Required)
      .Field("updatePasswordScreen", &Accounts::updatePasswordScreen, Required)
      .Field("verifyEmailScreen", &Accounts::verifyEmailScreen, Required)
      .Field("cancelButton", &Accounts::cancelButton, Required)
      .Field("forgotPasswordButton", &Accounts::forgotPasswordButton, Required)
      .Field("resendEmailButton", &Accounts::resendEmailButton, Required)
      .Field("dialog", &Accounts::dialog, Required)
      .Field("dialogBackground", &Accounts::dialogBackground, Required);
}

void Accounts::SetScreen(AccountScreen screen) {
  previousScreen = std::exchange(currentScreen, screen);
  CurrentSubComponent = RulesOf(screen).view;
}

void Accounts::UpdateData(const INetworkData& receivedData) {
  static const CommandTable<Accounts> commands{
      {ServerCommands::Logins, &Accounts::LoginHandler},
      {ServerCommands::CheckEmail, &Accounts::EmailCheckedHandler},
      {ServerCommands::AddEmail, &Accounts::EmailAddedHandler},
      {ServerCommands::UpdateEmail, &Accounts::EmailUpdatedHandler},
      {ServerCommands::UpdatePassword, [](Accounts& a) { a.ShowDialog(Dialog::PasswordUpdated); }},
      {ServerCommands::ForgotPassword, [](Accounts& a) { a.ShowDialog(Dialog::PasswordReset); }},
      {ServerCommands::ResendVerificationEmail, [](Accounts& a) { a.ShowDialog(Dialog::VerificationEmailSent); }},
  };
  commands.Dispatch(*this, receivedData);
}

void Accounts::HandleServerError(const INetworkData& errorData) {
  static const CommandTable<Accounts> commands{
      {ServerCommands::CheckEmail, &Accounts::Unlock},
      {ServerCommands::AddEmail, &Accounts::AddEmailFailedHandler},
      {ServerCommands::ForgotPassword, [](Accounts& a) { a.ShowDialog(Dialog::EmailNotFound); }},
      {ServerCommands::LoginEmail, [](Accounts& a) { a.ShowDialog(Dialog::EmailLoginFailed); }},
      {{ServerCommands::UpdateEmail, ServerCommands::UpdatePassword},
       [](Accounts& a) { a.ShowDialog(Dialog::PasswordIncorrect); }},
  };
  commands.Dispatch(*this, errorData);
}

void Accounts::Unlock() {
  cancelButton->Enable();
  forgotPasswordButton->Enable();
  for (EntryForm* form : Forms()) form->EnableAfterProcessing();
}

OpenAnalytic* Accounts::GetOpenAnalytic() const { return Owner().Find<OpenAnalytic>(); }

CloseAnalytic* Accounts::GetCloseAnalytic() const { return Owner().Find<CloseAnalytic>(); }

void Accounts::SubComponentShowingHandler() {
  SubComponentManager::SubComponentShowingHandler();
  const std::vector<Ref<Pressable>> shown = RulesOf(currentScreen).buttons;
  for (const auto& button : {cancelButton, forgotPasswordButton, resendEmailButton}) {
    button->SetActive(std::ranges::count(shown, button) > 0);
    button->Enable();
  }
  Unlock();
  if (OpenAnalytic* analytic = GetOpenAnalytic()) analytic->Send();
}

void Accounts::SubComponentShownHandler() {
  if (OpenAnalytic* analytic = GetOpenAnalytic()) analytic->Auto = false;
  SubComponentManager::SubComponentShownHandler();
}

void Accounts::SubComponentHidingHandler() {
  SubComponentManager::SubComponentHidingHandler();
  if (CloseAnalytic* analytic = GetCloseAnalytic()) analytic->Send();
}

void Accounts::EnableStep() {
  const auto listen = [this](Event<>& event, auto handler) { whileEnabled.Add(event, {this, handler}); };
  listen(cancelButton->ClickEvent, &Accounts::CancelClickedHandler);
  listen(forgotPasswordButton->ClickEvent, [this] { TransitionScreens(AccountScreen::ForgotPassword, true); });
  listen(resendEmailButton->ClickEvent, &Accounts::ResendVerificationEmailClickedHandler);
  for (EntryForm* form : Forms()) {
    listen(form->FormSubmittedEvent, [this] { (this->*RulesOf(currentScreen).submit)(); });
  }
  listen(switchAccountScreen->FacebookLoginEvent, [this] { FacebookLoginEvent(); });
  listen(switchAccountScreen->GuestLoginEvent, [this] { SwitchAccountCancelledEvent(); });
  listen(switchAccountScreen->SwitchAccountEvent, &Accounts::SwitchAccountHandler);
  whileEnabled.Add(dialog->ComponentHidingEvent, {this, [this] { dialogBackground->SetShown(false); }});
  whileEnabled.Add(dialog->DialogClosedEvent, {this, &Accounts::DialogClosedHandler});
}

void Accounts::DisableStep() {
  if (App().IsQuitting()) return;
  dialog->Owner().SetActive(false);
  dialogBackground->Owner().SetActive(false);
  for (EntryForm* form : Forms()) form->ResetInput();
}

Accounts::ScreenRules Accounts::RulesOf(AccountScreen screen) const {
  using enum AccountScreen;
  switch (screen) {
    case None:
      return {};
    case AddEmail:
      return {addEmailScreen.Get(), {cancelButton}, &Accounts::AddEmailSubmittedHandler};
    case AddPassword:
      return {addPasswordScreen.Get(), {cancelButton}, &Accounts::AddPasswordSubmittedHandler};
    case EmailLogin:
      return {
          emailLoginScreen.Get(), {cancelButton, forgotPasswordButton}, &Accounts::EmailLoginHandler, SwitchAccounts};
    case ForgotPassword:
      return {forgotPasswordScreen.Get(), {cancelButton}, &Accounts::ForgotPasswordSubmittedHandler, previousScreen};
    case SwitchAccounts:
      return {switchAccountScreen.Get()};
    case UpdateEmail:
      return {updateEmailScreen.Get(), {cancelButton, forgotPasswordButton}, &Accounts::UpdateEmailSubmittedHandler};
    case UpdatePassword:
      return {
          updatePasswordScreen.Get(), {cancelButton, forgotPasswordButton}, &Accounts::UpdatePasswordSubmittedHandler};
    case VerifyEmail:
      return {verifyEmailScreen.Get(), {resendEmailButton}};
  }
  return {};
}

std::vector<EntryForm*> Accounts::Forms() const { return Owner().FindAllInChildren<EntryForm>(); }

void Accounts::TransitionScreens(AccountScreen nextScreen, bool savePreviousScreen) {
  if (HiddenOrHiding()) return;
  if (nextScreen == AccountScreen::None) return Hide();
  previousScreen = savePreviousScreen ? currentScreen : AccountScreen::None;
  SwapSubComponent(*RulesOf(currentScreen = nextScreen).view);
}

void Accounts::ShowDialog(Dialog type) {
  if (HiddenOrHiding()) return;
  dialog->SetDialogType(type, validatedEmailAddress);
  dialog->Show();
  dialogBackground->SetShown(true);
}

void Accounts::DialogClosedHandler(Dialog type, std::optional<bool> accepted) {
  Unlock();
  if (accepted == false) return;
  if (type == Dialog::ConfirmSwitch) TransitionScreens(AccountScreen::EmailLogin);
  if (type == Dialog::EmailAdded) TransitionScreens(AccountScreen::VerifyEmail);
  if (type == Dialog::PasswordReset) TransitionScreens(previousScreen);
  if (type == Dialog::VerificationEmailSent) resendEmailButton->Enable();
  if (type == Dialog::ConfirmExit || type == Dialog::EmailUpdated || type == Dialog::PasswordUpdated) Hide();
}

void Accounts::CancelClickedHandler() {
  if (currentScreen == AccountScreen::AddPassword) return ShowDialog(Dialog::ConfirmExit);
  TransitionScreens(RulesOf(currentScreen).back);
}

void Accounts::ResendVerificationEmailClickedHandler() {
  resendEmailButton->Disable();
  ResendVerificationEmailEvent(currentEmailAddress);
}

void Accounts::SwitchAccountHandler() {
  if (emailAdded || facebookMerged) return TransitionScreens(AccountScreen::EmailLogin);
  ShowDialog(Dialog::ConfirmSwitch);
}

bool Accounts::Submit(EntryForm& form, EntryFault fault) {
  cancelButton->Disable();
  forgotPasswordButton->Disable();
  if (fault) {
    ShowDialog(*fault);
  } else {
    form.DisableWhileProcessing();
  }
  return !fault;
}

void Accounts::AddEmailSubmittedHandler() {
  EntryForm& form = *addEmailScreen;
  if (const EntryFault fault = ValidateEmailSubmission(form.Entry(), form.Confirmation())) return ShowDialog(*fault);
  Submit(form, {});
  CheckEmailEvent(validatedEmailAddress = form.Entry());
}

void Accounts::AddPasswordSubmittedHandler() {
  EntryForm& form = *addPasswordScreen;
  if (!Submit(form, ValidatePasswordSubmission(form.Entry(), form.Confirmation()))) return;
  CreateEmailAccountEvent(validatedEmailAddress, form.Entry());
}

void Accounts::EmailLoginHandler() {
  EntryForm& form = *emailLoginScreen;
  if (Submit(form, std::nullopt)) EmailLoginEvent(form.Entry(), form.EnteredPassword());
}

void Accounts::ForgotPasswordSubmittedHandler() {
  EntryForm& form = *forgotPasswordScreen;
  if (Submit(form, ValidateEmailSubmission(form.Entry()))) ForgotPasswordEvent(form.Entry());
}

void Accounts::UpdateEmailSubmittedHandler() {
  EntryForm& form = *updateEmailScreen;
  if (!Submit(form, ValidateNewEmail(currentEmailAddress, form.Entry(), form.Confirmation()))) return;
  UpdateEmailEvent(currentEmailAddress, form.EnteredPassword(), form.Entry());
}

void Accounts::UpdatePasswordSubmittedHandler() {
  EntryForm& form = *updatePasswordScreen;
  if (!Submit(form, ValidateNewPassword(form.EnteredPassword(), form.Entry(), form.Confirmation()))) return;
  UpdatePasswordEvent(currentEmailAddress, form.EnteredPassword(), form.Entry());
}

void Accounts::LoginHandler(const INetworkData& reply) {
  auto email = reply.Try<std::string>("data.player.loginEmail");
  if (email && email->empty()) email.reset();
  facebookMerged = reply.Bool("data.player.alreadyMerged") || reply.Bool("data.wasMerged");
  emailLoginScreen->SetEmailAddress(email);
  if (email) {
    emailAdded = true;
    SetCurrentEmailAddress(*email);
  }
}

void Accounts::EmailCheckedHandler(const INetworkData& reply) {
  if (!reply.Bool("data.available")) return ShowDialog(Dialog::EmailAlreadyExists);
  addPasswordScreen->SetEmailAddress(validatedEmailAddress);
  TransitionScreens(AccountScreen::AddPassword, true);
}

void Accounts::EmailAddedHandler(const INetworkData& reply) {
  emailAdded = true;
  SetCurrentEmailAddress(reply.Text("data.email"));
  emailLoginScreen->SetEmailAddress(currentEmailAddress);
  ShowDialog(Dialog::EmailAdded);
}

void Accounts::EmailUpdatedHandler(const INetworkData& reply) {
  SetCurrentEmailAddress(reply.Text("data.email"));
  ShowDialog(Dialog::EmailUpdated);
}

void Accounts::AddEmailFailedHandler() {
  ShowDialog(Dialog::EmailAlreadyExists);
  addPasswordScreen->ResetInput();
  TransitionScreens(AccountScreen::AddEmail);
}

void Accounts::SetCurrentEmailAddress(const std::string& email) {
  currentEmailAddress = email;
  updateEmailScreen->SetEmailAddress(email);
  updatePasswordScreen->SetEmailAddress(email);
  verifyEmailScreen->SetEmailAddress(email);
}

}  // namespace Pelzo::Casino
