#include "model/CheckedNumbers.h"

#include <fmt/format.h>

namespace Pelzo::Casino {
namespace {

template <class Number>
Number Checked(const INetworkData& data, std::string_view path, Number number = 0) {
  ReadChecked(data, path, number);
  return number;
}

}  // namespace

bool IsMissing(const INetworkData& data, std::string_view path) {
  if (!data) return true;
  if (path.empty() || !data.IsObject()) return false;
  const std::size_t dot = path.find('.');
  return IsMissing(data[path.substr(0, dot)], dot == path.npos ? "" : path.substr(dot + 1));
}

void ThrowUnreadable(std::string_view path) {
  throw NetworkDataError(fmt::format("The number at \"{}\" cannot be read, so its record is ignored.", path));
}

int CheckedInt(const INetworkData& data, std::string_view path, int whenMissing) {
  return Checked(data, path, whenMissing);
}

std::int64_t CheckedLong(const INetworkData& data, std::string_view path) { return Checked<std::int64_t>(data, path); }

float CheckedFloat(const INetworkData& data, std::string_view path) { return Checked<float>(data, path); }

}  // namespace Pelzo::Casino
