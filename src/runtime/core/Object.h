#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "runtime/core/Component.h"
#include "runtime/core/Layer.h"
#include "runtime/core/Transform.h"

namespace Pelzo {

class UiRect;

/// A named place in the tree of a scene or template. What it shows and does is up to its components.
class Object final : public Tracked {
 public:
  /// Without a parent the object stands beside the scenes and outlives them all.
  static Object& Create(std::string name, Object* parent = nullptr, bool active = true);

  /// An object outside the world: the root of a template. Nothing in it wakes until it is copied or adopted.
  explicit Object(std::string name) : name(std::move(name)) {}
  Object(const Object&) = delete;
  ~Object() override;

  const std::string& Name() const { return name; }
  void SetName(std::string newName) { name = std::move(newName); }
  /// The names from the top down to this object, for messages: "Lobby/TopBar/Coins".
  std::string Path() const;

  Transform& GetTransform() { return transform; }
  const Transform& GetTransform() const { return transform; }
  /// Its layout rectangle, if it has one.
  UiRect* GetRect() const { return rect; }

  /// Which cameras see it, with all below it. Without one it takes its parent's, and at the top that is `Lobby`.
  std::optional<Layer> layer;

  // Life. Each of these does all its work inside the call, and may be called from any step, handler or clip.

  /// The object's own flag.
  bool IsActive() const { return active; }
  bool IsActiveInHierarchy() const { return activeInHierarchy; }
  void SetActive(bool on);
  /// Disables and detaches it with all below it. References still reach it until the frame's end.
  void Destroy();
  bool IsDestroyed() const { return destroyed; }
  /// A deep copy of the described fields, with inner references led into the copy. It wakes inside the call when it
  /// and `newParent` are active.
  Object& Copy(Object* newParent) const;

  // The tree.

  Object* Parent() const { return parent && !parent->IsWorldRoot() ? parent : nullptr; }
  /// Keeps the local transform.
  void SetParent(Object* newParent);
  Object& Adopt(std::unique_ptr<Object> child);
  /// Earlier children are drawn beneath later ones.
  void SetSiblingIndex(std::size_t index);
  std::size_t ChildCount() const { return children.size(); }
  Object& Child(std::size_t index) const { return *children[index]; }
  /// A list that is safe to walk while children come and go.
  std::vector<Object*> Children() const;
  /// Follows names divided by "/". ".." is the parent and "." the object itself.
  Object* FindChild(std::string_view path);

  // Components. `T` may be a class, a base class or an interface; the first match in component order counts.

  /// The component wakes inside the call when the object is active.
  template <class T, class... Args>
  T& Add(Args&&... args) {
    return static_cast<T&>(Add(Component::MakeComponent<T>(std::forward<Args>(args)...)));
  }
  Component& Add(std::unique_ptr<Component> component);
  /// Destroys one of its components: that is disabled and no longer found, and references reach it until the frame's
  /// end.
  void Remove(Component& component);
  const std::vector<std::unique_ptr<Component>>& Components() const { return components; }

  template <class T>
  T* Find() const {
    for (const auto& component : components) {
      if (T* found = dynamic_cast<T*>(component.get())) return found;
    }
    return nullptr;
  }

  template <class T>
  std::vector<T*> FindAll() const {
    std::vector<T*> all;
    for (const auto& component : components) {
      if (T* found = dynamic_cast<T*>(component.get())) all.push_back(found);
    }
    return all;
  }

  /// On this object or below it, inactive ones included.
  template <class T>
  T* FindInChildren() const {
    T* found = Find<T>();
    for (std::size_t i = 0; !found && i < children.size(); ++i) found = children[i]->FindInChildren<T>();
    return found;
  }

  template <class T>
  std::vector<T*> FindAllInChildren() const {
    std::vector<T*> all = FindAll<T>();
    for (const auto& child : children) std::ranges::copy(child->FindAllInChildren<T>(), std::back_inserter(all));
    return all;
  }

  /// On this object or the nearest ancestor that has one.
  template <class T>
  T* FindInParents() const {
    T* found = Find<T>();
    return found || !parent ? found : parent->FindInParents<T>();
  }

 private:
  friend class World;

  bool IsWorldRoot() const { return !parent && activeInHierarchy; }
  std::unique_ptr<Object> Detach();
  /// Brings the subtree in line with its active flags, and runs the steps that follow from that.
  void Refresh();
  void MarkActive(bool on, std::vector<Component*>& affected);
  template <class Visit>
  void ForEachBelow(const Visit& visit);

  std::unique_ptr<Object> CopyTree(CopyMap& map) const;
  void CopyFieldsTo(Object& copy, const CopyMap& map) const;

  void RunDestroySteps();
  void Vanish();

  std::string name;
  Object* parent = nullptr;
  UiRect* rect = nullptr;
  Transform transform{*this};
  std::vector<std::unique_ptr<Object>> children;
  std::vector<std::unique_ptr<Component>> components;
  bool active = true;
  bool activeInHierarchy = false;
  bool destroyed = false;
};

/// Copies the whole object of `original` under `parent` and gives the copy's matching component.
template <std::derived_from<Component> T>
T& Instantiate(const T& original, Object* parent) {
  return static_cast<T&>(original.CopyWithOwner(parent));
}

inline Object& Instantiate(const Object& original, Object* parent) { return original.Copy(parent); }

/// For optional references: switches the object if there is one.
void SetActive(const Ref<Object>& object, bool on);
void SetActive(const std::vector<Ref<Object>>& objects, bool on);

}  // namespace Pelzo
