#include "sandbox/Samples.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "sandbox/Files.h"
#include "sandbox/Folders.h"

namespace Pelzo::Sandbox {

std::filesystem::path SamplesFolder() { return SourceFolder() / "messages"; }

Json Sample(std::string_view name) {
  const auto path = SamplesFolder() / fmt::format("{}.json", name);
  const auto text = ReadFile(path);
  if (!text) throw std::runtime_error(fmt::format("The sample message {} is missing.", path.string()));
  return Json::parse(*text);
}

std::string SampleText(std::string_view name, std::string_view patch) {
  Json sample = Sample(name);
  sample.merge_patch(Json::parse(patch));
  return sample.dump();
}

}  // namespace Pelzo::Sandbox
