#pragma once

#include <string>
#include <string_view>

namespace Pelzo {

/// Turns the fraction of a move's time that has passed into the fraction of its way, which may overshoot.
using Easing = float (*)(float fraction);

/// The easing that files call by this name, or null.
Easing FindEasing(std::string_view name);
/// All names, for a message.
std::string EasingNames();

}  // namespace Pelzo
