#pragma once

#include <any>
#include <cstdint>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "integration/AssetId.h"

namespace Pelzo {

/// The kind of a node. An array has the kind of its first element, and is a plain `Array` when that tells nothing.
enum class DataType {
  Array,
  Bool,
  BoolArray,
  Float,
  FloatArray,
  Int,
  IntArray,
  Object,
  ObjectArray,
  String,
  StringArray,
  Undefined,
};

/// A text that is no message, a value that is not what its reader demands, or a tree that cannot be written.
/// It never quotes a value, as messages hold tokens and passwords.
class NetworkDataError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

struct NetworkNode;

/// A node of a message to or from a server. It is immutable, as cheap to copy as a shared pointer, and may be absent,
/// so look-ups chain without a test:
///
///     const INetworkData data = message["data"];
///     const std::int64_t coins = data.Long("player.coins");  // 0 if it is missing, null or no number.
///     data.Read("player.level", level);                      // Leaves the field as it is in those cases.
///     for (const INetworkData& product : data["inventory"]) Add(product.Text("id"));
///     if (const INetworkData deal = data["dealButton"]) Show(deal);
///
/// Only the `Get...Data` getters and `ChildData` throw. `NetworkUtils` reads and writes text; NetworkData.h builds
/// nodes.
class INetworkData {
 public:
  INetworkData() = default;
  INetworkData(std::nullptr_t) {}
  explicit INetworkData(std::shared_ptr<const NetworkNode> node) : node(std::move(node)) {}

  /// Whether the node is there. A JSON null is there.
  explicit operator bool() const { return node != nullptr; }
  /// Whether it is absent or a JSON null.
  bool IsNull() const;
  bool IsObject() const { return GetDataType() == DataType::Object; }
  bool IsArray() const;
  DataType GetDataType() const;
  /// A member's exact key; for an element its array's name and its position, as in "items[2]".
  std::string Name() const;

  // Finding nodes. What is not there comes back absent.

  /// The member with exactly this key.
  INetworkData operator[](std::string_view key) const;
  /// The element at this position.
  INetworkData operator[](int index) const;
  /// Follows keys divided by ".". The empty path is the node itself.
  INetworkData At(std::string_view path) const;

  /// The elements of an array or the members of an object, in order. Any other node has none.
  const INetworkData* begin() const;
  const INetworkData* end() const;
  int Size() const { return static_cast<int>(end() - begin()); }
  std::vector<std::string> Keys() const;

  // Safe readers. Each takes a path as `At` does. They convert between numbers, texts and booleans where that makes
  // sense ("12" is 12, 2.5 is 2), and treat any other value as missing.

  bool Bool(std::string_view path = {}, bool fallback = false) const { return Try<bool>(path).value_or(fallback); }
  int Int(std::string_view path = {}, int fallback = 0) const { return Try<int>(path).value_or(fallback); }
  std::int64_t Long(std::string_view path = {}, std::int64_t fallback = 0) const {
    return Try<std::int64_t>(path).value_or(fallback);
  }
  float Float(std::string_view path = {}, float fallback = 0) const { return Try<float>(path).value_or(fallback); }
  double Double(std::string_view path = {}, double fallback = 0) const { return Try<double>(path).value_or(fallback); }
  std::string Text(std::string_view path = {}, std::string_view fallback = {}) const {
    return Try<std::string>(path).value_or(std::string(fallback));
  }
  AssetId Asset(std::string_view path = "assetId") const { return AssetId(Text(path)); }
  /// Empty unless every element converts.
  template <class T>
  std::vector<T> List(std::string_view path = {}) const {
    return Try<std::vector<T>>(path).value_or(std::vector<T>());
  }

  /// `T` is one of the types above, `INetworkData`, or a vector of one of them.
  template <class T>
  std::optional<T> Try(std::string_view path = {}) const {
    T value{};
    return Read(path, value) ? std::optional(std::move(value)) : std::nullopt;
  }

  /// Sets the field, which may also be an optional, only if there is a value for it, and says whether there was.
  template <class T>
  bool Read(std::string_view path, T& field) const {
    return At(path).ConvertTo(field);
  }

  /// The "command" of a whole message; empty when it has none.
  std::string Command() const { return Text("command"); }

  // Strict getters, for values without which the reader cannot go on. They throw `NetworkDataError` where a safe reader
  // falls back. A node that the client built answers only the getter of its own type.

  bool GetBoolData() const;
  int GetIntData() const;
  std::int64_t GetLongData() const;
  float GetFloatData() const;
  double GetDoubleData() const;
  /// Empty for a null.
  std::string GetStringData() const;
  INetworkData GetObjectData() const;
  std::vector<bool> GetBoolArrayData() const;
  std::vector<int> GetIntArrayData() const;
  std::vector<std::int64_t> GetLongArrayData() const;
  std::vector<float> GetFloatArrayData() const;
  std::vector<double> GetDoubleArrayData() const;
  std::vector<std::string> GetStringArrayData() const;
  std::vector<INetworkData> GetObjectArrayData() const;

  /// Like `Size` and iteration, but a received plain value refuses `ChildData`, and the elements of an array that the
  /// client built count as its value, not as children.
  int ChildCount() const;
  std::vector<INetworkData> ChildData() const;

  /// What a `RawData` node carries, if that is a `T`.
  template <class T>
  const T* GetRawData() const {
    return std::any_cast<T>(Untyped());
  }

  /// The tree on several lines, for a debugger. Never log it.
  std::string ToString() const;

  /// For the reader, the writer and the builders.
  const NetworkNode* Node() const { return node.get(); }

 private:
  bool ConvertTo(bool& field) const;
  bool ConvertTo(int& field) const;
  bool ConvertTo(std::int64_t& field) const;
  bool ConvertTo(float& field) const;
  bool ConvertTo(double& field) const;
  bool ConvertTo(std::string& field) const;
  bool ConvertTo(AssetId& field) const;
  bool ConvertTo(INetworkData& field) const;
  bool ConvertTo(std::vector<INetworkData>& field) const;

  template <class T>
  bool ConvertTo(std::optional<T>& field) const {
    T value{};
    if (!ConvertTo(value)) return false;
    field = std::move(value);
    return true;
  }

  template <class T>
  bool ConvertTo(std::vector<T>& field) const {
    if (!IsArray() && !IsObject()) return false;
    std::vector<T> values;
    for (const INetworkData& child : *this) {
      T value{};
      if (!child.ConvertTo(value)) return false;
      values.push_back(std::move(value));
    }
    field = std::move(values);
    return true;
  }

  const std::any* Untyped() const;

  std::shared_ptr<const NetworkNode> node;
};

}  // namespace Pelzo
