#pragma once

#include <filesystem>
#include <optional>
#include <string>

namespace Pelzo::Sandbox {

/// The bytes of a regular file, or nothing.
std::optional<std::string> ReadFile(const std::filesystem::path& path);

}  // namespace Pelzo::Sandbox
