#pragma once

#include "casino/promotions/TimedPromoPopup.h"
#include "toolkit/offers/OfferPopup.h"
#include "toolkit/popups/EventPopupHost.h"

namespace Pelzo::Casino {

/// The piggy bank, as the server last told of it.
struct PiggyBankData {
  /// Takes the "data" of a "PiggyBankData". But for the skin, the coins and the cap, what it leaves out stays.
  void UpdateData(const INetworkData& data);
  /// Goes back to the usual skin and coins.
  void EndSale();

  AssetId Asset, DefaultAsset;
  ProductRecord Product;
  bool Capped = false;
  /// With a sale's bonus, and without it.
  std::int64_t Coins = 0, OldCoins = 0;
  std::string BonusPercent;
  /// The sale's end, or 0.
  std::int64_t ExpiryTime = 0;
};

class PiggyBankPopup : public OfferPopup {
 public:
  static void Describe(Description<PiggyBankPopup>& d);

  virtual void SetData(const PiggyBankData& data);

 private:
  Ref<OfferView> offer;
};

/// The bank during its sale. It hides when that ends.
class PigsInSpacePopup : public PiggyBankPopup {
 public:
  static void Describe(Description<PigsInSpacePopup>& d);

  void SetData(const PiggyBankData& data) override;

 private:
  PatternText BonusPercentTextField;
};

/// Announces the sale.
class PigsInSpaceInfoPopup : public TimedPromoPopup {
 public:
  static void Describe(Description<PigsInSpaceInfoPopup>& d);

  void SetData(const IEventData& data) override;

 private:
  PatternText BonusPercentTextField;
};

class PromoPigsInSpacePopupController : public EventPopupHost {
 public:
  PromoPigsInSpacePopupController() : EventPopupHost("promo pigs in space popup") {}

  Event<> OpenPiggyBankEvent;

 private:
  void CTAClickHandler() override { OpenPiggyBankEvent(); }
};

}  // namespace Pelzo::Casino
