/*
 * Reads a push into an event as its EventKind directs: first the popup, then the coins, then the
 * fields of the derived class. A later push of the same type comes in through ConsolidateEvent,
 * whose answer tells the queue whether it was absorbed.
 */
#include "model/events/IEventData.h"

#include <fmt/format.h>

#include "model/CheckedNumbers.h"
#include "model/ClampedSum.h"
#include "runtime/base/TypeName.h"

namespace Pelzo::Casino {
namespace {

bool GivesNewValue(const ValueSource& source, const INetworkData& data) {
  // An empty key means that the value is fixed, absent or left to ReadFields, so nothing is read
  // for it.
  return !source.key.empty() && !(source.keptWhenMissing && IsMissing(data, source.key));
}

}  // namespace

void IEventData::AddServerCallback(const INetworkData& callbackData) {
  if (!callbackData.IsNull()) serverCallbackObjects.push_back(callbackData);
}

void IEventData::ParseData(const INetworkData& data) {
  if (!kind.popup.fixed.empty()) Asset = AssetId(kind.popup.fixed);
  if (GivesNewValue(kind.popup, data)) Asset = data.Asset(kind.popup.key);
  if (GivesNewValue(kind.coins, data)) TotalCoinsAwarded = CheckedLong(data, kind.coins.key);
  ReadFields(data);
}

bool IEventData::ConsolidateEvent(const INetworkData& data) {
  if (kind.merge == Merge::Reparse) ParseData(data);
  // The unchecked read suffices for the queue, which has parsed the same push into an event of its
  // own before it merges.
  if (kind.merge == Merge::AddCoins) TotalCoinsAwarded = ClampedSum(TotalCoinsAwarded, data.Long(kind.coins.key));
  return kind.merge != Merge::New;
}

void IEventData::ThrowNotA(const std::type_info& expected) const {
  throw std::logic_error(
      fmt::format("A popup that needs a {} was given the event \"{}\".", TypeName(expected), Type()));
}

void ShareableEventData::ReadFields(const INetworkData& data) {
  if (std::string url = data.Text("shareUrl"); !url.empty()) ShareUrl = std::move(url);
}

}  // namespace Pelzo::Casino
