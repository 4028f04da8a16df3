#include "devtools/plays/Sight.h"

#include <fmt/ranges.h>

#include <regex>

#include "devtools/plays/ObjectPath.h"
#include "runtime/base/Text.h"
#include "runtime/core/Application.h"
#include "runtime/drawing/PictureSink.h"
#include "runtime/pointer/Collider.h"
#include "runtime/text/Label.h"
#include "runtime/text/Markup.h"

namespace Pelzo::Plays {
namespace {

constexpr float FaintestOpacity = 0.02f;

Rect Around(Vec2 middle, Vec2 size) { return Rect::Between(middle - size / 2.f, middle + size / 2.f); }

Rect BoxOf(Figure& figure) {
  if (auto* picture = dynamic_cast<PictureSink*>(&figure)) return picture->Bounds();
  if (auto* label = dynamic_cast<Label*>(&figure)) return label->TextBounds();
  if (auto* box = dynamic_cast<BoxCollider*>(&figure)) return Around(box->offset, box->size);
  if (auto* circle = dynamic_cast<CircleCollider*>(&figure)) return Around(circle->offset, Vec2(2 * circle->radius));
  return Around(Vec2(0), Vec2(1));
}

float OpacityOf(const Composition::Entry& entry) {
  const auto* drawable = dynamic_cast<const Drawable*>(entry.figure);
  return drawable ? entry.opacity * drawable->color.a : 0;
}

std::string AsRead(const std::string& text) {
  std::string plain;
  for (const Markup::Span& span : Markup::Parse(text, 1)) plain += span.isSprite ? " " : span.text;
  std::vector<std::string> words = Split(ReplaceAll(plain, "\n", " "), ' ');
  std::erase(words, "");
  return fmt::format("{}", fmt::join(words, " "));
}

}  // namespace

Obstacle Sight::WhyNotShown(const std::string& path) const {
  if (FirstShown(path)) return std::nullopt;
  const auto found = ObjectPath(path).Find();
  if (found.empty()) return ObjectPath(path).WhyNone();
  return fmt::format("\"{}\" is active, but nothing of it is drawn on the screen.", found[0]->Path());
}

Obstacle Sight::WhyNotGone(const std::string& path) const {
  const Object* shown = FirstShown(path);
  return shown ? fmt::format("\"{}\" is shown.", shown->Path()) : Obstacle();
}

Obstacle Sight::WhyNotSaying(const std::string& path, const std::vector<std::string>& patterns) const {
  if (const Obstacle unseen = WhyNotShown(path)) return unseen;
  std::vector<std::string> sayings;
  std::size_t most = 0;
  for (const Object* object : ObjectPath(path).Find()) {
    std::vector<std::string> texts;
    std::size_t found = 0;
    for (const Writing& writing : WritingsOf(*object)) {
      if (FitsPattern(patterns[found], writing.text)) ++found;
      if (found == patterns.size()) return std::nullopt;
      texts.push_back(writing.text);
    }
    if (!texts.empty()) sayings.push_back(fmt::format("\"{}\"", fmt::join(texts, "\", \"")));
    most = std::max(most, found);
  }
  if (sayings.empty()) return "It shows no text.";
  const std::string place = most ? fmt::format(" after \"{}\"", patterns[most - 1]) : "";
  return fmt::format("It says {}, but not \"{}\"{}.", fmt::join(sayings, ", and another "), patterns[most], place);
}

Obstacle Sight::RawPlaceholder() const {
  const std::regex placeholder(R"(%[A-Z]{2}|\{[0-9]*(:[^}]*)?\}|\$[A-Z][a-z])");
  for (const auto& [object, text] : WritingsOf(App().GetWorld().Root())) {
    if (std::regex_search(text, placeholder))
      return fmt::format("\"{}\" shows a raw placeholder: \"{}\".", object->Path(), text);
  }
  return std::nullopt;
}

std::vector<Sight::Patch> Sight::PatchesOf(const Object& object) const {
  std::vector<Patch> patches;
  for (const Composition::View& view : composition.Views()) {
    for (const Composition::Entry& entry : *view.entries) {
      if (!view.Shows(entry) || !IsWithin(entry.figure->Owner(), object)) continue;
      const Rect box = (view.toScreen * entry.toWorld).Apply(BoxOf(*entry.figure));
      const Rect area = box.Intersection(view.VisibleArea(entry.mask));
      if (!area.IsEmpty()) patches.push_back({&entry.figure->Owner(), area, OpacityOf(entry)});
    }
  }
  return patches;
}

const Object* Sight::HitAt(Vec2 point) const {
  const Figure* hit = composition.HitAt(point);
  return hit ? &hit->Owner() : nullptr;
}

const Object* Sight::FirstShown(const std::string& path) const {
  for (const Object* object : ObjectPath(path).Find()) {
    if (Shows(*object)) return object;
  }
  return nullptr;
}

bool Sight::Shows(const Object& object) const {
  return std::ranges::any_of(PatchesOf(object), [](const Patch& patch) { return patch.opacity >= FaintestOpacity; });
}

std::vector<Sight::Writing> Sight::WritingsOf(const Object& object) const {
  std::vector<Writing> writings;
  for (const ITextSink* sink : object.FindAllInChildren<ITextSink>()) {
    const auto& component = dynamic_cast<const Component&>(*sink);
    if (!component.IsActiveAndEnabled() || !Shows(component.Owner())) continue;
    writings.push_back({&component.Owner(), AsRead(sink->Text())});
  }
  return writings;
}

}  // namespace Pelzo::Plays
