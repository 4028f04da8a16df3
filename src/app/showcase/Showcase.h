#pragma once

#include "app/showcase/ShowcasePage.h"
#include "runtime/animation/ClipPlayer.h"
#include "runtime/drawing/Sprite.h"
#include "runtime/text/Label.h"
#include "toolkit/buttons/FooterButton.h"

namespace Pelzo {

/// The scene in which a person tries the toolkit's building blocks without a server: pages of exhibits, a tab for
/// each, and a readout that tells what the exhibits have just done.
class Showcase : public Component {
 public:
  static void Describe(Description<Showcase>& d);

 protected:
  void WakeStep() override;
  void StartStep() override { Open(tabs.at(0)); }

 private:
  struct Tab {
    static void Describe(Description<Tab>& d);

    Ref<FooterButton> button;
    Ref<ShowcasePage> page;
  };

  void Open(const Tab& chosen);
  void ReportHandler(const std::string& text);

  std::vector<Tab> tabs;
  /// For the `Body` of a tab's button.
  AssetRef<Sprite> openTabSprite;
  AssetRef<Sprite> closedTabSprite;
  Ref<Label> title;
  Ref<Label> readout;
  Ref<ClipPlayer> readoutFlash;
};

}  // namespace Pelzo
