#include "sandbox/house/Commands.h"

namespace Pelzo::Sandbox {

void Commands::Add(std::initializer_list<std::pair<const std::string, Command>> newRows) {
  for (const auto& row : newRows) {
    if (!rows.insert(row).second) throw std::logic_error("Two features have a row for the command " + row.first + ".");
  }
}

const Command& Commands::Named(const std::string& name) const {
  const auto found = rows.find(name);
  if (found == rows.end()) throw Refused("The sandbox does not know this command.");
  return found->second;
}

}  // namespace Pelzo::Sandbox
