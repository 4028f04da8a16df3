#pragma once

#include "casino/social/accounts/AccountDialog.h"

namespace Pelzo::Casino {

/// The dialog that tells what is wrong with an entry. None when it is good.
using EntryFault = std::optional<AccountDialog::DialogType>;

EntryFault ValidateEmailSubmission(std::string_view email);
EntryFault ValidateEmailSubmission(std::string_view email, std::string_view confirm);
EntryFault ValidatePasswordSubmission(std::string_view password, std::string_view confirm);
EntryFault ValidateNewEmail(std::string_view oldEmail, std::string_view newEmail, std::string_view confirm);
EntryFault ValidateNewPassword(std::string_view oldPassword, std::string_view newPassword, std::string_view confirm);

}  // namespace Pelzo::Casino
