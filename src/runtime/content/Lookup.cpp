/*
 * Resolves the names written in content to classes, objects and components, or throws with a hint.
 * Plain paths run through `LookUpObject`, which seeks the first name in ever wider circles and
 * then goes on name by name; paths with a star run through `Matches`, which collects the ends of
 * the nearest circle that has some. Component lookups split off the class behind the colon, find
 * the objects by the path before it, and let `Fitting` and `OnlyFitting` choose among their
 * components.
 */
#include "runtime/content/Lookup.h"

#include <fmt/ranges.h>

#include "runtime/base/Text.h"
#include "runtime/base/TypeName.h"
#include "runtime/content/ContentError.h"
#include "runtime/content/TreeReader.h"

namespace Pelzo {
namespace {

using Objects = std::vector<Object*>;

// Without a dot `rfind` gives `npos`, and adding 1 wraps to 0, so the whole name stays.
std::string ShortName(const ClassInfo& info) { return info.name.substr(info.name.rfind('.') + 1); }

// `create` is the member that makes an object of the wanted kind; a class where it is empty is
// passed over. A full name wins at once, even when other classes answer to it too; otherwise
// exactly one may answer.
template <class Create>
const ClassInfo& LookUpClass(std::string_view written, Create ClassInfo::* create, std::string_view kind) {
  std::vector<const ClassInfo*> matches;
  for (const ClassInfo* info : ClassInfo::Registered()) {
    if (!(info->*create) || !info->AnswersTo(written)) continue;
    if (info->name == written) return *info;
    matches.push_back(info);
  }
  if (matches.size() == 1) return *matches.front();

  std::vector<std::string> names;
  for (const ClassInfo* info : matches) names.push_back(info->name);
  if (!names.empty()) throw ContentError("\"{}\" could be {}. Write which.", written, fmt::join(names, " or "));
  for (const ClassInfo* info : ClassInfo::Registered()) {
    if (info->*create) names.push_back(ShortName(*info));
  }
  if (kind == "asset")
    names.insert(names.end(), {TreeReader::SceneTag, TreeReader::TemplateTag, TreeReader::FragmentTag});
  throw ContentError("No {} class \"{}\" is registered.{}", kind, written, DidYouMean(written, names));
}

void CollectBelow(Object& object, Objects& all) {
  all.push_back(&object);
  for (Object* child : object.Children()) CollectBelow(*child, all);
}

/// Searches ever wider around `from`, so that a template's names keep their meaning wherever it is built in.
Object& NearestNamed(Object& from, const std::string& name) {
  Objects all;
  for (Object* around = &from; around; around = around->Parent()) {
    // A direct child wins over deeper objects of the same name. Failing that, exactly one object
    // may bear the name in the subtree of `around`, which includes `around` itself; two are an
    // error rather than a reason to go on to the parent.
    if (Object* child = around->FindChild(name)) return *child;
    all.clear();
    CollectBelow(*around, all);
    const auto count = std::ranges::count(all, name, &Object::Name);
    if (count == 1) return **std::ranges::find(all, name, &Object::Name);
    if (count > 1)
      throw ContentError("{} objects below \"{}\" are named \"{}\". Write a path.", count, around->Path(), name);
  }
  // The last round began at the root, so `all` holds the whole tree for the hint.
  std::vector<std::string> names;
  for (const Object* object : all) names.push_back(object->Name());
  throw ContentError("No object is named \"{}\".{}", name, DidYouMean(name, names));
}

Object& Step(Object& from, const std::string& name) {
  if (Object* reached = from.FindChild(name)) return *reached;
  std::vector<std::string> names;
  for (const Object* child : from.Children()) names.push_back(child->Name());
  throw ContentError("\"{}\" has no child \"{}\".{}", from.Path(), name, DidYouMean(name, names));
}

Objects Named(Objects objects, std::string_view pattern) {
  std::erase_if(objects, [&](const Object* each) { return !FitsPattern(each->Name(), pattern); });
  return objects;
}

/// Where the names lead from each of the objects. A way that leads nowhere is left out.
Objects Follow(Objects reached, std::span<const std::string> names) {
  for (const std::string& name : names) {
    Objects next;
    for (Object* object : reached) {
      if (IsPattern(name)) {
        std::ranges::copy(Named(object->Children(), name), back_inserter(next));
      } else if (Object* child = object->FindChild(name)) {
        next.push_back(child);
      }
    }
    reached = std::move(next);
  }
  return reached;
}

/// A pattern in the first name is sought in ever wider circles, as a plain name is.
Objects Matches(Object* from, std::string_view pattern, const std::function<bool(Object&)>& suits) {
  if (!from) throw ContentError("Only a component can refer to an object.");
  const std::vector<std::string> names = Split(pattern, '/');
  const auto ends = [&](Objects heads) {
    Objects found = Follow(std::move(heads), std::span(names).subspan(1));
    std::erase_if(found, [&](Object* each) { return each == from || !suits(*each); });
    return found;
  };
  if (!IsPattern(names.front())) return ends({&LookUpObject(from, names.front() + "/")});
  for (Object* around = from; around; around = around->Parent()) {
    // A circle counts only if the whole path ends at something suitable, so a first name that fits
    // but leads nowhere doesn't stop the search. Direct children come before deeper objects, as in
    // `NearestNamed`.
    if (Objects found = ends(Named(around->Children(), names.front())); !found.empty()) return found;
    Objects below;
    for (Object* child : around->Children()) CollectBelow(*child, below);
    if (Objects found = ends(Named(below, names.front())); !found.empty()) return found;
  }
  return {};
}

std::vector<Component*> Fitting(Object& object, const NumberedClass& picked,
                                const ValueReader::Wanted<Component>& wanted) {
  std::vector<Component*> fitting;
  for (const auto& component : object.Components()) {
    const bool named = picked.name.empty() || component->Class().AnswersTo(picked.name);
    if (named && wanted.fits(*component)) fitting.push_back(component.get());
  }
  // The number counts only components that passed both tests: among [Label, Image, Label],
  // "Label#2" is the third component. A number that is too high gives none.
  return picked.Among(fitting);
}

Component& OnlyFitting(Object& object, std::string_view written, const ValueReader::Wanted<Component>& wanted) {
  const std::vector<Component*> fitting = Fitting(object, NumberedClass::Behind(written), wanted);
  if (fitting.size() == 1) return *fitting.front();

  std::vector<std::string> classes;
  for (const auto& component : object.Components()) classes.push_back(ShortName(component->Class()));
  if (fitting.empty()) {
    throw ContentError("Expected a {} at \"{}\", but the components of \"{}\" are [{}].", TypeName(wanted.type),
                       written, object.Path(), fmt::join(classes, ", "));
  }
  // The example carries a number only where the class alone would not decide: two labels at
  // "Title" give "Title:Label#1".
  const std::string first = ShortName(fitting[0]->Class());
  throw ContentError("{} of the components of \"{}\", [{}], are a {}. Write which, as in \"{}:{}{}\".", fitting.size(),
                     object.Name(), fmt::join(classes, ", "), TypeName(wanted.type), PathBeforeClass(written), first,
                     std::ranges::count(classes, first) > 1 ? "#1" : "");
}

}  // namespace

const ClassInfo& LookUpComponentClass(std::string_view written) {
  return LookUpClass(written, &ClassInfo::createComponent, "component");
}

const ClassInfo& LookUpAssetClass(std::string_view written) {
  return LookUpClass(written, &ClassInfo::createAsset, "asset");
}

const ClassInfo& LookUpAssetClass(const std::type_info& fieldType) {
  for (const ClassInfo* info : ClassInfo::Registered()) {
    if (*info->type == fieldType && info->createAsset) return *info;
  }
  throw ContentError("This {} needs a tag that names its class, such as !Template.", TypeName(fieldType));
}

Object& LookUpObject(Object* from, std::string_view path) {
  if (!from) throw ContentError("Only a component can refer to an object.");
  const std::vector<std::string> names = Split(path, '/');
  // An empty path stays at `from`, so ":Label" means a component of `from` itself.
  Object* reached = from;
  if (path.starts_with('/')) {
    while (reached->Parent()) reached = reached->Parent();
  } else if (!path.empty()) {
    reached = names.front() == ".." ? &Step(*from, "..") : &NearestNamed(*from, names.front());
  }
  // The first name is used up above. Empty names are skipped, so "/" ends at the root and "A//B"
  // equals "A/B".
  for (const std::string& name : std::span(names).subspan(1)) {
    if (!name.empty()) reached = &Step(*reached, name);
  }
  return *reached;
}

Component& LookUpComponent(Object* from, std::string_view written, const ValueReader::Wanted<Component>& wanted) {
  return OnlyFitting(LookUpObject(from, PathBeforeClass(written)), written, wanted);
}

std::vector<Object*> LookUpObjects(Object* from, std::string_view pattern) {
  const Objects found = Matches(from, pattern, [](Object&) { return true; });
  if (found.empty()) throw ContentError("No object fits \"{}\".", pattern);
  return found;
}

std::vector<Component*> LookUpComponents(Object* from, std::string_view pattern,
                                         const ValueReader::Wanted<Component>& wanted) {
  // Objects without a fitting component are left out here, but one with several still throws in
  // `OnlyFitting`.
  const auto hasOne = [&](Object& object) { return !Fitting(object, NumberedClass::Behind(pattern), wanted).empty(); };
  std::vector<Component*> found;
  for (Object* object : Matches(from, PathBeforeClass(pattern), hasOne)) {
    found.push_back(&OnlyFitting(*object, pattern, wanted));
  }
  // A template may list all the children of an object that it leaves to others to fill.
  const bool mayBeEmpty = found.empty() && pattern.ends_with("/*") &&
                          LookUpObject(from, pattern.substr(0, pattern.size() - 2)).Children().empty();
  if (found.empty() && !mayBeEmpty)
    throw ContentError("No object with a {} fits \"{}\".", TypeName(wanted.type), pattern);
  return found;
}

bool FitsPattern(std::string_view name, std::string_view pattern) {
  const std::size_t star = pattern.find('*');
  if (star == pattern.npos) return name == pattern;
  // The prefix test must come first: it proves that the name has at least `star` letters, without
  // which `substr` could throw. The suffix is sought behind the prefix, so "ab*ba" doesn't fit
  // "aba".
  return !name.starts_with('(') && name.starts_with(pattern.substr(0, star)) &&
         name.substr(star).ends_with(pattern.substr(star + 1));
}

std::string NameInPlace(const ClassInfo& component) { return "(" + ShortName(component) + ")"; }

void SpellOutFirstField(ContentNode& fields, const ClassInfo& component) {
  if (fields.form == ContentNode::Form::Map || fields.form == ContentNode::Form::Empty) return;
  const auto first = std::ranges::find_if(component.fields, [](const FieldInfo& field) { return !field.key.empty(); });
  if (first == component.fields.end()) throw ContentError("{} has no field that this could fill.", component.name);
  // Key and origin are copied before the value moves inside. If the first field is "text", a bare
  // "Hi" under "Title" becomes a map under "Title" that holds "Hi" under "text".
  ContentNode map{.form = ContentNode::Form::Map, .key = fields.key, .origin = fields.origin};
  map.children.emplace_back(std::move(fields)).key = first->key;
  fields = std::move(map);
}

NumberedClass NumberedClass::Behind(std::string_view path) {
  // Without a colon the path before the class is the whole text, and `min` keeps the start from
  // passing its end. In "Path:Label#2" the class starts at 4 + 1.
  return NumberedClass(path.substr(std::min(PathBeforeClass(path).size() + 1, path.size())));
}

NumberedClass::NumberedClass(std::string_view written) : name(written.substr(0, written.find('#'))) {
  if (name.size() == written.size()) return;
  // Text that is no number becomes 0 and fails like any number below 1. `Among` subtracts 1 for
  // its index, so nothing lower may get through.
  number = ParseNumber<int>(written.substr(name.size() + 1)).value_or(0);
  if (*number < 1) throw ContentError("Expected a number from 1 up behind the \"#\" of \"{}\".", written);
}

}  // namespace Pelzo
