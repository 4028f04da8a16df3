#include "casino/store/deals/DealPopups.h"

#include "toolkit/widgets/ShowOnly.h"

namespace Pelzo::Casino {

PELZO_REGISTER(GenericDeal);
PELZO_REGISTER(TimedDeal);

DealRecord::DealRecord(const INetworkData& record)
    : Asset(record.Asset()),
      ExpiryTime(record.Long("expiryTime")),
      PromoText(record.Text("promoText")),
      Product(record["product"]) {}

void GenericDeal::Describe(Description<GenericDeal>& d) {
  d.Base<OfferPopup>()
      .Field("offer", &GenericDeal::offer, Required)
      .Field("BonusPercentText", &GenericDeal::BonusPercentText)
      .Field("BonusPercentSuffixText", &GenericDeal::BonusPercentSuffixText)
      .Field("Vips", &GenericDeal::Vips);
}

void GenericDeal::SetData(const DealRecord& deal) {
  offer->SetProduct(deal.Product);
  ShowPromoText(deal.PromoText);
}

void GenericDeal::SetVipLevel(VIPTier::Tiers tier) { ShowOnly(Vips, static_cast<int>(tier)); }

void GenericDeal::ShowPromoText(std::string_view text) {
  constexpr std::string_view WhiteSpace = " \t\n\r\f\v";
  const std::size_t gap = text.find_first_of(WhiteSpace);
  if (gap == text.npos) return;
  const std::string_view rest = text.substr(gap + 1);
  BonusPercentText.Set(text.substr(0, gap));
  BonusPercentSuffixText.Set(rest.substr(0, rest.find_first_of(WhiteSpace)));
}

void TimedDeal::SetData(const DealRecord& deal) {
  GenericDeal::SetData(deal);
  if (CountdownClock) CountdownClock->SetTimePrefix("TIME LEFT ");
  StartCountdown(deal.ExpiryTime);
}

}  // namespace Pelzo::Casino
