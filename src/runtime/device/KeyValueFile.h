#pragma once

#include <filesystem>
#include <future>
#include <map>
#include <string>
#include <variant>

#include "runtime/base/Tracked.h"
#include "runtime/device/Files.h"

namespace Pelzo {

/// A few named values in a file that is written at every change, with a copy beside it for when the file is damaged.
/// When the disk refuses a change, the values hold in memory, and writing them is tried again every few seconds.
class KeyValueFile : public Tracked {
 public:
  using Value = std::variant<std::string, int, float>;

  /// Throws when the values are there but cannot be read: to start afresh would write over them.
  KeyValueFile(std::filesystem::path file, WriteOptions options);
  KeyValueFile(const KeyValueFile&) = delete;
  ~KeyValueFile() override;

  bool Has(const std::string& key) const { return values.contains(key); }
  /// Null when the key is absent or holds another kind of value.
  template <class T>
  const T* Find(const std::string& key) const {
    const auto found = values.find(key);
    return found == values.end() ? nullptr : std::get_if<T>(&found->second);
  }
  void Set(const std::string& key, Value value);
  /// Returns before the disk has the change. The next change waits for it, so none overtakes another, and only then
  /// learns of a refusal.
  void SetInBackground(const std::string& key, Value value);
  void Delete(const std::string& key);

  /// False while the disk refuses the latest change.
  bool IsSaved() const { return !unsaved; }

 private:
  void Load();
  bool TakeValues(const std::string& text);
  void ArrivalsHandler();
  void Save();
  std::string Text() const;
  void AwaitBackgroundSave();
  void NoteOutcome(std::error_code error);

  const std::filesystem::path file;
  const std::filesystem::path copy;
  const WriteOptions options;
  std::map<std::string, Value> values;
  bool unsaved = false;
  double nextTry = 0;
  std::future<std::error_code> backgroundSave;
};

}  // namespace Pelzo
