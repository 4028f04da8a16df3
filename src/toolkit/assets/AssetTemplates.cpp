#include "toolkit/assets/AssetTemplates.h"

#include <algorithm>
#include <cctype>

#include "host/errors/ErrorLogger.h"

namespace Pelzo {
namespace {

bool IsPlainName(std::string_view name) {
  const auto isPlain = [](unsigned char c) { return std::isalnum(c) || c == '_' || c == '-' || c == '.'; };
  return !name.empty() && std::ranges::all_of(name, isPlain) && name.find("..") == std::string_view::npos;
}

}  // namespace

bool CheckAssetId(const AssetId& id) {
  if (IsPlainName(id.BundleId) && IsPlainName(id.TemplateId) && id == AssetId(id.BundleId, id.TemplateId)) return true;
  ErrorLogger::Log(fmt::format(
      R"(Expected an asset id "bundle/Template" of letters, digits, "_", "-" and single dots, but got {:?}.)",
      id.Text));
  return false;
}

}  // namespace Pelzo
