#pragma once

#include "bonuses/shared/AnimationPlayer.h"
#include "runtime/Runtime.h"
#include "runtime/text/Label.h"

namespace Pelzo::Games {

/// Names the offer that is being played, by the number of replays used.
class GiftBoxOfferLabelController : public Component {
 public:
  static void Describe(Description<GiftBoxOfferLabelController>& d);

  void SetLabel(int offersUsed);
  void Show() { offerTextArea->Owner().SetActive(true); }
  void Hide() { offerTextArea->Owner().SetActive(false); }

 private:
  Ref<Label> offerTextArea;
  std::vector<std::string> offerLabels;
};

/// Every offer so far, with the current one lit. An index outside it changes nothing.
struct OfferLadder {
  /// The lit texts lie over the dim ones.
  struct OfferLabel {
    static void Describe(Description<OfferLabel>& d);

    void SetValue(std::string_view text) const;
    void ShowDim(bool on) const;
    void ShowLit(bool on) const;

    Ref<Label> offerDimText;
    Ref<Label> offerLitText;
    Ref<Label> offerValueDimText;
    Ref<Label> offerValueLitText;
    std::string fadeInAnimationClip;
  };

  static void Describe(Description<OfferLadder>& d);

  void Reset() const;
  void UpdateOfferValues(const std::vector<int>& history) const;
  void DisplayOffer(int offerIndex, bool atOnce) const;
  void DimOffers() const;

  std::vector<OfferLabel> offerLabels;
  Ref<AnimationPlayer> offerLabelsAnimationPlayer;
};

}  // namespace Pelzo::Games
