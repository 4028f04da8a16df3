#pragma once

#include "toolkit/panels/AnimatedComponent.h"

namespace Pelzo {

/// One page of the showcase. A subclass connects its exhibits, which stand in the content, and reports what they do.
class ShowcasePage : public AnimatedComponent {
 public:
  static void Describe(Description<ShowcasePage>& d);

  std::string title;
  /// What the readout says until there is something to report.
  std::string hint;

  Event<const std::string&> ReportEvent;

 protected:
  /// Once, when the page first opens.
  virtual void Connect() = 0;

  template <class... Args>
  void Report(fmt::format_string<Args...> format, Args&&... args) {
    ReportEvent(fmt::format(format, std::forward<Args>(args)...));
  }

  /// Reports each of the four moments of a panel's life, as "The drawer is hiding".
  void ReportLifeOf(IVisualComponent& panel, const std::string& name);

  void WakeStep() override;
};

}  // namespace Pelzo
