#pragma once

#include "casino/promotions/TimedPromoPopup.h"
#include "casino/promotions/spintowin/PromoSpinToWinQualifier.h"
#include "toolkit/popups/SharePopupCTAComponent.h"
#include "toolkit/widgets/ProgressBar.h"

// The popups of spin-to-win. The variants of each differ only in the rule that chooses among their qualifiers.

namespace Pelzo::Casino {

template <std::derived_from<PopupCTAComponent> Popup>
class Qualified : public Popup {
 public:
  static void Describe(Description<Qualified>& d) {
    d.template Base<Popup>().Field("qualifiers", &Qualified::qualifiers);
  }

 protected:
  virtual QualifierRule Rule() const = 0;
  void SetQualifiers(const SpinToWinStanding& standing) { Rule().Apply(qualifiers, standing); }

 private:
  std::vector<Ref<PromoSpinToWinQualifier>> qualifiers;
};

/// How far it is to the next prize. It hides when the promotion ends.
class PromoSpinToWinProgressPopup : public Qualified<TimedPromoPopup> {
 public:
  static void Describe(Description<PromoSpinToWinProgressPopup>& d);

  void SetData(const IEventData& data) override;
  /// Also after the end, of which its host tells when it hides.
  bool CanBeRendered() const override { return true; }
  bool IsExpired() const { return CountdownClock->CurrentState == Pelzo::CountdownClock::ClockState::Expired; }

 private:
  QualifierRule Rule() const override;

  Ref<ProgressBar> progressBar;
  PatternText progressText;
};

class PromoSpinToWinProgressMegaPopup : public PromoSpinToWinProgressPopup {
  QualifierRule Rule() const override { return {.fillsOnlyFirst = true}; }
};

class PromoSpinToWinProgressMysteryPopup : public PromoSpinToWinProgressPopup {
  QualifierRule Rule() const override;
};

/// The meter is full, and the prize is about to be told.
class PromoSpinToWinAchievedPopup : public Qualified<PopupCTAComponent> {
 public:
  void SetData(const IEventData& data) override;

 private:
  QualifierRule Rule() const override;
};

class PromoSpinToWinRewardPopup : public Qualified<SharePopupCTAComponent> {
 public:
  void SetData(const IEventData& data) override;

 protected:
  void EnableStep() override;

 private:
  QualifierRule Rule() const override;
};

class PromoSpinToWinRewardMegaPopup : public PromoSpinToWinRewardPopup {
  QualifierRule Rule() const override { return {.fillsOnlyFirst = true}; }
};

class PromoSpinToWinRewardMysteryPopup : public PromoSpinToWinRewardPopup {
  QualifierRule Rule() const override;
};

class PromoSpinToWinEndedPopup : public PopupCTAComponent {};

class PromoSpinToWinEndedMysteryPopup : public Qualified<PromoSpinToWinEndedPopup> {
 public:
  void SetData(const IEventData& data) override;

 private:
  QualifierRule Rule() const override;
};

}  // namespace Pelzo::Casino
