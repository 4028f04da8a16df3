#pragma once

#include "runtime/base/FolderLock.h"
#include "runtime/core/Singleton.h"
#include "runtime/device/KeyValueFile.h"

namespace Pelzo {

/// Secrets that are kept from one start to the next, where no other user can read them. A guest's whole account hangs
/// on them, so only one running game at a time has the player's data: two first starts would make two players, and lose
/// one.
class SecureStore : public Singleton<SecureStore> {
 public:
  /// Throws when another running game has the player's data.
  SecureStore();

  std::optional<std::string> Get(const std::string& key) const;
  void Set(const std::string& key, const std::string& secret) { secrets.Set(key, secret); }
  /// A random text, made when it is first asked for.
  std::string LastingId(const std::string& key);
  void Delete(const std::string& key) { secrets.Delete(key); }
  /// False while the disk refuses the latest change, which the next start may then not know of.
  bool IsSaved() const { return secrets.IsSaved(); }

 private:
  FolderLock dataFolder;
  KeyValueFile secrets;
};

}  // namespace Pelzo
