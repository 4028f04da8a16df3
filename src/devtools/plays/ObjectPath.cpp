#include "devtools/plays/ObjectPath.h"

#include <set>

#include "runtime/base/Text.h"
#include "runtime/content/ContentError.h"
#include "runtime/content/Lookup.h"
#include "runtime/core/Application.h"

namespace Pelzo::Plays {
namespace {

using Objects = std::vector<const Object*>;
enum class Among { Active, All };

void CollectNamed(const Object& parent, std::string_view pattern, Among among, Objects& found) {
  for (std::size_t i = 0; i < parent.ChildCount(); ++i) {
    const Object& child = parent.Child(i);
    if (among == Among::Active && !child.IsActive()) continue;
    if (FitsPattern(pattern, child.Name())) found.push_back(&child);
    CollectNamed(child, pattern, among, found);
  }
}

Objects NamedBelow(const Objects& parents, std::string_view pattern, Among among) {
  Objects found;
  for (const Object* searched = nullptr; const Object* parent : parents) {
    if (searched && IsWithin(*parent, *searched)) continue;
    CollectNamed(*parent, pattern, among, found);
    searched = parent;
  }
  return found;
}

Objects Follow(const Objects& parents, const std::string& written, Among among) {
  const NumberedClass wanted(written);
  const Objects found = NamedBelow(parents, wanted.name, among);
  if (!wanted.number) return found;
  return *wanted.number <= std::ssize(found) ? Objects{found[*wanted.number - 1]} : Objects();
}

std::string WhyNotBelow(const Objects& parents, const std::string& name) {
  if (const Objects inactive = Follow(parents, name, Among::All); !inactive.empty()) {
    const Object* off = inactive.back();
    while (off->IsActive() && off->Parent()) off = off->Parent();
    return fmt::format("\"{}\" is switched off.", off->Path());
  }
  std::set<std::string> names;
  for (const Object* object : NamedBelow(parents, "*", Among::All)) names.insert(object->Name());
  const std::string where = parents[0]->Name().empty() ? "" : fmt::format(" below \"{}\"", parents[0]->Path());
  return fmt::format("There is no \"{}\"{}.{}", name, where, DidYouMean(name, {names.begin(), names.end()}));
}

}  // namespace

std::vector<const Object*> ObjectPath::Find() const {
  Objects found{&App().GetWorld().Root()};
  for (const std::string& name : Split(text, '/')) found = Follow(found, name, Among::Active);
  return found;
}

std::string ObjectPath::WhyNone() const {
  Objects parents{&App().GetWorld().Root()};
  for (const std::string& name : Split(text, '/')) {
    Objects found = Follow(parents, name, Among::Active);
    if (found.empty()) return WhyNotBelow(parents, name);
    parents = std::move(found);
  }
  return "";
}

bool FitsPattern(std::string_view pattern, std::string_view text) {
  const std::size_t star = pattern.find('*');
  if (star == pattern.npos) return pattern == text;
  if (!text.starts_with(pattern.substr(0, star))) return false;
  for (std::size_t from = star; from <= text.size(); ++from) {
    if (FitsPattern(pattern.substr(star + 1), text.substr(from))) return true;
  }
  return false;
}

bool IsWithin(const Object& object, const Object& top) {
  return &object == &top || (object.Parent() && IsWithin(*object.Parent(), top));
}

}  // namespace Pelzo::Plays
