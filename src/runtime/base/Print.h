#pragma once

#include <fmt/format.h>

#include <cstdio>

namespace Pelzo {

/// Prints to standard error. On a full disk, which may well hold what the program prints, `fmt::print` throws, and so
/// the program would end before it can tell anybody. This leaves out what cannot be written.
template <class... Args>
void Print(fmt::format_string<Args...> format, Args&&... args) {
  std::fputs(fmt::vformat(format, fmt::make_format_args(args...)).c_str(), stderr);
}

}  // namespace Pelzo
