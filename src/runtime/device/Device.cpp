#include "runtime/device/Device.h"

#include <SDL.h>
#include <malloc.h>
#include <sys/utsname.h>

#include <ctime>

#include "runtime/base/Log.h"
#include "runtime/base/Owned.h"
#include "runtime/device/Files.h"
#include "runtime/device/SecureStore.h"
#include "runtime/sound/SoundOutput.h"

namespace Pelzo::Device {
namespace {

std::string FirstLineOf(const std::filesystem::path& file) {
  const auto text = ReadFile(file);
  return text ? text->substr(0, text->find('\n')) : "";
}

utsname System() {
  utsname system{};
  uname(&system);
  return system;
}

bool IsPhone() { return OperatingSystemFamily() == "Android" || OperatingSystemFamily() == "iOS"; }

}  // namespace

std::string Id() {
  constexpr auto Key = "DeviceId";
  SecureStore& secrets = SecureStore::Instance();
  const bool isKnown = secrets.Get(Key).has_value();
  std::string id = secrets.LastingId(Key);
  if (isKnown || secrets.IsSaved()) return id;
  throw std::runtime_error(
      fmt::format("The player's data in {} cannot be saved. See that its disk has room, and that the user who plays "
                  "may write there.",
                  App().GetOptions().dataFolder.string()));
}

std::string Model() {
  const std::string product = FirstLineOf("/sys/class/dmi/id/product_name");
  return product.empty() ? System().machine : product;
}

std::string Name() { return System().nodename; }

std::string Type() { return IsPhone() ? "Handheld" : "Desktop"; }

std::string OperatingSystem() {
  const utsname system = System();
  return fmt::format("{} {} {}", system.sysname, system.release, system.machine);
}

std::string OperatingSystemFamily() { return SDL_GetPlatform(); }

int SystemMemoryMegabytes() { return SDL_GetSystemRAM(); }

std::int64_t AllocatedMemory() {
  const auto heap = mallinfo2();
  return static_cast<std::int64_t>(heap.uordblks + heap.hblkhd);
}

std::int64_t ReservedMemory() {
  const auto heap = mallinfo2();
  return static_cast<std::int64_t>(heap.arena + heap.hblkhd);
}

int GraphicsMemoryMegabytes() {
  const std::string bytes = FirstLineOf("/sys/class/drm/card0/device/mem_info_vram_total");
  return static_cast<int>(std::atoll(bytes.c_str()) >> 20);
}

float BatteryLevel() {
  int percent = -1;
  SDL_GetPowerInfo(nullptr, &percent);
  return percent < 0 ? -1 : percent / 100.f;
}

int UtcOffsetMilliseconds() {
  tzset();  // The player may have travelled since the last call.
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  return static_cast<int>(local.tm_gmtoff * 1000);
}

bool SupportsAudio() {
  const SoundOutput* output = SoundOutput::Existing();
  return !output || output->HasSoundCard();
}

bool SupportsVibration() { return IsPhone(); }

std::filesystem::path DefaultDataFolder() {
  const auto folder = Own<SDL_free>(SDL_GetPrefPath("", "pelzo"));
  if (!folder) throw std::runtime_error(fmt::format("There is no folder for the player's data: {}.", SDL_GetError()));
  return folder.get();
}

std::filesystem::path ProgramFolder() {
  const auto folder = Own<SDL_free>(SDL_GetBasePath());
  if (!folder) throw std::runtime_error(fmt::format("The program's folder is not known: {}.", SDL_GetError()));
  return folder.get();
}

}  // namespace Pelzo::Device
