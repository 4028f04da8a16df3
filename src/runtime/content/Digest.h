#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>

struct evp_md_ctx_st;

namespace Pelzo {

/// The identity of a file's bytes: the first 128 bits of their SHA-256.
class Digest {
 public:
  /// Works a digest out piece by piece.
  class Builder {
   public:
    Builder();
    void Append(std::string_view piece);
    Digest Finish();

   private:
    std::shared_ptr<evp_md_ctx_st> context;
  };

  static Digest Of(std::string_view bytes);
  /// Reads 32 hexadecimal digits. All zeros is no digest.
  static std::optional<Digest> Parse(std::string_view text);

  std::string Text() const;
  bool operator==(const Digest&) const = default;

 private:
  std::array<std::uint8_t, 16> bits{};
};

}  // namespace Pelzo
