#include "casino/social/accounts/EntryChecks.h"

#include <algorithm>

#include "runtime/base/Text.h"

namespace Pelzo::Casino {
namespace {

using Fault = AccountDialog::DialogType;

constexpr int ShortestPassword = 6;

bool IsRunOf(std::string_view run, std::string_view signs) {
  const auto fits = [signs](char c) {
    return (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || signs.find(c) != signs.npos;
  };
  return !run.empty() && std::ranges::all_of(run, fits);
}

bool IsLocalRun(std::string_view run) { return IsRunOf(run, "!#$%&'*+/=?^_`{|}~-"); }

bool IsDomainLabel(std::string_view label) {
  return IsRunOf(label, "-") && !label.starts_with('-') && !label.ends_with('-');
}

bool IsEmailAddress(std::string_view email) {
  const auto sides = Split(ToLower(email), '@');
  if (sides.size() != 2) return false;
  const auto labels = Split(sides[1], '.');
  return std::ranges::all_of(Split(sides[0], '.'), IsLocalRun) && labels.size() > 1 &&
         std::ranges::all_of(labels, IsDomainLabel);
}

/// A character of four bytes counts twice.
int Utf16Length(std::string_view text) {
  const auto unitsBegunBy = [](unsigned char byte) { return byte >= 0xF0 ? 2 : (byte & 0xC0) != 0x80; };
  int length = 0;
  for (const char byte : text) length += unitsBegunBy(byte);
  return length;
}

}  // namespace

EntryFault ValidateEmailSubmission(std::string_view email) {
  return IsEmailAddress(email) ? EntryFault() : Fault::EmailInvalid;
}

EntryFault ValidateEmailSubmission(std::string_view email, std::string_view confirm) {
  return email == confirm ? ValidateEmailSubmission(email) : Fault::EmailMismatch;
}

EntryFault ValidatePasswordSubmission(std::string_view password, std::string_view confirm) {
  if (password != confirm) return Fault::PasswordMismatch;
  return Utf16Length(password) >= ShortestPassword ? EntryFault() : Fault::PasswordLength;
}

EntryFault ValidateNewEmail(std::string_view oldEmail, std::string_view newEmail, std::string_view confirm) {
  if (const EntryFault fault = ValidateEmailSubmission(newEmail, confirm)) return fault;
  return ToLower(newEmail) != ToLower(oldEmail) ? EntryFault() : Fault::EmailMatch;
}

EntryFault ValidateNewPassword(std::string_view oldPassword, std::string_view newPassword, std::string_view confirm) {
  return newPassword != oldPassword ? ValidatePasswordSubmission(newPassword, confirm) : Fault::PasswordsMatch;
}

}  // namespace Pelzo::Casino
