#include "tests/survival/Handwriting.h"

#include "host/network/messages/ServerCommands.h"

namespace Pelzo::Plays {
namespace {

using Sandbox::Json;
using Path = Json::json_pointer;

const Path Player("/data/player");

std::vector<Json*> SpinsIn(Json& message) {
  std::vector<Json*> spins;
  for (const Path& spin : {Path("/data/spinResult"), Path("/data/lastSpin")}) {
    if (message.contains(spin) && message[spin].is_object()) spins.push_back(&message[spin]);
  }
  return spins;
}

bool IsZero(const Json& value) { return value.empty() || value == Json(value.type()); }

void LeaveOutZeros(Json& node) {
  for (auto member = node.begin(); node.is_object() && member != node.end();) {
    LeaveOutZeros(*member);
    member = IsZero(*member) ? node.erase(member) : std::next(member);
  }
}

void WriteZerosAsNull(Json& node) {
  if (!node.is_object()) return;
  for (Json& member : node) IsZero(member) ? void(member = nullptr) : WriteZerosAsNull(member);
}

/// Adds to the record, as a zero, whatever it lacks of all that one of its kind has ever told. The form keeps that.
void FillIn(Json& form, Json& record) {
  for (const auto& [key, value] : record.items()) {
    if (!form.contains(key)) form[key] = Json(value.type());
    if (!value.is_object()) continue;
    for (const auto& inner : value.items()) form[key].emplace(inner.key(), inner.value().type());
  }
  Json whole = form;
  if (record.is_object()) whole.update(record, /*merge_objects=*/true);
  record = std::move(whole);
}

}  // namespace

Handwriting TerseHandwriting() {
  const auto write = [last = Json::object()](Json& message) mutable {
    for (Json* spin : SpinsIn(message)) LeaveOutZeros(*spin);
    if (!message.contains(Player)) return;
    const Json before = std::exchange(last, message[Player]);
    if (IsOneOf(Sandbox::TextAt(message, "command"), ServerCommands::SessionStarts)) return;
    for (const auto& [key, value] : before.items()) {
      // Around a login, nothing else would tell whose news it is.
      if (key != "accountId" && last.value(key, Json()) == value) message[Player].erase(key);
    }
  };
  return {"terse", write};
}

std::vector<Handwriting> Handwritings() {
  const auto player = std::make_shared<Json>(), result = std::make_shared<Json>();
  const auto tellAll = [=](Json& message) {
    if (Sandbox::At(message, "data").is_object()) FillIn(*player, message[Player]);
    for (Json* spin : SpinsIn(message)) FillIn(*result, (*spin)["SpinResult"]);
  };
  const auto tellNulls = [=](Json& message) {
    tellAll(message);
    for (Json* spin : SpinsIn(message)) WriteZerosAsNull(*spin);
  };
  return {{"the sandbox's own", [=](Json copy) { tellAll(copy); }},
          TerseHandwriting(),
          {"full of zeros", tellAll},
          {"full of nulls", tellNulls}};
}

}  // namespace Pelzo::Plays
