#pragma once

#include "runtime/describe/FieldCodec.h"

namespace Pelzo {

template <class T>
const ClassInfo& ClassOf();

enum Presence { Optional, Required };

/// Collects what a component, asset or record says about itself, once, in `static void Describe(Description<T>& d)`:
///
///     d.Base<AnimatedComponent>()
///         .Field("closeAfter", &Notice::closeAfter)
///         .Field("sparkle", &Notice::sparkle, Required)
///         .Operation("Sparkle", &Notice::Sparkle);
///
/// A class that adds nothing to its base needs no `Describe` of its own.
template <class T>
class Description {
 public:
  explicit Description(ClassInfo& info) : info(info) {}

  /// Takes over all that a base class described.
  template <class Parent>
  Description& Base() {
    const auto upcast = [](void* instance) -> void* { return static_cast<Parent*>(static_cast<T*>(instance)); };
    info.Inherit(ClassOf<Parent>(), upcast);
    return *this;
  }

  /// A member that files set, copies keep and clips may write. Where the file is silent it keeps its own default.
  template <class Value, class Holder>
  Description& Field(std::string key, Value Holder::* member, Presence presence = Optional) {
    info.fields.push_back({std::move(key), presence == Required, &FieldTypeOf<Value>, Locator(member)});
    return *this;
  }

  /// A member that copies keep but files cannot set.
  template <class Value, class Holder>
  Description& Copied(Value Holder::* member) {
    static constexpr FieldType type{nullptr, [](void* to, const void* from, const CopyMap& map) {
                                      CopyField(*static_cast<Value*>(to), *static_cast<const Value*>(from), map);
                                    }};
    info.fields.push_back({"", false, &type, Locator(member)});
    return *this;
  }

  /// An operation that clip events call by name.
  template <class Result, class Holder>
  Description& Operation(std::string name, Result (Holder::*method)()) {
    info.operations.push_back({std::move(name), nullptr, [method](void* instance, const AssetRef<Asset>&) {
                                 (static_cast<T*>(instance)->*method)();
                               }});
    return *this;
  }

  /// An operation that takes the event's asset, or none when the event has none of this kind.
  template <class Result, class Holder, class Kind>
  Description& Operation(std::string name, Result (Holder::*method)(const AssetRef<Kind>&)) {
    info.operations.push_back(
        {std::move(name), Want<Kind, Asset>().fits, [method](void* instance, const AssetRef<Asset>& argument) {
           (static_cast<T*>(instance)->*method)(std::dynamic_pointer_cast<Kind>(argument));
         }});
    return *this;
  }

 private:
  template <class Member>
  static auto Locator(Member member) {
    return [member](void* instance) -> void* { return &(static_cast<T*>(instance)->*member); };
  }

  ClassInfo& info;
};

/// A class with a `Describe`, its own or a base's.
template <class T>
concept Described = requires { &T::Describe; };

/// Runs the `Describe` of `T`, or takes over the description of the base that it inherits one from.
template <class T, class Describer>
void RunDescribe(Description<T>& description, void (*describe)(Description<Describer>&)) {
  if constexpr (std::is_same_v<T, Describer>) {
    describe(description);
  } else {
    description.template Base<Describer>();
  }
}

template <class T>
ClassInfo MakeClassInfo() {
  ClassInfo info(typeid(T));
  Description<T> description(info);
  if constexpr (Described<T>) RunDescribe(description, &T::Describe);
  if constexpr (std::is_default_constructible_v<T> && std::is_base_of_v<Asset, T>) {
    info.createAsset = []() -> AssetRef<Asset> { return std::make_shared<T>(); };
  } else if constexpr (std::is_default_constructible_v<T> && requires { T::template MakeComponent<T>(); }) {
    info.createComponent = &T::template MakeComponent<T>;
  }
  return info;
}

template <class T>
const ClassInfo& ClassOf() {
  static const ClassInfo info = MakeClassInfo<T>();
  return info;
}

/// A record is a plain described class held by value. Its other members start afresh in a copy.
template <Described T>
struct FieldCodec<T> {
  static void Read(T& field, ValueReader& reader) { reader.ReadRecord(ClassOf<T>(), &field); }
  static void Copy(T& to, const T& from, const CopyMap& map) { ClassOf<T>().CopyFields(&to, &from, map); }
};

}  // namespace Pelzo

/// Lets content files name a component or asset class. It stands once in the class's source file, in its namespace.
#define PELZO_REGISTER(Class) \
  [[maybe_unused]] static const bool registered##Class = ::Pelzo::ClassInfo::Register(::Pelzo::ClassOf<Class>())
