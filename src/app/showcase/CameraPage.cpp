#include "app/showcase/CameraPage.h"

#include "model/CoinUtils.h"
#include "runtime/Runtime.h"
#include "toolkit/sprites/SpriteSequencePlayer.h"

namespace Pelzo {

PELZO_REGISTER(CameraPage);

void CameraPage::Describe(Description<CameraPage>& d) {
  d.Base<ShowcasePage>()
      .Field("world", &CameraPage::world, Required)
      .Field("score", &CameraPage::score, Required)
      .Field("coins", &CameraPage::coins, Required)
      .Field("frames", &CameraPage::frames, Required);
}

void CameraPage::Frame::Describe(Description<Frame>& d) {
  d.Field("button", &Frame::button, Required).Field("viewport", &Frame::viewport, Required);
}

void CameraPage::Connect() {
  for (const auto& coin : coins) coin->ClickEvent += {this, [this, coin] { CoinClickHandler(*coin); }};
  for (const auto& [name, frame] : frames) frame.button->ClickEvent += {this, [this, name = name] { Choose(name); }};
}

void CameraPage::EnableStep() {
  ShowcasePage::EnableStep();
  world->SetActive(true);
}

void CameraPage::DisableStep() {
  SetActive(world, false);
  ShowcasePage::DisableStep();
}

void CameraPage::Choose(const std::string& chosen) {
  // The camera only glides to a viewport that is on already when the one before it goes off.
  for (const auto& [name, frame] : frames) {
    if (name == chosen) frame.viewport->SetActive(true);
  }
  for (const auto& [name, frame] : frames) {
    if (name != chosen) frame.viewport->SetActive(false);
  }
  Report("The camera follows the {} frame", chosen);
}

void CameraPage::CoinClickHandler(AnalyticButton& coin) {
  SpriteSequencePlayer* player = coin.Owner().FindInChildren<SpriteSequencePlayer>();
  player->Play("Lucky", {this, [this, player] {
                           player->Play("Spin");
                           winnings += 500;
                           score->SetText(Casino::CoinUtils::ConvertNumberToCoinString(winnings));
                           Report("The sequence has ended");
                         }});
}

}  // namespace Pelzo
