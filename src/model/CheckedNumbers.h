#pragma once

#include "host/network/messages/INetworkData.h"

namespace Pelzo::Casino {

// Readers for the numbers that a player gets to see. The safe readers of `INetworkData` take an unreadable value for a
// missing one, which would announce a win of 0 coins, or offer a new product at the price of the one before.

/// Whether the path ends in an object that lacks its next key. A null or a plain value on the way is not missing.
bool IsMissing(const INetworkData& data, std::string_view path);

/// Whether something is there that is no `Number`, or too large for one.
template <class Number>
bool IsUnreadable(const INetworkData& data, std::string_view path) {
  return !data.Try<Number>(path) && !IsMissing(data, path);
}

[[noreturn]] void ThrowUnreadable(std::string_view path);

/// Like `INetworkData::Read`, but throws `NetworkDataError` for an unreadable value. So do the three below.
template <class Number>
bool ReadChecked(const INetworkData& data, std::string_view path, Number& field) {
  if (IsUnreadable<Number>(data, path)) ThrowUnreadable(path);
  return data.Read(path, field);
}

int CheckedInt(const INetworkData& data, std::string_view path, int whenMissing = 0);
std::int64_t CheckedLong(const INetworkData& data, std::string_view path);
float CheckedFloat(const INetworkData& data, std::string_view path);

}  // namespace Pelzo::Casino
