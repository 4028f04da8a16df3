/*
 * Writes a promotion's own data into the text fields of its template. Each SetDataModel lets the
 * base take the model first, since the fields are filled from what that stored or from the same
 * model.
 */
#include "casino/lobby/carousel/promos/PromoKinds.h"

#include "model/CoinUtils.h"
#include "runtime/text/Markup.h"

namespace Pelzo::Casino {

PELZO_REGISTER(PromoOpenToAllSingle);
PELZO_REGISTER(PromoOpenToAllMultiple);
PELZO_REGISTER(PromoBonusSaleItem);
PELZO_REGISTER(PromoPurchaseItem);
PELZO_REGISTER(PromoTimedItem);
PELZO_REGISTER(PromoPurchaseTimedItem);

void PromoBonusSaleItem::Describe(Description<PromoBonusSaleItem>& d) {
  d.Base<PromoItem>().Field("BonusPercentTextField", &PromoBonusSaleItem::BonusPercentTextField);
}

void PromoBonusSaleItem::SetDataModel(const ItemModelPointer& dataModel) {
  PromoItem::SetDataModel(dataModel);
  if (!BonusPercentTextField || !promotion) return;
  // The template's text is kept from the first call, because the field is overwritten below and a
  // second model would no longer find the placeholder in it.
  if (!PromoTextOrg) PromoTextOrg = BonusPercentTextField->Text();
  const bool hasPlace = PromoTextOrg->find(Placeholder) != std::string::npos;
  // With "Get %DT%" in the template, a promoText of "20%" reads "Get 20%"; a template without the
  // placeholder shows just "20%".
  SetText(BonusPercentTextField, hasPlace ? *PromoTextOrg : Placeholder, Markup::Inert(promotion->PromoText));
}

void PromoPurchaseItem::Describe(Description<PromoPurchaseItem>& d) {
  d.Base<PromoItem>()
      .Field("CoinAmount", &PromoPurchaseItem::CoinAmount)
      .Field("Price", &PromoPurchaseItem::Price)
      .Field("VIPAmount", &PromoPurchaseItem::VIPAmount);
}

void PromoPurchaseItem::SetDataModel(const ItemModelPointer& dataModel) {
  using CoinUtils::ConvertNumberToCoinString;
  PromoItem::SetDataModel(dataModel);
  // CoinAmount decides for all three fields: without it, the points and the price are not written
  // either.
  if (!CoinAmount) return;
  const INetworkData product = dataModel->Data["product"];
  if (const INetworkData coins = product.At("deliverables.Coins")) {
    // The total is preferred, and the plain amount stands in when there is no total.
    SetText(CoinAmount, "*" + ConvertNumberToCoinString(coins.Long("totalAmount", coins.Long("amount"))));
  }
  if (const auto points = product.Try<std::int64_t>("deliverables.VIPXP.amount")) {
    SetText(VIPAmount, "+" + ConvertNumberToCoinString(*points) + "V");
  }
  if (const auto price = product.Try<std::string>("priceList.USD.amount")) SetText(Price, "O$" + Markup::Inert(*price));
}

}  // namespace Pelzo::Casino
