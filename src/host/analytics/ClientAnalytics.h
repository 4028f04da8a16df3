#pragma once

#include "host/analytics/AnalyticsManager.h"
#include "runtime/core/Component.h"

namespace Pelzo {

/// Stands beside a panel or a button, and reports one thing that the player saw or did there.
/// The texts are set by the view that knows what the element stands for; one that is not set is sent as null.
class IClientAnalytic : public Component, public UIEventParameters {
 public:
  static void Describe(Pelzo::Description<IClientAnalytic>& d) { d.Field("uniqueId", &IClientAnalytic::uniqueId); }

  virtual void Send() = 0;

 protected:
  /// Code may set the id, and else the content gives it. Without either, the element goes by its object's name.
  UIEventParameters Parameters() const;

 private:
  std::string uniqueId;
};

/// A button was clicked.
class ClickAnalytic : public IClientAnalytic {
 public:
  void Send() override;
};

/// A panel began to show.
class OpenAnalytic : public IClientAnalytic {
 public:
  /// The application opened it, not the player.
  bool Auto = false;

  void Send() override;
};

/// A panel began to hide.
class CloseAnalytic : public IClientAnalytic {
 public:
  /// How it was closed. Sending forgets it.
  std::optional<AnalyticsManager::UIExitCondition> ExitCondition;
  bool ExitConditionSet() const { return ExitCondition.has_value(); }

  void Send() override;
};

}  // namespace Pelzo
