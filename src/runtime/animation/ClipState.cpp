/*
 * Fills a player's clips from a file or from another player's clips, emptying the field first
 * either way.
 */
#include "runtime/animation/ClipState.h"

namespace Pelzo {

void FieldCodec<ClipStates>::Read(ClipStates& field, ValueReader& reader) {
  field.clear();
  const auto add = [&](const std::string& name, ValueReader& value) {
    AssetRef<Clip> clip;
    ReadField(clip, value);
    // An entry without a clip is left out, since ClipState reads the clip's wrap mode and length
    // when made.
    if (!clip) return;
    field.push_back(std::make_unique<ClipState>(name.empty() ? clip->Name() : name, clip));
  };
  if (reader.GetForm() == ValueReader::Form::Map) return reader.ReadMap(add);
  reader.ReadList([&](ValueReader& value) { add("", value); });
}

void FieldCodec<ClipStates>::Copy(ClipStates& to, const ClipStates& from, const CopyMap&) {
  to.clear();
  for (const auto& original : from) {
    ClipState& copy = *to.emplace_back(std::make_unique<ClipState>(original->Name(), original->GetClip()));
    copy.speed = original->speed;
    // The constructor took this from the clip again, so a changed setting must be carried over.
    copy.wrap = original->wrap;
    copy.layer = original->layer;
  }
}

}  // namespace Pelzo
