/*
 * Climbs from the component to the root of its tree, gathers the names of all symbols below it,
 * and reports each listed name that is not among them.
 */
#include "engine/slot/reels/SymbolNames.h"

#include "engine/slot/reels/Symbol.h"

namespace Pelzo::Games {

void CheckSymbolNames(const Component& component, const std::vector<std::string>& names,
                      const IChecked::Report& report) {
  const Object* scene = &component.Owner();
  while (scene->Parent()) scene = scene->Parent();
  std::vector<std::string> known;
  for (const Symbol* symbol : scene->FindAllInChildren<Symbol>()) known.push_back(symbol->SymbolName());
  for (const std::string& name : names) {
    // Empty names are passed over, and a wrong name that is listed twice is reported twice.
    if (known.empty() || name.empty() || std::ranges::count(known, name) > 0) continue;
    report(fmt::format("The reels have no symbol \"{}\".{}", name, DidYouMean(name, known)));
  }
}

}  // namespace Pelzo::Games
