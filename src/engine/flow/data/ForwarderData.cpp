/*
 * Gathers what a forwarder's pieces hold into a lookup by name. The constructor copies just the
 * values that exist but notes every required name, so a required piece without a value shows as a
 * name without data. Fetches go through operator[], and one that meets no value or the wrong type
 * is explained in the log if debugging is on.
 */
#include "engine/flow/data/ForwarderData.h"

#include "host/network/messages/NetworkData.h"
#include "runtime/base/Log.h"

namespace Pelzo::Games {

ForwarderData::ForwarderData(const std::vector<DataPiece>& pieces, bool debug, std::string forwarderName)
    : debug(debug), forwarderName(std::move(forwarderName)) {
  for (const DataPiece& piece : pieces) {
    // A piece with several names is stored under each of them, and if it is required, all of them
    // are.
    for (const std::string& name : piece.Names()) {
      if (piece.HasValue()) AddData(name, piece.value);
      if (piece.required) RequireData(name);
    }
  }
}

std::optional<std::int64_t> ForwarderData::Coins(std::string_view name) const {
  return std::visit(
      [&]<class T>(const T& value) -> std::optional<std::int64_t> {
        if constexpr (std::is_same_v<T, int> || std::is_same_v<T, std::int64_t>) return value;
        if constexpr (std::is_floating_point_v<T>) return DoubleData(name, value).template Try<std::int64_t>();
        ExplainFailedFetch(name);
        return std::nullopt;
      },
      (*this)[name]);
}

const DataValue& ForwarderData::operator[](std::string_view name) const {
  // Static, because the reference returned must outlive the call.
  static const DataValue none;
  const auto found = data.find(name);
  return found == data.end() ? none : found->second;
}

bool ForwarderData::HasRequiredData() const {
  return std::ranges::all_of(requiredData, [this](const std::string& name) { return ContainsData(name); });
}

void ForwarderData::AddData(const std::string& name, DataValue value, bool required) {
  if (required) RequireData(name);
  data[name] = std::move(value);
}

void ForwarderData::ExplainFailedFetch(std::string_view name) const {
  if (!debug) return;
  const char* reason = "The stored and searched data types do not match";
  // Later checks overwrite earlier reasons. A name that was never stored fails this check as well,
  // so the narrower one has to come after it.
  if (!ContainsData(name)) reason = "The data of the specified name is null.";
  if (!data.contains(name)) reason = "The forwarder does not contain data of the specified name.";
  Log::Warning("Forwarder \"{}\" could not fetch data '{}', here is why:\n0. {}", forwarderName, name, reason);
}

}  // namespace Pelzo::Games
