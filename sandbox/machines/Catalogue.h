#pragma once

#include "sandbox/machines/maths/Machine.h"

namespace Pelzo::Sandbox {

/// The machines of the folder machines/titles, by their ids, which are the names of their files.
class Catalogue : public std::map<std::string, Machine> {
 public:
  /// Under the rule "madeUpMachines" it is empty.
  explicit Catalogue(const Json& rules);

  /// The name of one of a title's bundles: the prefix, and the id in lower case.
  static std::string BundleOf(std::string prefix, const std::string& id);

  /// The level at which a title opens.
  int UnlockLevelOf(const std::string& id) const { return unlockLevels.value(id, 1); }

 private:
  Json unlockLevels;
};

}  // namespace Pelzo::Sandbox
