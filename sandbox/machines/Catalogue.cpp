#include "sandbox/machines/Catalogue.h"

#include <cctype>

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

std::string Catalogue::BundleOf(std::string prefix, const std::string& id) {
  for (const unsigned char letter : id) prefix += static_cast<char>(std::tolower(letter));
  return prefix;
}

}  // namespace Pelzo::Sandbox
