#pragma once

#include <filesystem>
#include <string>

#include "sandbox/Json.h"

namespace Pelzo::Sandbox {

/// The folder sandbox/messages, from which the server fills its replies and pushes.
std::filesystem::path SamplesFolder();
/// A sample by its name in that folder, such as "events/LevelUp". The name never comes from a client.
Json Sample(std::string_view name);
/// The same as text, with a JSON merge patch laid over it: members replace the sample's, and null removes one.
std::string SampleText(std::string_view name, std::string_view patch = "{}");

}  // namespace Pelzo::Sandbox
