#pragma once

#include "app/showcase/ShowcasePage.h"
#include "runtime/text/ITextSink.h"
#include "toolkit/buttons/AnalyticButton.h"

namespace Pelzo {

/// A camera that follows whichever virtual viewport is on, and sprite sequences in its world.
class CameraPage : public ShowcasePage {
 public:
  static void Describe(Description<CameraPage>& d);

 protected:
  void Connect() override;
  void EnableStep() override;
  void DisableStep() override;

 private:
  struct Frame {
    static void Describe(Description<Frame>& d);

    Ref<AnalyticButton> button;
    Ref<Object> viewport;
  };

  void Choose(const std::string& chosen);
  void CoinClickHandler(AnalyticButton& coin);

  /// It stands outside the canvas, so the page switches it on and off.
  Ref<Object> world;
  Ref<ITextSink> score;
  /// Each has a `SpriteSequencePlayer` with the sequences "Spin" and "Lucky".
  std::vector<Ref<AnalyticButton>> coins;
  Named<Frame> frames;

  std::int64_t winnings = 0;
};

}  // namespace Pelzo
