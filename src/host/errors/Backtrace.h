#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Pelzo {

/// One line of a stack text, as the error-reporting service wants it.
struct StackFrame {
  /// The class, which the service groups by.
  std::string file;
  std::optional<int> line;
  std::string function;
  /// It lies in the application's own code: outside the reporter, the runtime and the libraries.
  bool isOwn = false;
};

/// Reads lines of the forms "Class:Method (at path:12)" and "  at Class.Method () in path:12". Empty ones are left out.
std::vector<StackFrame> ParseBacktrace(std::string_view stack);

}  // namespace Pelzo
