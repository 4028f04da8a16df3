#pragma once

#include "runtime/core/Component.h"
#include "toolkit/panels/IVisualComponent.h"

namespace Pelzo {

/// A host that presents several panels as one. It is showing from the first that shows, shown when all have shown, and
/// hidden and switched off when the last has hidden after `Hide`.
///
/// A subclass's `Show` activates the host's object and shows the first of its panels.
class SubCollectionManager : public Component, public virtual IVisualComponent {
 public:
  void Hide() override;
  void Idle() override;

  /// Shown from the first panel's showing until the last one's end, and otherwise hidden.
  ComponentState VisualState() const override;
  bool CanBeRendered() const override { return true; }
  bool HasMusic() const override;
  /// Those on its own object.
  OpenAnalytic* GetOpenAnalytic() const override;
  CloseAnalytic* GetCloseAnalytic() const override;

 protected:
  /// The panels that have begun to show, and have not hidden since a `Hide`.
  std::vector<Ref<IVisualComponent>> CurrentComponents;

  /// Calls `RegisterSubComponent` for each panel, at every enable. The registrations end at the disable.
  virtual void RegisterSubComponents() = 0;
  void RegisterSubComponent(IVisualComponent& panel);
  void UnRegisterSubComponent(IVisualComponent& panel);

  virtual void SubComponentShowingHandler(IVisualComponent& panel);
  virtual void SubComponentShownHandler(IVisualComponent& panel);
  virtual void SubComponentHiddenHandler(IVisualComponent&) { DropHiddenMembers(); }

  void EnableStep() override { RegisterSubComponents(); }
  /// Notices a member that was switched off or destroyed on its way out.
  void LateStep() override { DropHiddenMembers(); }

 private:
  enum class Exit { NotBegun, Beginning, UnderWay };

  void DropHiddenMembers();

  Exit exit = Exit::NotBegun;
  Subscriptions whileLeaving;
};

}  // namespace Pelzo
