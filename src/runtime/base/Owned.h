#pragma once

#include <memory>
#include <type_traits>

namespace Pelzo {

/// Owns a handle of a C library, which `Free` releases: `Owned<hb_font_t, hb_font_destroy> font;`
template <class T, auto Free>
using Owned = std::unique_ptr<T, std::integral_constant<decltype(Free), Free>>;

/// The same for a local, whose type follows from the handle: `const auto text = Own<hb_buffer_destroy>(handle);`
template <auto Free, class T>
Owned<T, Free> Own(T* handle) {
  return Owned<T, Free>(handle);
}

}  // namespace Pelzo
