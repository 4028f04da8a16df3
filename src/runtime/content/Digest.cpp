/*
 * Hashes bytes with OpenSSL and keeps the front of the result, and turns a digest into text and
 * back.
 */
#include "runtime/content/Digest.h"

#include <fmt/ranges.h>
#include <openssl/evp.h>

#include <algorithm>
#include <boost/algorithm/hex.hpp>
#include <cctype>

namespace Pelzo {

Digest::Builder::Builder() : context(EVP_MD_CTX_new(), EVP_MD_CTX_free) {
  EVP_DigestInit_ex(context.get(), EVP_sha256(), nullptr);
}

void Digest::Builder::Append(std::string_view piece) { EVP_DigestUpdate(context.get(), piece.data(), piece.size()); }

// Finalizes the context, so no `Append` may follow. The 32 bytes of SHA-256 land in a larger
// buffer, of which the first 16 are kept.
Digest Digest::Builder::Finish() {
  std::array<std::uint8_t, EVP_MAX_MD_SIZE> whole{};
  EVP_DigestFinal_ex(context.get(), whole.data(), nullptr);
  Digest digest;
  std::copy_n(whole.begin(), digest.bits.size(), digest.bits.begin());
  return digest;
}

Digest Digest::Of(std::string_view bytes) {
  Builder builder;
  builder.Append(bytes);
  return builder.Finish();
}

std::optional<Digest> Digest::Parse(std::string_view text) {
  Digest digest;
  const auto isDigit = [](unsigned char c) { return std::isxdigit(c) != 0; };
  // The length has to be right before `unhex` runs, as it writes a byte for every two digits and
  // knows no bounds of `bits`.
  if (text.size() != 2 * digest.bits.size() || !std::ranges::all_of(text, isDigit)) return std::nullopt;
  boost::algorithm::unhex(text.begin(), text.end(), digest.bits.data());
  return digest == Digest() ? std::nullopt : std::optional(digest);
}

std::string Digest::Text() const { return fmt::format("{:02x}", fmt::join(bits, "")); }

}  // namespace Pelzo
