#pragma once

#include <fmt/format.h>

#include <stdexcept>
#include <string>
#include <vector>

namespace Pelzo {

/// Content that cannot be used: a damaged bundle, or a mistake in a file.
class ContentError : public std::runtime_error {
 public:
  template <class... Args>
  explicit ContentError(fmt::format_string<Args...> format, Args&&... args)
      : std::runtime_error(fmt::vformat(format, fmt::make_format_args(args...))) {}
};

/// The end of a message about a wrong name: ` Did you mean "Title"?`, or the choices when none of them is close and the
/// message has not `listed` them already. Empty when there is nothing to choose from.
std::string DidYouMean(std::string_view written, const std::vector<std::string>& valid, bool listed = false);

}  // namespace Pelzo
