#pragma once

#include "runtime/base/Callback.h"

namespace Pelzo {

class CloseAnalytic;
class OpenAnalytic;

enum class ComponentState { Idle, Hiding, Hidden, Showing, Shown };

/// Anything that shows and hides as a whole, and tells when it does: a panel, or a host of panels.
class IVisualComponent {
 public:
  virtual ~IVisualComponent() = default;

  Event<IVisualComponent&> ComponentShowingEvent;
  Event<IVisualComponent&> ComponentShownEvent;
  Event<IVisualComponent&> ComponentHidingEvent;
  /// Raised when the hide has finished and the object is inactive.
  Event<IVisualComponent&> ComponentHiddenEvent;

  /// Shows with its own setting for closing by itself.
  virtual void Show() = 0;
  virtual void Show(bool autoClose) = 0;
  virtual void Hide() = 0;
  virtual void Idle() = 0;

  virtual ComponentState VisualState() const = 0;
  virtual bool ShownOrShowing() const {
    return VisualState() == ComponentState::Shown || VisualState() == ComponentState::Showing;
  }
  /// Idle counts as hidden.
  virtual bool HiddenOrHiding() const { return !ShownOrShowing(); }
  /// Whether it can be shown now.
  virtual bool CanBeRendered() const = 0;
  /// Whether it plays music of its own, for which the lobby's makes way.
  virtual bool HasMusic() const = 0;

  /// Null where there is none.
  virtual OpenAnalytic* GetOpenAnalytic() const = 0;
  virtual CloseAnalytic* GetCloseAnalytic() const = 0;
};

}  // namespace Pelzo
