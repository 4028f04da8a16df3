/*
 * Ties a tile to its model: the object is named after the model's id, and a ClickAnalytic on it,
 * if there is one, is given the type and id that a later tap sends. SetDataModel has to run first,
 * because Model and ID read through the pointer it stores.
 */
#include "casino/lobby/carousel/tiles/BaseItem.h"

#include "host/analytics/ClientAnalytics.h"
#include "host/network/messages/CommandGroup.h"
#include "model/items/ItemTypes.h"
#include "runtime/core/Object.h"
#include "toolkit/buttons/PriceGuard.h"

namespace Pelzo::Casino {

PELZO_REGISTER(BaseItem);

void BaseItem::Describe(Description<BaseItem>& d) {
  d.Field("AudioDown", &BaseItem::AudioDown).Field("AudioOver", &BaseItem::AudioOver);
}

void BaseItem::SetDataModel(const ItemModelPointer& dataModel) {
  model = dataModel;
  Owner().SetName(model->Id);
  if (IsOneOf(model->Type, CarouselItemTypes::PURCHASES)) PriceGuard::Of(Owner());
  if (auto* analytic = Owner().Find<ClickAnalytic>()) {
    analytic->Description = AnalyticsManager::FormatNameString(model->Type);
    analytic->Value = model->Id;
  }
}

// The base accepts the tap; an override may refuse it, as PromoItem does while it animates.
bool BaseItem::OnItemClick() {
  AudioDown.Play();
  SendClickAnalytic();
  return true;
}

void BaseItem::SendClickAnalytic() const {
  if (auto* analytic = Owner().Find<ClickAnalytic>()) analytic->Send();
}

}  // namespace Pelzo::Casino
