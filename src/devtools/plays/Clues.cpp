/*
 * Gathers hints for the message of a step that ran out of patience. Each row of the table pairs a
 * heading with a function that asks one part of the program, and `Clues` joins the answers in the
 * table's order.
 */
#include "devtools/plays/Clues.h"

#include <fmt/ranges.h>

#include "devtools/plays/Actor.h"
#include "devtools/workbench/DebugInfo.h"
#include "engine/flow/contract/FlowStep.h"

namespace Pelzo::Plays {
namespace {

struct Clue {
  std::string_view heading;
  // A plain function pointer, so a row's lambda cannot capture and gets all it needs from the
  // actor.
  std::string (*find)(Actor&);
};

std::string LastFew(std::span<const std::string> lines, std::string_view separator) {
  // Of 20 lines this takes the last 8, and of 3 all 3, as `last` must not ask for more than there
  // are.
  return fmt::format("{}", fmt::join(lines.last(std::min<std::size_t>(lines.size(), 8)), separator));
}

/// Whoever knows what the game may be waiting for adds a row.
constexpr Clue ClueTable[] = {
    {"The lobby's locks, which keep buttons grey", [](Actor&) { return Casino::DebugInfo::HeldLocks(); }},
    {"Flow steps that are still running", [](Actor&) { return Games::ListRunningSteps(); }},
    {"The last requests", [](Actor& actor) { return LastFew(actor.Server().received.Commands(), ", "); }},
    {"The server refused", [](Actor& actor) { return LastFew(actor.Server().received.refusals, "\n"); }},
    {"The last warnings", [](Actor& actor) { return LastFew(actor.log.Warnings(), "\n"); }},
};

}  // namespace

std::string Clues(Actor& actor) {
  std::string text;
  for (const Clue& clue : ClueTable) {
    if (const std::string found = clue.find(actor); !found.empty())
      text += fmt::format("\n{}:\n{}", clue.heading, found);
  }
  return text;
}

}  // namespace Pelzo::Plays
