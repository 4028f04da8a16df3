#include "sandbox/Whereabouts.h"

#include <fstream>

namespace Pelzo::Sandbox {

Whereabouts Whereabouts::ReadFrom(const std::filesystem::path& stateFolder) {
  Whereabouts read;
  std::ifstream file(stateFolder / "whereabouts");
  if (file >> read.gameAddress >> read.httpUrl >> read.certificateFile) return read;
  throw std::runtime_error("No sandbox has run in " + stateFolder.string() + ". Start pelzo-sandbox there first.");
}

void Whereabouts::WriteTo(const std::filesystem::path& stateFolder) const {
  std::ofstream file(stateFolder / "whereabouts");
  file << gameAddress << '\n' << httpUrl << '\n' << absolute(certificateFile) << std::endl;
  if (!file) throw std::runtime_error("The sandbox cannot write into " + stateFolder.string() + ".");
}

}  // namespace Pelzo::Sandbox
