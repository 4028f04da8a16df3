/*
 * Drives the texts of the offer ladder and a separate label that names one offer. Reset blanks and
 * hides every entry, UpdateOfferValues fills in the numbers, and DisplayOffer reveals one entry
 * with its fade. DimOffers takes the lit texts away and leaves the dim ones standing.
 */
#include "bonuses/giftbox/OfferLadder.h"

namespace Pelzo::Games {

PELZO_REGISTER(GiftBoxOfferLabelController);

void GiftBoxOfferLabelController::Describe(Description<GiftBoxOfferLabelController>& d) {
  d.Field("offerTextArea", &GiftBoxOfferLabelController::offerTextArea, Required)
      .Field("offerLabels", &GiftBoxOfferLabelController::offerLabels);
}

void GiftBoxOfferLabelController::SetLabel(int offersUsed) {
  // The count is used directly as an index, so 0 shows the first label. A count past the list
  // leaves the old text.
  if (offersUsed >= 0 && offersUsed < std::ssize(offerLabels)) offerTextArea->SetText(offerLabels[offersUsed]);
}

void OfferLadder::OfferLabel::Describe(Description<OfferLabel>& d) {
  d.Field("offerDimText", &OfferLabel::offerDimText, Required)
      .Field("offerLitText", &OfferLabel::offerLitText, Required)
      .Field("offerValueDimText", &OfferLabel::offerValueDimText, Required)
      .Field("offerValueLitText", &OfferLabel::offerValueLitText, Required)
      .Field("fadeInAnimationClip", &OfferLabel::fadeInAnimationClip);
}

// Both texts get the same value, so switching between dim and lit never changes the number shown.
void OfferLadder::OfferLabel::SetValue(std::string_view text) const {
  offerValueDimText->SetText(text);
  offerValueLitText->SetText(text);
}

void OfferLadder::OfferLabel::ShowDim(bool on) const {
  offerDimText->Owner().SetActive(on);
  offerValueDimText->Owner().SetActive(on);
}

void OfferLadder::OfferLabel::ShowLit(bool on) const {
  offerLitText->Owner().SetActive(on);
  offerValueLitText->Owner().SetActive(on);
}

void OfferLadder::Describe(Description<OfferLadder>& d) {
  d.Field("offerLabels", &OfferLadder::offerLabels)
      .Field("offerLabelsAnimationPlayer", &OfferLadder::offerLabelsAnimationPlayer, Required);
}

void OfferLadder::Reset() const {
  for (const OfferLabel& label : offerLabels) {
    label.SetValue("");
    label.ShowDim(false);
    label.ShowLit(false);
    offerLabelsAnimationPlayer->Reset(label.fadeInAnimationClip, 0);
  }
}

void OfferLadder::UpdateOfferValues(const std::vector<int>& history) const {
  // Stops at the shorter list, and entries beyond the history keep their text. A history of 5 and
  // 8 writes "5x" and "8x" into the first two.
  for (std::size_t i = 0; i < std::min(history.size(), offerLabels.size()); ++i) {
    offerLabels[i].SetValue(fmt::format("{}x", history[i]));
  }
}

void OfferLadder::DisplayOffer(int offerIndex, bool atOnce) const {
  if (offerIndex < 0 || offerIndex >= std::ssize(offerLabels)) return;
  const OfferLabel& label = offerLabels[offerIndex];
  // Other entries are not dimmed here, so DimOffers has to come first if this one is to be the
  // only one lit.
  label.ShowDim(true);
  label.ShowLit(true);
  if (atOnce) return offerLabelsAnimationPlayer->Reset(label.fadeInAnimationClip, ClipPlayer::End);
  offerLabelsAnimationPlayer->Play(label.fadeInAnimationClip);
}

void OfferLadder::DimOffers() const {
  for (const OfferLabel& label : offerLabels) label.ShowLit(false);
}

}  // namespace Pelzo::Games
