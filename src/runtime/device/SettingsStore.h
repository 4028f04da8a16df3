#pragma once

#include "runtime/core/Singleton.h"
#include "runtime/device/KeyValueFile.h"

namespace Pelzo {

/// The player's settings, kept from one start to the next. Every change is saved at once. Secrets go to `SecureStore`.
class SettingsStore : public Singleton<SettingsStore> {
 public:
  SettingsStore();

  bool Has(const std::string& key) const { return values.Has(key); }

  /// A key that is absent, or holds another kind of value, gives the fallback.
  std::string GetText(const std::string& key, const std::string& fallback = "") const { return Get(key, fallback); }
  int GetInt(const std::string& key, int fallback = 0) const { return Get(key, fallback); }
  float GetFloat(const std::string& key, float fallback = 0) const { return Get(key, fallback); }

  void SetText(const std::string& key, const std::string& value) { values.Set(key, value); }
  /// For a value that a crash may lose, when the frame must not wait the milliseconds that the disk takes.
  void SetTextInBackground(const std::string& key, const std::string& value) { values.SetInBackground(key, value); }
  void SetInt(const std::string& key, int value) { values.Set(key, value); }
  void SetFloat(const std::string& key, float value) { values.Set(key, value); }
  void Delete(const std::string& key) { values.Delete(key); }

 private:
  template <class T>
  T Get(const std::string& key, const T& fallback) const {
    const T* found = values.Find<T>(key);
    return found ? *found : fallback;
  }

  KeyValueFile values;
};

}  // namespace Pelzo
