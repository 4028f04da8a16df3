#pragma once

#include <optional>
#include <string>
#include <vector>

#include "runtime/describe/ValueReader.h"

/// The small words and numbers that clips and state machines are written with.
namespace Pelzo::Notation {

/// Stands for "end" until the clip's length is known.
constexpr float End = -1;

/// A number, or "true" and "false" as 1 and 0.
std::optional<double> Number(std::string_view text);
/// Seconds from 0 up, or "end". Anything else is reported at `reader`.
std::optional<float> Moment(std::string_view text, ValueReader& reader);
/// Takes the parentheses off a name that may lead nowhere, and says whether there were any.
bool TakeOptionalMark(std::string& name);

}  // namespace Pelzo::Notation
