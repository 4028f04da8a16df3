#include "engine/flow/conditions/IDataParsingConditional.h"

namespace Pelzo::Games {

void FindParsingConditionals(const ConditionObject& condition, ParsingConditionals& found) {
  const Ref parsing = dynamic_cast<IDataParsingConditional*>(condition.Get());
  if (parsing && std::ranges::count(found, parsing) == 0) found.push_back(parsing);
  if (const auto* holder = dynamic_cast<const IDataParsingConditionalHolder*>(condition.Get())) {
    for (const ConditionObject& member : holder->Conditions()) FindParsingConditionals(member, found);
  }
}

}  // namespace Pelzo::Games
