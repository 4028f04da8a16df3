#include "sandbox/machines/Catalogue.h"

#include <fmt/ranges.h>

#include <cctype>
#include <ranges>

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

  // A misspelt one would only be missing from the carousel, or open at once.
  std::vector<std::string> named = rules.at("carousel").at("titles");
  for (const auto& [id, level] : unlockLevels.items()) named.push_back(id);
  for (const std::string& id : named) {
    if (contains(id)) continue;
    throw std::runtime_error(fmt::format("The rules name the title \"{}\", but sandbox/machines/titles has only {}.",
                                         id, fmt::join(std::views::keys(*this), ", ")));
  }
}

std::string Catalogue::BundleOf(std::string prefix, const std::string& id) {
  for (const unsigned char letter : id) prefix += static_cast<char>(std::tolower(letter));
  return prefix;
}

}  // namespace Pelzo::Sandbox
