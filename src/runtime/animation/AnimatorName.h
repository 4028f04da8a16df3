#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Pelzo {

/// The name of a state or parameter, or its hash. It is an argument type: it does not keep the text alive.
struct AnimatorName {
  /// FNV-1a. It is the same in every build, so files may hold such hashes.
  static constexpr int Hash(std::string_view text) {
    std::uint32_t hash = 2166136261u;
    for (const char letter : text) hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619u;
    return static_cast<int>(hash);
  }

  constexpr AnimatorName(int hash) : hash(hash) {}
  constexpr AnimatorName(std::string_view text) : hash(Hash(text)), text(text) {}
  constexpr AnimatorName(const char* text) : AnimatorName(std::string_view(text)) {}
  AnimatorName(const std::string& text) : AnimatorName(std::string_view(text)) {}

  /// For a message.
  std::string Spelled() const { return text.empty() ? "#" + std::to_string(hash) : std::string(text); }

  int hash;
  std::string_view text;
};

}  // namespace Pelzo
