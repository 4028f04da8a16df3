#pragma once

#include <memory>
#include <span>
#include <string>

namespace Pelzo {

/// Something that a bundle holds by name: a picture, a sound, a clip, a template, a table of data. Each kind is a
/// described class. Assets are shared, so one that is in use outlives the unloading of its bundle.
class Asset {
 public:
  virtual ~Asset() = default;

  const std::string& Name() const { return name; }
  void SetName(std::string newName) { name = std::move(newName); }

  /// Runs once the fields are read, in the content build too. What it throws is reported as a mistake in the file.
  virtual void Loaded() {}

 private:
  std::string name;
};

template <class T>
using AssetRef = std::shared_ptr<T>;

/// The bytes of a picture, sound or font, as a field of an asset. A file gives a recipe that the content build bakes.
struct Blob {
  std::span<const std::byte> bytes;
  std::shared_ptr<const void> keeper;  ///< Whatever holds the bytes.
};

}  // namespace Pelzo
