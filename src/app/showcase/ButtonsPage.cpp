#include "app/showcase/ButtonsPage.h"

namespace Pelzo {

PELZO_REGISTER(ButtonsPage);

void ButtonsPage::Describe(Description<ButtonsPage>& d) {
  d.Base<ShowcasePage>()
      .Field("imageButton", &ButtonsPage::imageButton, Required)
      .Field("holdButton", &ButtonsPage::holdButton, Required)
      .Field("textButton", &ButtonsPage::textButton, Required)
      .Field("hoverButton", &ButtonsPage::hoverButton, Required)
      .Field("toggle", &ButtonsPage::toggle, Required)
      .Field("lockedButton", &ButtonsPage::lockedButton, Required)
      .Field("checkbox", &ButtonsPage::checkbox, Required)
      .Field("shareButton", &ButtonsPage::shareButton, Required)
      .Field("giftButton", &ButtonsPage::giftButton, Required)
      .Field("spriteButton", &ButtonsPage::spriteButton, Required);
}

void ButtonsPage::Connect() {
  imageButton->DownEvent += {this, [this] { Report("The button is down"); }};
  imageButton->ClickEvent += {this, [this] { Report("Click number {}", ++clicks); }};
  holdButton->ClickEvent += {this, [this] { Report("A short press"); }};
  holdButton->LongPressEvent += {this, [this] { Report("A long press"); }};
  textButton->ClickEvent += {this, [this] { Report("The link was pressed"); }};
  hoverButton->ClickEvent += {this, [this] { Report("The trophy was clicked"); }};
  toggle->ToggleStateChangeEvent += {this, &ButtonsPage::ToggleHandler};
  lockedButton->ClickEvent += {this, [this] { Report("An enabled button answers"); }};
  checkbox->CheckboxStateChangeEvent += {this, &ButtonsPage::CheckboxHandler};
  shareButton->ClickEvent += {this, [this] { Report("{}", Shares() ? "Shared" : "Kept to yourself"); }};
  giftButton->ClickEvent += {this, [this] { Report("{}", Shares() ? "Collected, and one sent back" : "Collected"); }};
  spriteButton->ClickEvent += {this, &ButtonsPage::SpriteButtonHandler};
}

void ButtonsPage::StartStep() {
  ShowcasePage::StartStep();
  ChooseSkins();
}

void ButtonsPage::ToggleHandler(ToggleControl::ToggleState state) {
  const bool on = state == ToggleControl::ToggleState::On;
  lockedButton->SetEnabledState(on);
  Report("The switch is {}", on ? "on" : "off");
}

void ButtonsPage::CheckboxHandler() {
  ChooseSkins();
  Report("The box is {}", Shares() ? "ticked" : "clear");
}

void ButtonsPage::SpriteButtonHandler() {
  using enum FacebookConnectButtonSkin;
  connected = !connected;
  spriteButton->SetButtonSkin(connected ? AlreadyConnected : RewardConnect);
  Report("{}", connected ? "Connected" : "Disconnected");
}

void ButtonsPage::ChooseSkins() {
  using enum ShareButtonButtonSkin;
  using enum CollectGiftButtonSkin;
  shareButton->SetButtonSkin(Shares() ? ShareEnabled : ShareDisabled);
  giftButton->SetButtonSkin(Shares() ? CollectAndGiftBack : Collect);
}

}  // namespace Pelzo
