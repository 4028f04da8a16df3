/*
 * Keeps an id whole beside its parts: "lobby/Banner/x" gives the bundle "lobby" and the template
 * "Banner", while `Text` still ends in "/x".
 */
#include "integration/AssetId.h"

#include <fmt/format.h>

#include "runtime/base/Text.h"

namespace Pelzo {

AssetId::AssetId(std::string_view text) : Text(text) {
  const std::vector<std::string> pieces = Split(text, '/');
  BundleId = pieces[0];
  if (pieces.size() > 1) TemplateId = pieces[1];
}

AssetId::AssetId(std::string_view bundle, std::string_view templateName)
    : Text(fmt::format("{}/{}", bundle, templateName)), BundleId(bundle), TemplateId(templateName) {}

}  // namespace Pelzo
