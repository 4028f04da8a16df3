#pragma once

#include <array>
#include <boost/describe/enum.hpp>
#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>
#include <cmath>
#include <utility>

#include "runtime/describe/ClassInfo.h"
#include "runtime/describe/CopyMap.h"
#include "runtime/describe/ValueReader.h"

namespace Pelzo {

/// How a field of type `T` is read from a file. Specialise it to let a new type be a field:
///
///     static void Read(T& field, ValueReader& reader);
///     static void Copy(T& to, const T& from, const CopyMap& map);  // Only if it can hold a `Ref`.
///     static constexpr int Channels;                                // These two only if clips may write it.
///     static void Animate(T& field, const float* values);
template <class T>
struct FieldCodec;

template <class T>
void ReadField(T& field, ValueReader& reader) {
  FieldCodec<T>::Read(field, reader);
}

template <class T>
void CopyField(T& to, const T& from, const CopyMap& map) {
  if constexpr (requires { FieldCodec<T>::Copy(to, from, map); }) {
    FieldCodec<T>::Copy(to, from, map);
  } else {
    to = from;
  }
}

/// Reads a list of at least `needed` numbers into `numbers`; those that it leaves out stay as they are.
void ReadNumbers(std::span<float> numbers, std::size_t needed, ValueReader& reader);

template <class T, class Candidate>
ValueReader::Wanted<Candidate> Want() {
  if constexpr (std::is_same_v<T, Candidate>) {
    return {typeid(T), [](Candidate&) { return true; }};
  } else {
    return {typeid(T), [](Candidate& candidate) { return dynamic_cast<T*>(&candidate) != nullptr; }};
  }
}

template <>
struct FieldCodec<bool> {
  static void Read(bool& field, ValueReader& reader) { field = reader.ReadBool().value_or(field); }
  static constexpr int Channels = 1;
  static void Animate(bool& field, const float* values) { field = *values > 0.999f; }
};

template <std::integral T>
struct FieldCodec<T> {
  static void Read(T& field, ValueReader& reader) {
    const auto value = reader.ReadInteger();
    if (value && !std::in_range<T>(*value)) return reader.Fail("This number is out of the field's range.");
    if (value) field = static_cast<T>(*value);
  }
  static constexpr int Channels = 1;
  /// Rounds down, so that each picture of an index that rises evenly shows equally long.
  static void Animate(T& field, const float* values) { field = static_cast<T>(std::floor(*values + 0.001f)); }
};

template <std::floating_point T>
struct FieldCodec<T> {
  static void Read(T& field, ValueReader& reader) { field = static_cast<T>(reader.ReadNumber().value_or(field)); }
  static constexpr int Channels = 1;
  static void Animate(T& field, const float* values) { field = *values; }
};

template <>
struct FieldCodec<std::string> {
  static void Read(std::string& field, ValueReader& reader) { field = reader.ReadText().value_or(field); }
};

template <>
struct FieldCodec<Blob> {
  static void Read(Blob& field, ValueReader& reader) { field = reader.ReadBlob(); }
};

struct FloatRow {};

/// A value that is a row of floats, of which a file must give the first `Needed`.
template <class T, int Needed>
struct NumbersCodec : FloatRow {
  static constexpr int Channels = sizeof(T) / sizeof(float);
  using Numbers = std::array<float, Channels>;

  static void Read(T& field, ValueReader& reader) {
    auto numbers = std::bit_cast<Numbers>(field);
    ReadNumbers(numbers, Needed, reader);
    field = std::bit_cast<T>(numbers);
  }
  static void Animate(T& field, const float* values) {
    Numbers numbers;
    std::copy_n(values, Channels, numbers.begin());
    field = std::bit_cast<T>(numbers);
  }
};

template <glm::length_t Length>
struct FieldCodec<glm::vec<Length, float>> : NumbersCodec<glm::vec<Length, float>, Length == 3 ? 2 : Length> {};

template <>
struct FieldCodec<Rect> : NumbersCodec<Rect, 4> {};

/// "#RRGGBB", "#RRGGBBAA", or a list of three or four channels from 0 to 1.
template <>
struct FieldCodec<Color> : NumbersCodec<Color, 3> {
  static void Read(Color& field, ValueReader& reader);
};

/// An enum is written by name. List the names with `BOOST_DEFINE_ENUM_CLASS` or `BOOST_DESCRIBE_ENUM`.
/// One with an `operator|` is a bit set, which also takes a list of names.
template <class T>
  requires std::is_enum_v<T>
struct FieldCodec<T> {
  static void Read(T& field, ValueReader& reader) {
    if constexpr (requires { field = field | field; }) {
      if (reader.GetForm() == ValueReader::Form::List) {
        field = T{};
        return reader.ReadList([&](ValueReader& item) { field = field | ReadName(item).value_or(T{}); });
      }
    }
    field = ReadName(reader).value_or(field);
  }

