#include "app/showcase/Showcase.h"

#include <chrono>

#include "model/ServerClock.h"
#include "runtime/Runtime.h"
#include "runtime/drawing/Image.h"

namespace Pelzo {

PELZO_REGISTER(Showcase);

void Showcase::Describe(Description<Showcase>& d) {
  d.Field("tabs", &Showcase::tabs, Required)
      .Field("openTabSprite", &Showcase::openTabSprite, Required)
      .Field("closedTabSprite", &Showcase::closedTabSprite, Required)
      .Field("title", &Showcase::title, Required)
      .Field("readout", &Showcase::readout, Required)
      .Field("readoutFlash", &Showcase::readoutFlash, Required);
}

void Showcase::Tab::Describe(Description<Tab>& d) {
  d.Field("button", &Tab::button, Required).Field("page", &Tab::page, Required);
}

void Showcase::WakeStep() {
  // No server tells the time here, and the countdowns go by its clock.
  using namespace std::chrono;
  Casino::ServerClock::Instance().Capture(system_clock::now().time_since_epoch() / 1ms);

  for (const Tab& tab : tabs) {
    tab.button->ClickEvent += {this, [this, tab] { Open(tab); }};
    tab.page->ReportEvent += {this, &Showcase::ReportHandler};
  }
}

void Showcase::Open(const Tab& chosen) {
  for (const Tab& tab : tabs) {
    const bool open = tab.page == chosen.page;
    tab.button->Owner().FindChild("Body")->Find<Image>()->sprite = open ? openTabSprite : closedTabSprite;
    if (!open) tab.page->Owner().SetActive(false);
  }
  title->SetText(chosen.page->title);
  readout->SetText(chosen.page->hint);
  chosen.page->Show();
}

void Showcase::ReportHandler(const std::string& text) {
  readout->SetText(text);
  readoutFlash->Rewind();
  readoutFlash->Play();
}

}  // namespace Pelzo
