#include "runtime/core/Object.h"

#include <algorithm>

#include "runtime/base/Text.h"
#include "runtime/core/Application.h"
#include "runtime/core/UiRect.h"

namespace Pelzo {
namespace {

Object& OrWorldRoot(Object* parent) { return parent ? *parent : App().GetWorld().Root(); }

}  // namespace

template <class Visit>
void Object::ForEachBelow(const Visit& visit) {
  visit(*this);
  for (std::size_t i = 0; i < children.size(); ++i) children[i]->ForEachBelow(visit);
}

Object& Object::Create(std::string name, Object* parent, bool active) {
  auto object = std::make_unique<Object>(std::move(name));
  object->active = active;
  return OrWorldRoot(parent).Adopt(std::move(object));
}

Object::~Object() = default;

std::string Object::Path() const { return Parent() ? Parent()->Path() + "/" + name : name; }

void Object::SetActive(bool on) {
  if (destroyed) return;
  active = on;
  Refresh();
}

void Object::Refresh() {
  const bool on = active && parent && parent->activeInHierarchy;
  if (on == activeInHierarchy) return;
  // Steps may switch objects again, so each component checks its own state when its turn comes. The pointers stay
  // good, as nothing is freed before the frame's end.
  std::vector<Component*> affected;
  MarkActive(on, affected);
  for (Component* component : affected) {
    if (on) {
      component->WakeIfDue();
    } else {
      component->StopRoutines();
    }
  }
  for (Component* component : affected) component->Refresh();
}

void Object::MarkActive(bool on, std::vector<Component*>& affected) {
  activeInHierarchy = on;
  for (const auto& component : components) affected.push_back(component.get());
  for (const auto& child : children) {
    if (child->activeInHierarchy != (on && child->active)) child->MarkActive(on, affected);
  }
}

void Object::Destroy() {
  if (destroyed) return;
  if (!parent) throw std::logic_error("\"" + name + "\" is a template and cannot be destroyed. Destroy its copy.");
  ForEachBelow([](Object& object) {
    object.active = false;
    object.destroyed = true;
  });
  Refresh();
  ForEachBelow([](Object& object) {
    object.StopListening();
    for (const auto& component : object.components) component->StopListening();
  });
  App().GetWorld().destroyed.push_back(Detach());
}

void Object::RunDestroySteps() {
  ForEachBelow([](Object& object) {
    for (std::size_t i = 0; i < object.components.size(); ++i) object.components[i]->RunDestroyStep();
  });
}

void Object::Vanish() {
  ForEachBelow([](Object& object) {
    object.BecomeUnreachable();
    for (const auto& component : object.components) component->BecomeUnreachable();
  });
}

Object& Object::Copy(Object* newParent) const {
  CopyMap map;
  auto copy = CopyTree(map);
  CopyFieldsTo(*copy, map);
  return OrWorldRoot(newParent).Adopt(std::move(copy));
}

std::unique_ptr<Object> Object::CopyTree(CopyMap& map) const {
  auto copy = std::make_unique<Object>(name);
  map.Add(*this, *copy);
  copy->active = active;
  copy->layer = layer;
  copy->transform.CopyFrom(transform);
  copy->components.reserve(components.size());
  for (const auto& component : components) map.Add(*component, copy->Add(component->MakeBlankTwin()));
  copy->children.reserve(children.size());
  for (const auto& child : children) copy->children.emplace_back(child->CopyTree(map))->parent = copy.get();
  return copy;
}

void Object::CopyFieldsTo(Object& copy, const CopyMap& map) const {
  for (std::size_t i = 0; i < components.size(); ++i) {
    const Component& original = *components[i];
    original.Class().CopyFields(dynamic_cast<void*>(copy.components[i].get()), dynamic_cast<const void*>(&original),
                                map);
  }
  for (std::size_t i = 0; i < children.size(); ++i) children[i]->CopyFieldsTo(*copy.children[i], map);
}

void Object::SetParent(Object* newParent) {
  if (destroyed) return;
  if (!parent) throw std::logic_error("\"" + name + "\" is a template and cannot be moved. Copy it instead.");
  for (const Object* above = newParent; above; above = above->parent) {
    if (above == this) throw std::logic_error("\"" + Path() + "\" cannot be moved under itself.");
  }
  OrWorldRoot(newParent).Adopt(Detach());
}

Object& Object::Adopt(std::unique_ptr<Object> child) {
  Object& adopted = *children.emplace_back(std::move(child));
  adopted.parent = this;
  if (destroyed) adopted.Destroy();
  adopted.Refresh();
  return adopted;
}

std::unique_ptr<Object> Object::Detach() {
  auto& siblings = std::exchange(parent, nullptr)->children;
  const auto place = std::find_if(siblings.rbegin(), siblings.rend(), [&](auto& each) { return each.get() == this; });
  auto self = std::move(*place);
  siblings.erase(std::next(place).base());
  return self;
}

void Object::SetSiblingIndex(std::size_t index) {
  if (destroyed || !parent) return;
  Object* const keeper = parent;
  auto self = Detach();
  parent = keeper;
  parent->children.insert(parent->children.begin() + std::min(index, parent->children.size()), std::move(self));
}

std::vector<Object*> Object::Children() const {
  std::vector<Object*> all;
  for (const auto& child : children) all.push_back(child.get());
  return all;
}

Object* Object::FindChild(std::string_view path) {
  Object* reached = this;
  for (const std::string& step : Split(path, '/')) {
    if (step == "..") {
      reached = reached->Parent();
    } else if (step != ".") {
      const auto found = std::ranges::find(reached->children, step, &Object::name);
      reached = found == reached->children.end() ? nullptr : found->get();
    }
    if (!reached) break;
  }
  return reached;
}

Component& Object::Add(std::unique_ptr<Component> component) {
  Component& added = *components.emplace_back(std::move(component));
  added.owner = this;
  if (!rect && &added.Class() == &ClassOf<UiRect>()) rect = static_cast<UiRect*>(&added);
  if (destroyed) added.StopListening();
  added.WakeIfDue();
  added.Refresh();
  return added;
}

void Object::Remove(Component& component) {
  const auto place = std::ranges::find(components, &component, &std::unique_ptr<Component>::get);
  if (destroyed || place == components.end()) return;
  // The world ends whole objects only, so the component waits for the frame's end in one of its own.
  App().GetWorld().destroyed.emplace_back(std::make_unique<Object>(name))->components.push_back(std::move(*place));
  components.erase(place);
  component.removed = true;
  component.StopRoutines();
  component.Refresh();
  component.StopListening();
  if (&component == rect) rect = Find<UiRect>();
}

void SetActive(const Ref<Object>& object, bool on) {
  if (object) object->SetActive(on);
}

void SetActive(const std::vector<Ref<Object>>& objects, bool on) {
  for (const Ref<Object>& object : objects) SetActive(object, on);
}

}  // namespace Pelzo
