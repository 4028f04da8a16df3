#include "sandbox/house/House.h"

namespace Pelzo::Sandbox {

House::House(const std::filesystem::path& databaseFile, Clock clock, Scenario scenario)
    : clock(std::move(clock)), scenario(std::move(scenario)), database(databaseFile) {}

}  // namespace Pelzo::Sandbox
