#include "sandbox/house/Call.h"

namespace Pelzo::Sandbox {

std::string Call::Text(const char* path) const {
  const std::string text = TextAt(params, path);
  if (text.empty()) throw Refused(std::string(path) + " is missing.");
  return text;
}

std::int64_t Call::Count(const char* path) const {
  const Json& value = At(params, path);
  // Compared as JSON, 2^63 and more would count as negative.
  if (!value.is_number_unsigned() || value.get<std::uint64_t>() > std::numeric_limits<std::int32_t>::max()) {
    throw Refused(std::string(path) + " is not a count.");
  }
  return value;
}

}  // namespace Pelzo::Sandbox
