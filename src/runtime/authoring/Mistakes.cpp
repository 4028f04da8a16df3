/*
 * Keys each mistake by file, line and message, which drops repeated ones and sorts the report.
 * Once a template is missing, ordinary mistakes are no longer taken, but those gathered before it
 * stay.
 */
#include "runtime/authoring/Mistakes.h"

#include <fmt/format.h>

namespace Pelzo {

void Mistakes::Add(const Origin& origin, const std::string& place, const std::string& message) {
  if (!isTemplateMissing) Keep(origin, place, message);
}

void Mistakes::AddMissingTemplate(const Origin& origin, const std::string& place, const std::string& message) {
  isTemplateMissing = true;
  Keep(origin, place, message);
}

void Mistakes::Keep(const Origin& origin, const std::string& place, const std::string& message) {
  // The shortest way to a line is that through the template that wrote it.
  std::string& kept = places.try_emplace({origin.file.string(), origin.line, message}, place).first->second;
  // Fewer slashes make the shorter way: "Title" replaces "Menu/Title", and of equally short ones
  // the first stays.
  if (std::ranges::count(place, '/') < std::ranges::count(kept, '/')) kept = place;
}

std::string Mistakes::Text() const {
  std::string text;
  for (const auto& [mistake, place] : places) {
    const auto& [file, line, message] = mistake;
    text += fmt::format("{}:{}: {}{}{}\n", file, line, place, place.empty() ? "" : ": ", message);
  }
  return text;
}

}  // namespace Pelzo
