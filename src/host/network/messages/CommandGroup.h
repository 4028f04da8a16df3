#pragma once

#include <algorithm>
#include <array>
#include <string_view>

namespace Pelzo {

/// Whether a command is in a group such as `ServerCommands::Logins`.
template <std::size_t Count>
constexpr bool IsOneOf(std::string_view command, const std::array<std::string_view, Count>& group) {
  return std::ranges::find(group, command) != group.end();
}

}  // namespace Pelzo
