#pragma once

#include <string>
#include <typeinfo>

namespace Pelzo {

/// A class's name as files and messages spell it: `Pelzo::Casino::LoadScreen` is "Casino.LoadScreen".
std::string TypeName(const std::type_info& type);

}  // namespace Pelzo
