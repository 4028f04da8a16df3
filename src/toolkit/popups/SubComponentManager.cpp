/*
 * Presents one panel through one-shot relays that raise its events as the host's own. `Show` and
 * `SwapSubComponent` set the relays up and then show the panel, while `ChainSubComponents` waits
 * for the current panel to go before it shows the queued one. An end is noticed by the panel's
 * hidden event or by the late step's look at `watched`, and `StopRelaying` resets all of this
 * state between one presentation and the next.
 */
#include "toolkit/popups/SubComponentManager.h"

#include "runtime/core/Object.h"

namespace Pelzo {

void SubComponentManager::Show(bool) {
  if (!CanBeRendered()) return SubComponentHidden();
  if (CurrentSubComponent) Owner().SetActive(true);
  // The enable steps that have just run may have taken the sub-component away.
  if (!CurrentSubComponent) return SubComponentHidden();
  // Relays left over from an earlier `Show` would raise the same events a second time.
  StopRelaying();
  // The relays are in place before the panel shows, since it may raise its events within the call.
  RelayShow(*CurrentSubComponent);
  RelayHide(*CurrentSubComponent);
  CurrentSubComponent->Show();
}

void SubComponentManager::Hide() {
  // During a chain the current panel is already hiding, so only the queued one is taken away. The
  // chain itself stays, and `MoveOnIfHidden` finishes when the current panel has gone. The hiding
  // event is raised by hand because its relay was cleared when the chain began.
  if (!chain) {
    if (CurrentSubComponent) CurrentSubComponent->Hide();
  } else if (std::exchange(chain->queued, nullptr)) {
    SubComponentHidingHandler();
  }
}

void SubComponentManager::Idle() {
  if (CurrentSubComponent) CurrentSubComponent->Idle();
}

ComponentState SubComponentManager::VisualState() const {
  return CurrentSubComponent ? CurrentSubComponent->VisualState() : ComponentState::Hidden;
}

OpenAnalytic* SubComponentManager::GetOpenAnalytic() const {
  return CurrentSubComponent ? CurrentSubComponent->GetOpenAnalytic() : nullptr;
}

CloseAnalytic* SubComponentManager::GetCloseAnalytic() const {
  return CurrentSubComponent ? CurrentSubComponent->GetCloseAnalytic() : nullptr;
}

void SubComponentManager::ChainSubComponents(IVisualComponent& queuedComponent, bool autoHide) {
  StopRelaying();
  // Counts as begun from the start, so a panel that is hidden already does not block the chain.
  watched = Watched{*CurrentSubComponent, true};
  chain = Chain{queuedComponent, autoHide};
  CurrentSubComponent->Hide();
  // A panel that hid within the call is followed at once, not only at the next late step.
  MoveOnIfHidden();
}

void SubComponentManager::SwapSubComponent(IVisualComponent& next) {
  // Without this, the old panel's hiding would be reported as the end of the host.
  StopRelaying();
  std::exchange(CurrentSubComponent, next)->Hide();
  RelayOnce(next.ComponentShowingEvent, showingRelay, &SubComponentManager::SubComponentShowingHandler);
  RelayHide(next);
  next.Show();
}

void SubComponentManager::StopRelaying() {
  for (Subscriptions* each : {&showingRelay, &shownRelay, &hidingRelay, &presenting}) each->Clear();
  watched.reset();
  chain.reset();
}

void SubComponentManager::SubComponentHidden() {
  StopRelaying();
  Owner().SetActive(false);
  ComponentHiddenEvent(*this);
}

void SubComponentManager::LateStep() { MoveOnIfHidden(); }

void SubComponentManager::RelayShow(IVisualComponent& panel) {
  RelayOnce(panel.ComponentShowingEvent, showingRelay, &SubComponentManager::SubComponentShowingHandler);
  RelayOnce(panel.ComponentShownEvent, shownRelay, &SubComponentManager::SubComponentShownHandler);
}

void SubComponentManager::RelayHide(IVisualComponent& panel) {
  RelayOnce(panel.ComponentHidingEvent, hidingRelay, &SubComponentManager::SubComponentHidingHandler);
  presenting.Add(panel.ComponentHiddenEvent, {this, &SubComponentManager::FinishPresenting});
  watched = Watched{panel, panel.ShownOrShowing()};
  // `watched` is set together with this subscription and cleared with it, so it has a value here.
  presenting.Add(panel.ComponentShowingEvent, {this, [this] { watched->hasBegun = true; }});
}

void SubComponentManager::RelayOnce(Event<IVisualComponent&>& event, Subscriptions& relay,
                                    void (SubComponentManager::*handler)()) {
  relay.Add(event, {this, [this, &relay, handler] {
                      // Cleared before the handler runs: if the handler shows the host again, the
                      // relay is filled anew, and clearing it afterwards would lose that.
                      relay.Clear();
                      (this->*handler)();
                    }});
}

void SubComponentManager::MoveOnIfHidden() {
  if (!watched || !watched->IsGone()) return;
  if (!chain || !chain->queued) return FinishPresenting();

  // Copied first, because `StopRelaying` resets `chain`.
  const Chain next = *chain;
  StopRelaying();
  CurrentSubComponent = next.queued;
  // Only the end is relayed, as the chain passes for a single presentation.
  RelayHide(*next.queued);
  next.queued->Show(next.autoHide);
}

void SubComponentManager::FinishPresenting() {
  // Stops first, so that a second sign of the same end finds nothing left to watch.
  StopRelaying();
  SubComponentHiddenHandler();
}

}  // namespace Pelzo
