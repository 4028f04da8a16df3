#pragma once

#include <string>

namespace Pelzo::Plays {

class Actor;

/// What may explain why a step waited in vain, a paragraph for each row of the table in Clues.cpp that has something.
std::string Clues(Actor& actor);

}  // namespace Pelzo::Plays
