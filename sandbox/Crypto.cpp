#include "sandbox/Crypto.h"

#include <fcntl.h>
#include <fmt/ranges.h>
#include <openssl/pem.h>
#include <openssl/rand.h>
#include <openssl/x509v3.h>

#include <array>

#include "runtime/base/Owned.h"

namespace Pelzo::Sandbox {
namespace {

void Require(bool done, std::string_view what) {
  if (!done) throw std::runtime_error(fmt::format("The sandbox could not {}.", what));
}

const unsigned char* Bytes(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

std::string Hex(const auto& bytes) { return fmt::format("{:02x}", fmt::join(bytes, "")); }

Owned<X509, X509_free> SelfSigned(EVP_PKEY* key) {
  Owned<X509, X509_free> certificate(X509_new());
  X509_set_version(certificate.get(), X509_VERSION_3);
  ASN1_INTEGER_set(X509_get_serialNumber(certificate.get()), 1);
  // The computer's clock may be wrong today, or be set right while the server runs.
  ASN1_TIME_set_string_X509(X509_getm_notBefore(certificate.get()), "19700101000000Z");
  ASN1_TIME_set_string_X509(X509_getm_notAfter(certificate.get()), "99991231235959Z");
  X509_set_pubkey(certificate.get(), key);

  X509_NAME* name = X509_get_subject_name(certificate.get());
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, Bytes("Pelzo sandbox"), -1, -1, 0);
  X509_set_issuer_name(certificate.get(), name);

  for (const auto& [kind, value] : {std::pair(NID_subject_alt_name, "IP:127.0.0.1,DNS:localhost"),
                                    std::pair(NID_basic_constraints, "critical,CA:FALSE")}) {
    const Owned<X509_EXTENSION, X509_EXTENSION_free> extension(X509V3_EXT_conf_nid(nullptr, nullptr, kind, value));
    Require(extension && X509_add_ext(certificate.get(), extension.get(), -1), "describe its certificate");
  }
  Require(X509_sign(certificate.get(), key, EVP_sha256()), "sign its certificate");
  return certificate;
}

/// Whether clients take it today. Older sandboxes made some that begin or end at a date, and on a full disk empty ones.
bool IsGood(const std::filesystem::path& file) {
  const auto text = Own<BIO_free>(BIO_new_file(file.c_str(), "r"));
  const auto certificate = Own<X509_free>(text ? PEM_read_bio_X509(text.get(), nullptr, nullptr, nullptr) : nullptr);
  return certificate && X509_cmp_timeframe(nullptr, X509_get0_notBefore(certificate.get()),
                                           X509_get0_notAfter(certificate.get())) == 0;
}

/// Makes a file that only its owner may read, whole or not at all, as the next start takes what is there.
void Keep(const std::filesystem::path& file, const std::function<int(BIO*)>& write) {
  const std::filesystem::path draft = file.string() + ".draft";
  const int descriptor = open(draft.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
  Require(descriptor >= 0 && write(Own<BIO_free>(BIO_new_fd(descriptor, BIO_CLOSE)).get()), "write " + file.string());
  rename(draft, file);
}

}  // namespace

std::string Digest(std::string_view bytes) {
  std::array<unsigned char, 32> digest;
  Require(EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_sha256(), nullptr), "make a digest");
  return Hex(digest);
}

std::string PasswordDigest(std::string_view password, std::string_view salt) {
  constexpr int Rounds = 200'000;
  std::array<unsigned char, 32> digest;
  Require(PKCS5_PBKDF2_HMAC(password.data(), password.size(), Bytes(salt), salt.size(), Rounds, EVP_sha256(),
                            digest.size(), digest.data()),
          "make a password's digest");
  return Hex(digest);
}

std::string RandomText() {
  std::array<unsigned char, 16> bytes;
  Require(RAND_bytes(bytes.data(), bytes.size()) == 1, "get random bytes");
  return Hex(bytes);
}

Certificate Certificate::In(const std::filesystem::path& folder) {
  const Certificate kept{.file = folder / "certificate.pem", .keyFile = folder / "key.pem"};
  if (exists(kept.keyFile) && IsGood(kept.file)) return kept;

  const Owned<EVP_PKEY, EVP_PKEY_free> key(EVP_EC_gen("P-256"));
  Require(key != nullptr, "make a key");
  Keep(kept.keyFile,
       [&](BIO* file) { return PEM_write_bio_PrivateKey(file, key.get(), nullptr, nullptr, 0, nullptr, nullptr); });
  Keep(kept.file, [&](BIO* file) { return PEM_write_bio_X509(file, SelfSigned(key.get()).get()); });
  return kept;
}

}  // namespace Pelzo::Sandbox
