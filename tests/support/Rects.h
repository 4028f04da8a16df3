#pragma once

#include "runtime/core/Object.h"
#include "runtime/core/UiRect.h"
#include "runtime/drawing/Image.h"

namespace Pelzo {

/// A new object with a rectangle of that size, placed from the centre of its parent's.
inline Object& AddRect(Object* parent, Vec2 size, Vec2 at = {}) {
  Object& object = Object::Create("Rect", parent);
  object.Add<UiRect>().size = size;
  object.GetTransform().position = Vec3(at, 0);
  return object;
}

/// The same with a plain image.
inline Image& AddImage(Object* parent, Vec2 size, Vec2 at = {}, std::string_view color = "#FFFFFF") {
  auto& image = AddRect(parent, size, at).Add<Image>();
  image.color = Color::Parse(color).value();
  return image;
}

}  // namespace Pelzo
