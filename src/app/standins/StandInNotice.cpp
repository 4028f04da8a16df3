/*
 * Tells the player of trouble in one dialog, whose Type decides what may happen next. Tell fills
 * it in from a table of wordings; messages from the server reach Tell through a command table, and
 * the lobby also calls it directly. When a dialog that asks the player to come back has been
 * closed, it turns into the reconnecting one and raises ReconnectEvent. That one has no button to
 * accept and goes when a login arrives.
 */
#include "app/standins/StandInNotice.h"

#include "host/network/messages/CommandTable.h"
#include "host/network/messages/ServerCommands.h"

namespace Pelzo::Casino {
namespace {

struct Wording {
  DialogType type;
  const char* title;
  const char* message;
};

// Tell uses the row it finds without a check, so each type that is passed to it needs one here.
constexpr Wording Wordings[] = {
    {DialogType::Reconnecting, "RECONNECTING", "The connection was lost.\nHold on, your coins are safe."},
    {DialogType::ErrorConnectionTimeout, "STILL THERE?", "You were away for a while.\nTap OK to play on."},
    {DialogType::ErrorConcurrency, "PLAYING ELSEWHERE", "You logged in on another device.\nTap OK to play here."},
    {DialogType::PurchaseFailure, "PURCHASE FAILED", "The purchase did not go through."},
    {DialogType::IapFailedToInit, "STORE CLOSED", "The store cannot be reached.\nPlease try again later."},
};

auto Telling(DialogType type) {
  return [type](StandInNotice& notice) { notice.Tell(type); };
}

void EndReconnecting(StandInNotice& notice) {
  // A login must not close a notice of another kind, such as a failed purchase the player hasn't
  // read yet.
  if (notice.Type == DialogType::Reconnecting) notice.Hide();
}

}  // namespace

PELZO_REGISTER(StandInNotice);

void StandInNotice::Describe(Description<StandInNotice>& d) {
  d.Base<UserPromptDialog>()
      .Field("title", &StandInNotice::title, Required)
      .Field("message", &StandInNotice::message, Required)
      .Field("spinner", &StandInNotice::spinner, Required)
      .Field("dim", &StandInNotice::dim);
}

void StandInNotice::Tell(DialogType type) {
  // Another text over a question to reconnect would change Type, and closing the dialog would then
  // no longer bring the player back.
  if (silenced || AsksToReconnect()) return;
  Type = type;
  const Wording& wording = *std::ranges::find(Wordings, type, &Wording::type);
  title->SetText(wording.title);
  message->SetText(wording.message);
  spinner->SetActive(type == DialogType::Reconnecting);
  AcceptButton->SetActive(type != DialogType::Reconnecting);
  if (dim) dim->Show();
  Show();
}

void StandInNotice::MakeWayForGood() {
  silenced = true;
  // Switched off rather than hidden, as ComponentHiding would take away the dim that the popup
  // still needs.
  Owner().SetActive(false);
  if (dim) dim->Show();
}

void StandInNotice::UpdateData(const INetworkData& received) {
  // Built once and shared by all notices, so its entries take the notice as an argument and hold
  // none.
  static const CommandTable<StandInNotice> commands{
      {ServerEvents::IdleError, Telling(DialogType::ErrorConnectionTimeout)},
      {ServerEvents::ConcurrencyError, Telling(DialogType::ErrorConcurrency)},
      {ServerEvents::PurchaseValidationFailure, Telling(DialogType::PurchaseFailure)},
      {ServerCommands::AuthenticateUser, EndReconnecting},
      {ServerCommands::Logins, EndReconnecting},
  };
  commands.Dispatch(*this, received);
}

void StandInNotice::ComponentHiding() {
  if (dim) dim->Hide();
  UserPromptDialog::ComponentHiding();
}

void StandInNotice::ComponentHidden() {
  // Has to be asked before Type is reset. The reset in turn has to come before Tell, which would
  // otherwise return at once.
  const bool reconnects = AsksToReconnect();
  Type = DialogType::None;
  UserPromptDialog::ComponentHidden();
  if (!reconnects) return;
  Tell(DialogType::Reconnecting);
  // Raised last, so that a login that follows straight away finds the reconnecting dialog and can
  // close it.
  ReconnectEvent();
}

bool StandInNotice::AsksToReconnect() const {
  return Type == DialogType::ErrorConnectionTimeout || Type == DialogType::ErrorConcurrency;
}

}  // namespace Pelzo::Casino
