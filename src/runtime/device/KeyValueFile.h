#pragma once

#include <filesystem>
#include <future>
#include <map>
#include <string>
#include <variant>

#include "runtime/device/Files.h"

namespace Pelzo {

/// A few named values in a file that is written at every change. A damaged file counts as empty. When the disk refuses
/// a change, the values hold in memory and are written with the next change, or at the end.
class KeyValueFile {
 public:
  using Value = std::variant<std::string, int, float>;

  KeyValueFile(std::filesystem::path file, WriteOptions options);
  KeyValueFile(const KeyValueFile&) = delete;
  ~KeyValueFile();

  bool Has(const std::string& key) const { return values.contains(key); }
  /// Null when the key is absent or holds another kind of value.
  template <class T>
  const T* Find(const std::string& key) const {
    const auto found = values.find(key);
    return found == values.end() ? nullptr : std::get_if<T>(&found->second);
  }
  void Set(const std::string& key, Value value);
  /// Returns before the disk has the change. The next change waits for it, so none overtakes another.
  void SetInBackground(const std::string& key, Value value);
  void Delete(const std::string& key);

 private:
  void Load();
  void Save();
  std::string Text() const;
  void AwaitBackgroundSave();
  void NoteOutcome(std::error_code error);

  std::filesystem::path file;
  WriteOptions options;
  std::map<std::string, Value> values;
  bool unsaved = false;
  std::future<std::error_code> backgroundSave;
};

}  // namespace Pelzo
