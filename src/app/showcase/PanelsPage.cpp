#include "app/showcase/PanelsPage.h"

namespace Pelzo {
namespace {

void Toggle(IVisualComponent& panel) {
  if (panel.ShownOrShowing()) {
    panel.Hide();
  } else {
    panel.Show();
  }
}

}  // namespace

PELZO_REGISTER(PanelsPage);

void PanelsPage::Describe(Description<PanelsPage>& d) {
  d.Base<ShowcasePage>().Field("panels", &PanelsPage::panels, Required);
}

void PanelsPage::Exhibit::Describe(Description<Exhibit>& d) {
  d.Field("button", &Exhibit::button, Required)
      .Field("panel", &Exhibit::panel, Required)
      .Field("startsShown", &Exhibit::startsShown);
}

void PanelsPage::Connect() {
  for (const auto& [name, exhibit] : panels) {
    const Ref<IVisualComponent> panel = exhibit.panel;
    exhibit.button->ClickEvent += {this, [panel] { Toggle(*panel); }};
    ReportLifeOf(*panel, name);
  }
}

void PanelsPage::StartStep() {
  ShowcasePage::StartStep();
  for (const auto& [name, exhibit] : panels) {
    if (exhibit.startsShown) exhibit.panel->Show();
  }
}

}  // namespace Pelzo
