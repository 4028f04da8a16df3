#pragma once

#include "runtime/content/ContentError.h"
#include "runtime/device/Files.h"

namespace Pelzo {

// The content build cannot go on without a file, so these throw.

inline std::string MustRead(const std::filesystem::path& file) {
  if (auto bytes = ReadFile(file)) return std::move(*bytes);
  throw ContentError("The file \"{}\" cannot be read.", file.string());
}

inline void MustWrite(const std::filesystem::path& file, std::string_view bytes) {
  if (const std::error_code error = WriteFileAtomically(file, bytes, {.durable = false})) {
    throw ContentError("The file \"{}\" cannot be written: {}.", file.string(), error.message());
  }
}

}  // namespace Pelzo