 private:
  static std::optional<T> ReadName(ValueReader& reader) {
    std::vector<std::string_view> names;
    std::vector<T> values;
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<T>>([&](auto enumerator) {
      names.push_back(enumerator.name);
      values.push_back(enumerator.value);
    });
    const auto choice = reader.ReadChoice(names);
    return choice ? std::optional(values[*choice]) : std::nullopt;
  }
};

/// An object, or a component by class, base class or interface.
template <class T>
struct FieldCodec<Ref<T>> {
  static_assert(
      requires { sizeof(T); },
      "Describing a Ref<T> field needs the header of T. For Ref<Object>, include runtime/core/Object.h.");

  static void Read(Ref<T>& field, ValueReader& reader) {
    if constexpr (std::is_same_v<T, Object>) {
      field = reader.ReadObject();
    } else {
      field = ReadComponent<Component>(reader);
    }
  }
  static void Copy(Ref<T>& to, const Ref<T>& from, const CopyMap& map) { to = map.Redirect(from); }

 private:
  // The parameter only puts off the need for the complete class until a field of this type is described.
  template <class Candidate>
  static T* ReadComponent(ValueReader& reader) {
    Candidate* found = reader.ReadComponent(Want<T, Candidate>());
    return dynamic_cast<T*>(found);
  }
};

template <class T>
struct FieldCodec<AssetRef<T>> {
  static void Read(AssetRef<T>& field, ValueReader& reader) {
    field = std::dynamic_pointer_cast<T>(reader.ReadAsset(Want<T, Asset>()));
  }
};

/// A list replaces its default whole. An empty entry keeps its place and holds the item's default.
template <class T>
struct FieldCodec<std::vector<T>> {
  static void Read(std::vector<T>& field, ValueReader& reader) {
    field.clear();
    reader.ReadList([&](ValueReader& entry) {
      T& item = field.emplace_back();
      if (entry.GetForm() != ValueReader::Form::Empty) ReadField(item, entry);
    });
  }
  static void Copy(std::vector<T>& to, const std::vector<T>& from, const CopyMap& map) {
    to.clear();
    to.resize(from.size());
    for (std::size_t i = 0; i < from.size(); ++i) CopyField(to[i], from[i], map);
  }
};

/// A map with keys of the author's choosing, in the file's order.
template <class T>
using Named = std::vector<std::pair<std::string, T>>;

template <class T>
struct FieldCodec<Named<T>> {
  static void Read(Named<T>& field, ValueReader& reader) {
    field.clear();
    reader.ReadMap(
        [&](const std::string& key, ValueReader& value) { ReadField(field.emplace_back(key, T{}).second, value); });
  }
  static void Copy(Named<T>& to, const Named<T>& from, const CopyMap& map) {
    to.clear();
    for (const auto& [key, value] : from) CopyField(to.emplace_back(key, T{}).second, value, map);
  }
};

template <class T>
struct FieldCodec<std::optional<T>> {
  static void Read(std::optional<T>& field, ValueReader& reader) {
    if (reader.GetForm() == ValueReader::Form::Empty) return field.reset();
    ReadField(field.emplace(), reader);
  }
  static void Copy(std::optional<T>& to, const std::optional<T>& from, const CopyMap& map) {
    if (!from) return to.reset();
    CopyField(to.emplace(), *from, map);
  }
};

template <class T>
constexpr FieldType MakeFieldType() {
  FieldType type{[](void* field, ValueReader& reader) { ReadField(*static_cast<T*>(field), reader); },
                 [](void* to, const void* from, const CopyMap& map) {
                   CopyField(*static_cast<T*>(to), *static_cast<const T*>(from), map);
                 }};
  if constexpr (requires { FieldCodec<T>::Channels; }) {
    type.channels = FieldCodec<T>::Channels;
    type.animate = [](void* field, const float* values) { FieldCodec<T>::Animate(*static_cast<T*>(field), values); };
    type.isFloats = std::is_same_v<T, float> || std::is_base_of_v<FloatRow, FieldCodec<T>>;
  }
  return type;
}

template <class T>
inline constexpr FieldType FieldTypeOf = MakeFieldType<T>();

}  // namespace Pelzo
