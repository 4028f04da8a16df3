#pragma once

#include <string>

namespace Pelzo::Plays {

class Actor;

/// Calls the operation of the `TestManager` that a text names, less its "Test", with the words that follow as its
/// arguments: "SalesPopup Default3XSale". The lobby gets the message once the bundles that it names have loaded.
void CallHarness(Actor& actor, const std::string& call);

}  // namespace Pelzo::Plays
