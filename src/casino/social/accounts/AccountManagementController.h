#pragma once

#include "casino/lobby/ViewRoles.h"
#include "casino/social/accounts/EntryChecks.h"
#include "casino/social/accounts/EntryForm.h"
#include "casino/social/accounts/SwitchAccountScreen.h"
#include "casino/social/accounts/VerifyEmailScreen.h"
#include "host/network/messages/IDataUpdate.h"
#include "toolkit/popups/SubComponentManager.h"
#include "toolkit/widgets/ScreenDim.h"

namespace Pelzo::Casino {

/// The host of the screens of a player's e-mail account. It checks what is typed, reports each request as an event, and
/// turns the server's answer into the next screen or a dialog. Closing it wipes all that was typed.
class AccountManagementController : public SubComponentManager,
                                    public IAccountManagement,
                                    public IDataUpdate,
                                    public IPlayerKeeper {
 public:
  using Text = const std::string&;

  static void Describe(Description<AccountManagementController>& d);

  // Their texts are an address, then a password, then what is to replace one of them.
  Event<Text> CheckEmailEvent;
  Event<Text, Text> CreateEmailAccountEvent;
  Event<Text, Text> EmailLoginEvent;
  Event<Text> ForgotPasswordEvent;
  Event<Text> ResendVerificationEmailEvent;
  Event<Text, Text, Text> UpdateEmailEvent;
  Event<Text, Text, Text> UpdatePasswordEvent;
  Event<> FacebookLoginEvent;
  Event<> SwitchAccountCancelledEvent;

  /// Chooses what the next `Show` shows.
  void SetScreen(AccountScreen screen) override;
  void UpdateData(const INetworkData& receivedData) override;
  void HandleServerError(const INetworkData& errorData);
  void ForgetPlayer() override { emailAdded = false; }
  /// Lets the player go on after a request. A mail that could not be sent is offered again only with the next showing.
  void Unlock();

  OpenAnalytic* GetOpenAnalytic() const override;
  CloseAnalytic* GetCloseAnalytic() const override;

 protected:
  void SubComponentShowingHandler() override;
  void SubComponentShownHandler() override;
  void SubComponentHidingHandler() override;

  void EnableStep() override;
  void DisableStep() override;

 private:
  using Dialog = AccountDialog::DialogType;

  /// What is particular to a screen.
  struct ScreenRules {
    AccountScreenView* view = nullptr;
    /// Those that it shows of the buttons that all screens share.
    std::vector<Ref<Pressable>> buttons;
    void (AccountManagementController::*submit)() = nullptr;
    /// Where Cancel leads. `None` closes the host.
    AccountScreen back = AccountScreen::None;
  };

  // Screens and dialogs. An answer that comes when the player has left brings neither.
  ScreenRules RulesOf(AccountScreen screen) const;
  std::vector<EntryForm*> Forms() const;
  void TransitionScreens(AccountScreen nextScreen, bool savePreviousScreen = false);
  void ShowDialog(Dialog type);
  void DialogClosedHandler(Dialog type, std::optional<bool> accepted);

  // What the player does.
  void CancelClickedHandler();
  void ResendVerificationEmailClickedHandler();
  void SwitchAccountHandler();
  /// Shows the fault, or else locks the form for its request. Says whether that is to be made.
  bool Submit(EntryForm& form, EntryFault fault);
  void AddEmailSubmittedHandler();
  void AddPasswordSubmittedHandler();
  void EmailLoginHandler();
  void ForgotPasswordSubmittedHandler();
  void UpdateEmailSubmittedHandler();
  void UpdatePasswordSubmittedHandler();

  // What the server answers.
  void LoginHandler(const INetworkData& reply);
  void EmailCheckedHandler(const INetworkData& reply);
  void EmailAddedHandler(const INetworkData& reply);
  void EmailUpdatedHandler(const INetworkData& reply);
  void AddEmailFailedHandler();
  void SetCurrentEmailAddress(const std::string& email);

  Ref<EntryForm> addEmailScreen;
  Ref<EntryForm> addPasswordScreen;
  Ref<EntryForm> emailLoginScreen;
  Ref<EntryForm> forgotPasswordScreen;
  Ref<SwitchAccountScreen> switchAccountScreen;
  Ref<EntryForm> updateEmailScreen;
  Ref<EntryForm> updatePasswordScreen;
  Ref<VerifyEmailScreen> verifyEmailScreen;
  Ref<Pressable> cancelButton;
  Ref<Pressable> forgotPasswordButton;
  Ref<Pressable> resendEmailButton;
  Ref<AccountDialog> dialog;
  Ref<ScreenDim> dialogBackground;

  AccountScreen currentScreen = AccountScreen::None;
  AccountScreen previousScreen = AccountScreen::None;
  std::string currentEmailAddress;
  /// On its way from the screen for the address to that for the password.
  std::string validatedEmailAddress;
  /// With either, the player can come back to this account after a switch.
  bool emailAdded = false;
  bool facebookMerged = false;
};

}  // namespace Pelzo::Casino
