#pragma once

#include <functional>
#include <memory>
#include <typeinfo>
#include <vector>

#include "runtime/core/Object.h"

namespace Pelzo {

/// The application's singletons. Reach them through `Instance<T>()` or `Singleton<T>`.
class Singletons {
 public:
  /// Creates it on first use. A component gets an object of its own, named by its `ObjectName`.
  template <class T, class Implementation = T>
  T& Get() {
    if (T* existing = Find<T>()) return *existing;
    if constexpr (std::is_default_constructible_v<Implementation>) {
      return Provide<T, Implementation>();
    } else {
      ThrowNotProvided(typeid(T));
    }
  }

  template <class T>
  T* Find() const {
    return SlotOf<T>() < slots.size() ? static_cast<T*>(slots[SlotOf<T>()].Get()) : nullptr;
  }

  template <class Interface, class Implementation, class... Args>
  Implementation& Provide(Args&&... args) {
    CheckFree(SlotOf<Interface>(), typeid(Interface));
    if constexpr (std::is_base_of_v<Component, Implementation>) {
      // It is in its place before it wakes, as its wake step may lead back to it.
      Object& object = Object::Create(Implementation::ObjectName, nullptr, false);
      auto& component = object.Add<Implementation>(std::forward<Args>(args)...);
      slots[SlotOf<Interface>()] = {static_cast<Interface*>(&component), LifeOf(object)};
      object.SetActive(true);
      entries.push_back({SlotOf<Interface>(), nullptr, &object});
      return component;
    } else {
      const auto made = std::make_shared<Implementation>(std::forward<Args>(args)...);
      slots[SlotOf<Interface>()] = {static_cast<Interface*>(made.get())};
      entries.push_back({SlotOf<Interface>(), made, nullptr});
      return *made;
    }
  }

 private:
  friend class Application;

  struct Slot {
    void* Get() const { return !home || home->reachable ? instance : nullptr; }

    void* instance = nullptr;
    std::shared_ptr<const Life> home;  ///< Of a component's object. Destroying that frees the slot.
  };

  struct Entry {
    std::size_t slot;
    std::shared_ptr<void> plain;
    Ref<Object> object;
  };

  template <class T>
  static std::size_t SlotOf() {
    static const std::size_t slot = NewSlot();
    return slot;
  }
  static std::size_t NewSlot();
  [[noreturn]] static void ThrowNotProvided(const std::type_info& type);
  void CheckFree(std::size_t slot, const std::type_info& type);

  bool Owns(const Object& object) const;
  void Close() { closed = true; }
  void EndAll();

  std::vector<Slot> slots;
  std::vector<Entry> entries;
  bool closed = false;
};

}  // namespace Pelzo
