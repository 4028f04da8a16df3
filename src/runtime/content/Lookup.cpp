#include "runtime/content/Lookup.h"

#include <charconv>

#include "runtime/base/Text.h"
#include "runtime/base/TypeName.h"
#include "runtime/content/ContentError.h"
#include "runtime/content/TreeReader.h"

namespace Pelzo {
namespace {

std::string ShortName(const ClassInfo& info) { return info.name.substr(info.name.rfind('.') + 1); }

template <class Create>
const ClassInfo& LookUpClass(std::string_view written, Create ClassInfo::*create, std::string_view kind) {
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
    names.insert(names.end(), {std::string(TreeReader::SceneTag), std::string(TreeReader::TemplateTag)});
  throw ContentError("No {} class \"{}\" is registered.{}", kind, written, DidYouMean(written, names));
}

void CollectBelow(Object& object, std::vector<Object*>& all) {
  all.push_back(&object);
  for (Object* child : object.Children()) CollectBelow(*child, all);
}

/// Searches ever wider around `from`, so that a template's names keep their meaning wherever it is built in.
Object& NearestNamed(Object& from, const std::string& name) {
  std::vector<Object*> all;
  for (Object* around = &from; around; around = around->Parent()) {
    if (Object* child = around->FindChild(name)) return *child;
    all.clear();
    CollectBelow(*around, all);
    const auto count = std::ranges::count(all, name, &Object::Name);
    if (count == 1) return **std::ranges::find(all, name, &Object::Name);
    if (count > 1)
      throw ContentError("{} objects below \"{}\" are named \"{}\". Write a path.", count, around->Path(), name);
  }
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
  Object* reached = from;
  if (path.starts_with('/')) {
    while (reached->Parent()) reached = reached->Parent();
  } else if (!path.empty()) {
    reached = names.front() == ".." ? &Step(*from, "..") : &NearestNamed(*from, names.front());
  }
  for (const std::string& name : std::span(names).subspan(1)) {
    if (!name.empty()) reached = &Step(*reached, name);
  }
  return *reached;
}

Component& LookUpComponent(Object* from, std::string_view written, const ValueReader::Wanted<Component>& wanted) {
  const std::size_t colon = written.rfind(':');
  Object& object = LookUpObject(from, written.substr(0, colon));
  const NumberedClass picked(colon == written.npos ? "" : written.substr(colon + 1));

  int toPass = picked.number.value_or(1) - 1;
  std::vector<std::string> classes;
  for (const auto& component : object.Components()) {
    const bool named = picked.name.empty() || component->Class().AnswersTo(picked.name);
    if (named && wanted.fits(*component) && toPass-- == 0) return *component;
    classes.push_back(ShortName(component->Class()));
  }
  throw ContentError("Expected a {} at \"{}\", but the components of \"{}\" are [{}].", TypeName(wanted.type), written,
                     object.Path(), fmt::join(classes, ", "));
}

NumberedClass::NumberedClass(std::string_view written) : name(written.substr(0, written.find('#'))) {
  if (name.size() == written.size()) return;
  std::from_chars(written.data() + name.size() + 1, written.data() + written.size(), number.emplace(0));
  if (*number < 1) throw ContentError("Expected a number from 1 up behind the \"#\" of \"{}\".", written);
}

}  // namespace Pelzo
