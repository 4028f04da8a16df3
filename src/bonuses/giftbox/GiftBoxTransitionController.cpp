/*
 * Joins the gift box data to the screen by hooking handlers onto the forwarder's events when the
 * step starts, so later updates arrive without this step running again.
 */
#include "bonuses/giftbox/GiftBoxController.h"
#include "engine/slot/game/TransitionController.h"

namespace Pelzo::Games {

/// Also fills the boxes when the machine's info comes, and writes each offer's coins. Only content names it.
class GiftBoxTransitionController : public TransitionController {
 public:
  static void Describe(Description<GiftBoxTransitionController>& d) {
    using Self = GiftBoxTransitionController;
    d.Base<TransitionController>()
        .Field("textArea", &Self::textArea)
        .Field("giftBoxBonusDataForwarder", &Self::giftBoxBonusDataForwarder)
        .Field("giftBoxController", &Self::giftBoxController);
  }

 private:
  void StartStep() override {
    if (!giftBoxBonusDataForwarder) return;
    giftBoxBonusDataForwarder->GiftBoxParametersReceivedEvent +=
        {this, &GiftBoxTransitionController::UpdateSummaryScreen};
    // The summary text is hooked up before this check, so it works without a box controller.
    // Without the forwarder neither handler is attached.
    if (!giftBoxController) return;
    giftBoxBonusDataForwarder->MachineInfoReceivedEvent +=
        {giftBoxController.Get(), &GiftBoxController::UpdateGiftBoxValues};
  }

  // Reads the forwarder without a null check, because StartStep adds this handler only once the
  // forwarder is known to be set.
  void UpdateSummaryScreen() { Write(textArea, std::to_string(giftBoxBonusDataForwarder->Data().CurrentOffer)); }

  Ref<ITextSink> textArea;
  Ref<GiftBoxDataForwarder> giftBoxBonusDataForwarder;
  Ref<GiftBoxController> giftBoxController;
};

PELZO_REGISTER(GiftBoxTransitionController);

}  // namespace Pelzo::Games
