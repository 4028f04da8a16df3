#pragma once

#include <string>

namespace Pelzo {

/// The calls that led here, innermost first, one a line: "Casino.LoadScreen:SetState (at src/host/LoadScreen.cpp:42)".
/// Library frames and the log's own are left out.
std::string CurrentStack();

/// The same for the place where this thread last threw.
std::string StackOfLastThrow();

}  // namespace Pelzo
