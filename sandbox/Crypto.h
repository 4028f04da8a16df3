#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace Pelzo::Sandbox {

/// SHA-256, as 64 hexadecimal digits.
std::string Digest(std::string_view bytes);
/// A digest that is slow to make, for passwords.
std::string PasswordDigest(std::string_view password, std::string_view salt);
/// 32 hexadecimal digits that cannot be guessed.
std::string RandomText();

/// The server's TLS identity, for 127.0.0.1 and localhost.
struct Certificate {
  /// The one kept in a folder; it is made at the first call.
  static Certificate In(const std::filesystem::path& folder);

  std::filesystem::path file;
  std::filesystem::path keyFile;
};

}  // namespace Pelzo::Sandbox
