#pragma once

#include "runtime/base/TypeName.h"
#include "runtime/content/ContentError.h"
#include "runtime/content/TemplateAsset.h"

namespace Pelzo {

/// A template, known by what its root offers: `T` is `Object`, or a class, base class or interface of a component
/// there. It keeps its asset alive, whatever becomes of the bundle.
///
///     Template<Notice> notice;                    // A field; a file gives the template's name.
///     notice.Instantiate(&Owner()).Show();
template <class T = Object>
class Template {
 public:
  Template() = default;
  Template(std::nullptr_t) {}
  /// Absent when there is no asset, or its root has no `T`.
  explicit Template(AssetRef<TemplateAsset> tree) : asset(tree && PartOf(tree->root) ? std::move(tree) : nullptr) {}
  template <class Other>
  explicit(!std::is_convertible_v<Other*, T*> && !std::is_same_v<T, Object>) Template(const Template<Other>& other)
      : Template(other.GetAsset()) {}

  explicit operator bool() const { return asset != nullptr; }
  bool operator==(const Template&) const = default;

  /// A copy under `parent`. It wakes inside the call when both are active.
  T& Instantiate(Object* parent) const { return *PartOf(Root().Copy(parent)); }

  /// The dormant original, to read its configured values.
  const T* operator->() const { return PartOf(Root()); }
  const std::string& Name() const { return Root().Name(); }
  const AssetRef<TemplateAsset>& GetAsset() const { return asset; }

  static T* PartOf(Object& object) {
    if constexpr (std::is_same_v<T, Object>) {
      return &object;
    } else {
      return object.Find<T>();
    }
  }

 private:
  Object& Root() const {
    if (!asset) throw ContentError("A template of {} was used that is not set.", TypeName(typeid(T)));
    return asset->root;
  }

  AssetRef<TemplateAsset> asset;
};

template <class T>
struct FieldCodec<Template<T>> {
  static void Read(Template<T>& field, ValueReader& reader) {
    AssetRef<TemplateAsset> tree;
    ReadField(tree, reader);
    field = Template<T>(tree);
    if (!tree || field) return;
    reader.Fail(fmt::format("Expected a template with a {} on its root, but \"{}\" has none.", TypeName(typeid(T)),
                            tree->Name()));
  }
};

}  // namespace Pelzo
