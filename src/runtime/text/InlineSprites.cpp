#include "runtime/text/InlineSprites.h"

namespace Pelzo {

PELZO_REGISTER(InlineSprites);

void InlineSprites::Describe(Description<InlineSprites>& d) { d.Field("sprites", &InlineSprites::sprites, Required); }

const Sprite* InlineSprites::Find(std::string_view spriteName) const {
  const auto found = std::ranges::find(sprites, spriteName, [](const auto& entry) { return entry.first.c_str(); });
  return found == sprites.end() ? nullptr : found->second.get();
}

}  // namespace Pelzo
