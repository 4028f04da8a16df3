#pragma once

#include "app/showcase/ShowcasePage.h"
#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo {

/// Panels of any kind, each with a button that shows and hides it.
class PanelsPage : public ShowcasePage {
 public:
  static void Describe(Description<PanelsPage>& d);

 protected:
  void Connect() override;
  void StartStep() override;

 private:
  struct Exhibit {
    static void Describe(Description<Exhibit>& d);

    Ref<AnalyticButton> button;
    Ref<IVisualComponent> panel;
    bool startsShown = false;
  };

  /// By the names under which they are reported.
  Named<Exhibit> panels;
};

}  // namespace Pelzo
