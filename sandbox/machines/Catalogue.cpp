#include "sandbox/machines/Catalogue.h"

#include "sandbox/Files.h"
#include "sandbox/Folders.h"

namespace Pelzo::Sandbox {

Catalogue::Catalogue(const Json& rules) : unlockLevels(rules.at("unlockLevels")) {
  if (rules.value("madeUpMachines", false)) return;
  for (const auto& file : std::filesystem::directory_iterator(SourceFolder() / "machines/titles")) {
    const std::string id = file.path().stem();
    try {
      try_emplace(id, id, Json::parse(ReadFile(file.path()).value()));
    } catch (const std::exception& failure) {
      throw std::runtime_error(file.path().string() + " is no machine: " + failure.what());
    }
  }
}

}  // namespace Pelzo::Sandbox
