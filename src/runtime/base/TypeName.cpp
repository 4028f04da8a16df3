/*
 * Builds a readable type name from the demangled one.
 */
#include "runtime/base/TypeName.h"

#include <boost/algorithm/string/erase.hpp>
#include <boost/algorithm/string/replace.hpp>
#include <boost/core/demangle.hpp>

namespace Pelzo {

std::string TypeName(const std::type_info& type) {
  std::string name = boost::core::demangle(type.name());
  // The erasures look for "::", so they must come before it is replaced.
  boost::erase_all(name, "Pelzo::");
  boost::erase_all(name, "(anonymous namespace)::");
  boost::replace_all(name, "::", ".");
  return name;
}

}  // namespace Pelzo
