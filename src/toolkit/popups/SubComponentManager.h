#pragma once

#include "runtime/core/Component.h"
#include "toolkit/panels/IVisualComponent.h"

namespace Pelzo {

/// A host that presents one panel at a time and passes for it: it answers with that panel's state, and raises that
/// panel's events as its own, each once for every `Show`. Its object is active only while it presents something.
///
/// A panel that is switched off or destroyed without a `Hide` counts as hidden, so nobody waits for it for ever.
class SubComponentManager : public Component, public virtual IVisualComponent {
 public:
  void Show() override { Show(false); }
  /// The sub-component goes by its own setting for closing by itself. Without one, or if it cannot be rendered,
  /// the host reports hidden at once.
  void Show(bool autoClose) override;
  /// In the middle of a chain, the queued component is not shown any more.
  void Hide() override;
  void Idle() override;

  ComponentState VisualState() const override;
  bool CanBeRendered() const override { return static_cast<bool>(CurrentSubComponent); }
  bool HasMusic() const override { return CurrentSubComponent && CurrentSubComponent->HasMusic(); }
  OpenAnalytic* GetOpenAnalytic() const override;
  CloseAnalytic* GetCloseAnalytic() const override;

 protected:
  /// What the next `Show` presents. A subclass sets it.
  Ref<IVisualComponent> CurrentSubComponent;

  /// Hides the current sub-component and then shows another in its place. The host raises nothing until that one hides.
  virtual void ChainSubComponents(IVisualComponent& queuedComponent, bool autoHide);
  /// The same for panels that hide at once. The host tells of the other's showing, but not that it is shown.
  void SwapSubComponent(IVisualComponent& next);
  /// Destroys a panel that is to be replaced, without the host reporting it.
  template <std::derived_from<Component> Panel>
  void Discard(Ref<Panel>& panel) {
    StopRelaying();
    if (const Ref<Panel> old = std::exchange(panel, nullptr)) old->Owner().Destroy();
  }

  // Each raises the host's event, so an override calls its base.
  virtual void SubComponentShowingHandler() { ComponentShowingEvent(*this); }
  virtual void SubComponentShownHandler() { ComponentShownEvent(*this); }
  virtual void SubComponentHidingHandler() { ComponentHidingEvent(*this); }
  virtual void SubComponentHiddenHandler() { SubComponentHidden(); }
  /// Switches the host off and reports it hidden.
  void SubComponentHidden();

  void LateStep() override;

 private:
  struct Watched {
    bool IsGone() const { return !panel || (hasBegun && panel->VisualState() == ComponentState::Hidden); }

    Ref<IVisualComponent> panel;
    /// A panel may put its show off, and must not pass for one that has hidden until then.
    bool hasBegun = false;
  };

  struct Chain {
    Ref<IVisualComponent> queued;
    bool autoHide = false;
  };

  void StopRelaying();
  void RelayShow(IVisualComponent& panel);
  void RelayHide(IVisualComponent& panel);
  void RelayOnce(Event<IVisualComponent&>& event, Subscriptions& relay, void (SubComponentManager::*handler)());
  void MoveOnIfHidden();
  void FinishPresenting();

  Subscriptions showingRelay, shownRelay, hidingRelay;
  Subscriptions presenting;
  /// The panel whose end the host waits for.
  std::optional<Watched> watched;
  std::optional<Chain> chain;
};

}  // namespace Pelzo
