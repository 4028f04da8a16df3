#pragma once

#include <memory>
#include <type_traits>

namespace Pelzo {

/// What references and subscriptions know of the thing they point at. It outlives that thing.
struct Life {
  bool reachable = true;  ///< A `Ref` still leads to it.
  bool listening = true;  ///< Its handlers are still called.
};

/// The base of whatever may be pointed at by a `Ref` or own a handler, so that neither can dangle.
class Tracked {
 public:
  Tracked() = default;
  /// A copy is another thing, with no references or subscriptions of its own yet.
  Tracked(const Tracked&) {}
  Tracked& operator=(const Tracked&) { return *this; }
  virtual ~Tracked();

  const std::shared_ptr<Life>& GetLife() const;
  /// The life, or null while nothing has ever pointed at this.
  const Life* ExistingLife() const { return life.get(); }

 protected:
  void StopListening();
  void BecomeUnreachable();

 private:
  mutable std::shared_ptr<Life> life;
  bool listening = true;
};

[[noreturn]] void ThrowUntracked(const std::type_info& type);

/// The life of an object, which may be known only by one of its interfaces.
template <class T>
const std::shared_ptr<Life>& LifeOf(const T& object) {
  if constexpr (std::is_convertible_v<const T*, const Tracked*>) {
    return static_cast<const Tracked&>(object).GetLife();
  } else {
    static_assert(std::is_polymorphic_v<T>, "Derive this class from Tracked to point at it or let it own handlers.");
    const auto* tracked = dynamic_cast<const Tracked*>(&object);
    if (!tracked) ThrowUntracked(typeid(object));
    return tracked->GetLife();
  }
}

}  // namespace Pelzo
