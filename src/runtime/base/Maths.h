#pragma once

#include <algorithm>
#include <cstdint>
#include <glm/glm.hpp>
#include <optional>
#include <string_view>

namespace Pelzo {

/// Everywhere, on the screen too, x points right, y up and z away from the viewer.
using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Matrix = glm::mat4;

/// A rectangle by its lower left corner and its size.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  static Rect Between(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }
  Vec2 Min() const { return {x, y}; }
  Vec2 Max() const { return {x + width, y + height}; }
  Vec2 Size() const { return {width, height}; }
  Vec2 Center() const { return At({0.5f, 0.5f}); }
  /// The point at a fraction of the way from the lower left to the upper right corner.
  Vec2 At(Vec2 fraction) const { return Min() + Size() * fraction; }
  bool Contains(Vec2 point) const {
    return point.x >= x && point.y >= y && point.x < x + width && point.y < y + height;
  }
  bool IsEmpty() const { return !(width > 0 && height > 0); }
  /// What both cover, which may be empty.
  Rect Intersection(const Rect& other) const {
    const Vec2 min = glm::max(Min(), other.Min());
    return Between(min, glm::max(min, glm::min(Max(), other.Max())));
  }
  bool operator==(const Rect&) const = default;
};

/// A colour with channels from 0 to 1, not premultiplied. It is white unless told otherwise.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  static constexpr Color FromBytes(int r, int g, int b, int a = 255) {
    return {r / 255.f, g / 255.f, b / 255.f, a / 255.f};
  }
  /// Reads "#RRGGBB" or "#RRGGBBAA".
  static std::optional<Color> Parse(std::string_view text);
  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  Color operator*(const Color& tint) const { return {r * tint.r, g * tint.g, b * tint.b, a * tint.a}; }
  bool operator==(const Color&) const = default;
};

inline float Clamp01(float value) { return std::clamp(value, 0.f, 1.f); }

/// Interpolates, with `t` held between 0 and 1.
template <class T>
T Lerp(const T& from, const T& to, float t) {
  return glm::mix(from, to, Clamp01(t));
}

/// Moves towards a target like a critically damped spring, without passing it. The caller keeps `velocity`.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime);

}  // namespace Pelzo
