/*
 * Turns an entry of a machine's rules into the object that plays it. Rule::From looks up the
 * entry's "rule" in a table of makers, lets the maker construct the class, and refuses the entry
 * if keys are left that are not known. A new rule needs its header included here and a row in the
 * table.
 */
#include "sandbox/machines/rules/Badges.h"
#include "sandbox/machines/rules/BankedFreeGames.h"
#include "sandbox/machines/rules/CasinoJackpots.h"
#include "sandbox/machines/rules/FreeGames.h"
#include "sandbox/machines/rules/GiftBoxes.h"
#include "sandbox/machines/rules/LightChase.h"
#include "sandbox/machines/rules/LineJackpots.h"
#include "sandbox/machines/rules/MiniGames.h"
#include "sandbox/machines/rules/Nudge.h"
#include "sandbox/machines/rules/PickBeforeFreeGames.h"
#include "sandbox/machines/rules/PickGame.h"
#include "sandbox/machines/rules/PointerWheel.h"
#include "sandbox/machines/rules/PokerDice.h"
#include "sandbox/machines/rules/Respin.h"
#include "sandbox/machines/rules/RisingFreeGames.h"
#include "sandbox/machines/rules/Wheel.h"
#include "sandbox/machines/rules/Zorb.h"

namespace Pelzo::Sandbox {
namespace {

// Gives the constructors one plain function type, so that the table can hold pointers to them.
template <class Class>
std::unique_ptr<Rule> Make(const Entry& entry) {
  return std::make_unique<Class>(entry);
}

// The table is filled while the program starts, so the initializer of a global in another source
// must not call Rule::From.
const std::map<std::string, std::unique_ptr<Rule> (*)(const Entry&)> Makers{
    {"Badges", Make<Badges>},
    {"BankedFreeGames", Make<BankedFreeGames>},
    {"CasinoJackpots", Make<CasinoJackpots>},
    {"FreeGames", Make<FreeGames>},
    {"GiftBoxes", Make<GiftBoxes>},
    {"LightChase", Make<LightChase>},
    {"LineJackpots", Make<LineJackpots>},
    {"MiniGames", Make<MiniGames>},
    {"Nudge", Make<Nudge>},
    {"PickBeforeFreeGames", Make<PickBeforeFreeGames>},
    {"PickCycles", Make<PickCycles>},
    {"Picks", Make<Picks>},
    {"PokerDice", Make<PokerDice>},
    {"PointerWheel", Make<PointerWheel>},
    {"Respin", Make<Respin>},
    {"RisingFreeGames", Make<RisingFreeGames>},
    {"Wheel", Make<Wheel>},
    {"Zorb", Make<Zorb>},
};

}  // namespace

std::unique_ptr<Rule> Rule::From(const Json& source) {
  const Entry entry(source);
  // An entry without "rule" looks up the empty name, which has no row, and so fails with the same
  // error.
  const auto maker = Makers.find(entry.value("rule", std::string()));
  if (maker == Makers.end()) throw std::runtime_error("Rules.cpp has no row for the rule " + entry.dump() + ".");
  auto rule = maker->second(entry);
  // A constructor that throws comes before this check, so its error is the one reported. If the
  // check throws, the new rule is freed with its pointer.
  entry.RefuseUnknownKeys();
  return rule;
}

}  // namespace Pelzo::Sandbox
