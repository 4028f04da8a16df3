/*
 * Plays a bonus over three requests: the trigger, the choice of a wheel and the turn of its rings.
 * The round's location tells Play which step is due, and the note "Zorb" carries the chosen type
 * from Pick to Turn. The wins of the first spin stay deferred until Turn sends the round back to
 * the base game.
 */
#include "sandbox/machines/rules/Zorb.h"

#include "sandbox/house/Call.h"

namespace Pelzo::Sandbox {

Zorb::Zorb(const Entry& entry) : trigger(entry.at("trigger")), low(entry.at("low")), high(entry.at("high")) {
  for (const std::string& type : Types) {
    for (int ring = 0; ring < 3; ++ring) {
      wheels[type][ring] = WordsOf(entry.at("wheels").at(type).at(ring));
      // Turn draws each stop below 12, so a shorter ring would be read past its end.
      if (wheels[type][ring].size() != 12) throw std::runtime_error("Expected twelve values on each ring of " + type);
    }
  }
}

void Zorb::Describe(Json& machineInfo) const {
  machineInfo[PickScreen.scene]["PickValues"] = Types;
  for (const auto& [type, rings] : wheels) {
    machineInfo[Home.scene][type + "SegmentValues"] = {{"0", rings[0]}, {"1", rings[1]}, {"2", rings[2]}};
  }
}

void Zorb::Play(Spin& spin) const {
  if (spin.location == PickScreen) return Pick(spin);
  if (spin.location == Home) return Turn(spin);
  if (!spin.paid || !trigger.Fire(spin, "Zorb")) return;
  spin.Trigger("Zorb", PickScreen);
  spin.DeferWins();
}

void Zorb::Choose(const Round& round, Chance& chance, Json& choice) const {
  if (round.at == PickScreen) choice["ClientResponse"]["pick"] = chance.OneOf(Types);
}

void Zorb::Pick(Spin& spin) const {
  const std::string type = spin.Pick();
  // The type comes with the request, so it is checked before the round changes. Turn can then look
  // it up without a test.
  if (!wheels.contains(type)) throw Refused("There is no such wheel.");
  spin.round.notes["Zorb"] = type;
  spin.round.at = Home;
  spin.reply["SpinResult"]["ZorbParameters"]["WheelType"] = type;
}

void Zorb::Turn(Spin& spin) const {
  const std::string type = spin.round.notes["Zorb"];
  const Rings& rings = wheels.at(type);
  const std::array stops{spin.chance.Below(12), spin.chance.Below(12), spin.chance.Below(12)};
  // std::stoi stops at the "x", so "3x" counts as 3.
  const auto value = [&](int ring) { return std::stoi(rings[ring][stops[ring]]); };
  const bool multiplies = rings[0][stops[0]].ends_with('x');
  // "Build" reads the rings as digits: 4, 0 and 7 make 407. A multiplier takes the sum of the
  // others: 3x, 20 and 30 make 150. Otherwise the three are added: 20, 30 and 40 make 90.
  const int lineBets = type == "Build" ? 100 * value(0) + 10 * value(1) + value(2)
                       : multiplies    ? value(0) * (value(1) + value(2))
                                       : value(0) + value(1) + value(2);
  // Both bounds count: with a low of 150 and a high of 500, exactly 150 is "Low" and exactly 500
  // is "High".
  if (lineBets <= low) spin.marks.insert("Low");
  if (lineBets >= high) spin.marks.insert("High");
  if (multiplies || type != "Add&Multiply") spin.marks.insert("Multiplier");

  spin.prize = lineBets * spin.LineBet();
  spin.round.at = {};
  spin.reply["SpinResult"]["ZorbParameters"] = {{"WheelType", type},
                                                {"WheelStops", stops},
                                                {"TotalZorbWin", spin.prize},
                                                {"TotalBaseGameWin", spin.round.deferred}};
}

}  // namespace Pelzo::Sandbox
