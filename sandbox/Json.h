#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

namespace Pelzo::Sandbox {

using Json = nlohmann::ordered_json;

/// Reads a text from outside, in a time that grows with its length. Whatever is not a JSON object of a sane shape gives
/// an empty object.
Json ParseObject(std::string_view text);
/// The value at a path such as "params.BetInformation.MaxBet", or null.
const Json& At(const Json& root, std::string_view path);
/// The text at a path; empty when something else stands there.
std::string TextAt(const Json& root, std::string_view path);

}  // namespace Pelzo::Sandbox
