/*
 * Looks easings up by name in one table, which also supplies the names for messages, so a new row
 * serves both.
 */
#include "runtime/animation/Easing.h"

#define GLM_ENABLE_EXPERIMENTAL
#include <glm/gtx/easing.hpp>

namespace Pelzo {
namespace {

// "step" stays at 0 for the whole move, so a value holds until the next key is reached and then
// jumps.
constexpr std::pair<std::string_view, Easing> Easings[] = {
    {"linear", [](float t) { return t; }},
    {"step", [](float) { return 0.f; }},
    {"easeIn", [](float t) { return glm::cubicEaseIn(t); }},
    {"easeOut", [](float t) { return glm::cubicEaseOut(t); }},
    {"easeInOut", [](float t) { return glm::sineEaseInOut(t); }},
    {"backIn", [](float t) { return glm::backEaseIn(t); }},
    {"backOut", [](float t) { return glm::backEaseOut(t); }},
    {"bounceOut", [](float t) { return glm::bounceEaseOut(t); }},
    {"elasticOut", [](float t) { return glm::elasticEaseOut(t); }},
};

}  // namespace

Easing FindEasing(std::string_view name) {
  for (const auto& [each, easing] : Easings) {
    if (each == name) return easing;
  }
  // Callers must test for null before they call the result.
  return nullptr;
}

std::string EasingNames() {
  std::string names;
  for (const auto& [name, easing] : Easings) names.append(names.empty() ? "" : ", ").append(name);
  return names;
}

}  // namespace Pelzo
