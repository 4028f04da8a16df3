#pragma once

#include "runtime/Runtime.h"
#include "runtime/content/IChecked.h"

namespace Pelzo::Games {

/// For the check of a component whose content names symbols: reports each name that no symbol of its scene has. A tree
/// without symbols, such as a template for any title, knows no wrong ones.
void CheckSymbolNames(const Component& component, const std::vector<std::string>& names,
                      const IChecked::Report& report);

}  // namespace Pelzo::Games
