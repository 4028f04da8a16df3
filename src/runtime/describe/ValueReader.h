#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <typeinfo>

#include "runtime/base/Maths.h"
#include "runtime/describe/Asset.h"

namespace Pelzo {

class ClassInfo;
class Component;
class Object;

/// One value of a content file, as the field that it is meant for sees it. A value of the wrong form is reported with
/// its place and read as nothing; reading goes on, so that one run finds every mistake.
class ValueReader {
 public:
  /// A class or interface that a reference asks for.
  template <class Candidate>
  struct Wanted {
    const std::type_info& type;
    bool (*fits)(Candidate&);
  };
  enum class Form { Empty, Scalar, List, Map };

  virtual ~ValueReader() = default;

  virtual Form GetForm() const = 0;
  /// Reports a mistake at this value: say what was expected and how to mend it.
  virtual void Fail(const std::string& message) = 0;

  virtual std::optional<bool> ReadBool() = 0;
  virtual std::optional<std::int64_t> ReadInteger() = 0;
  virtual std::optional<double> ReadNumber() = 0;
  virtual std::optional<std::string> ReadText() = 0;
  /// The position of the value among `names`.
  virtual std::optional<std::size_t> ReadChoice(std::span<const std::string_view> names) = 0;
  virtual Blob ReadBlob() = 0;

  virtual void ReadList(const std::function<void(ValueReader& item)>& readItem) = 0;
  /// Visits a map with keys of the author's choosing, in the file's order.
  virtual void ReadMap(const std::function<void(const std::string& key, ValueReader& value)>& readEntry) = 0;
  /// Fills the described fields of `record` that the file names; the others keep their defaults.
  virtual void ReadRecord(const ClassInfo& info, void* record) = 0;

  /// References. An empty value reads as none, without a mistake.
  virtual Object* ReadObject() = 0;
  virtual Component* ReadComponent(const Wanted<Component>& wanted) = 0;
  virtual AssetRef<Asset> ReadAsset(const Wanted<Asset>& wanted) = 0;
};

}  // namespace Pelzo
