#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

/// Facts about the machine that the client runs on.
namespace Pelzo::Device {

/// A random id, made at the first call and kept in the secure store. A guest's account hangs on it, so never log it.
/// The first call throws a sentence for the player when the id cannot be kept, as the next start would make another.
std::string Id();

std::string Model();
/// What its owner calls it.
std::string Name();
/// "Handheld" or "Desktop".
std::string Type();
/// Name and version: "Linux 6.1.0 x86_64".
std::string OperatingSystem();
std::string OperatingSystemFamily();

int SystemMemoryMegabytes();
/// The bytes that this process has allocated, and those that it has taken from the system for that.
std::int64_t AllocatedMemory();
std::int64_t ReservedMemory();
/// 0 when the graphics card does not tell.
int GraphicsMemoryMegabytes();
/// From 0 to 1, or -1 without a battery.
float BatteryLevel();
/// The local time's lead over UTC at this moment: negative west of Greenwich.
int UtcOffsetMilliseconds();

/// True unless the sound output has found no sound card.
bool SupportsAudio();
bool SupportsVibration();

/// Where a player's settings, secrets and caches belong. It needs no running application.
std::filesystem::path DefaultDataFolder();
/// The folder that the program was started from.
std::filesystem::path ProgramFolder();

}  // namespace Pelzo::Device
