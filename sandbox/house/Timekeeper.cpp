#include "sandbox/house/Timekeeper.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

namespace Pelzo::Sandbox {
namespace {

constexpr auto TimeTopic = "time";

}  // namespace

Timekeeper::Timekeeper(Clock computer, Memory& memory) : computer(std::move(computer)), memory(memory) {
  const Json last = memory.Recall(Nobody, TimeTopic);
  if (last.empty()) return;
  shown = last.at("shown");
  setBackFrom = last.at("setBackFrom");
  setBackAt = last.at("setBackAt");
  lead = last.at("lead");
  day = last.at("day");
  date = last.at("date");
}

std::int64_t Timekeeper::Now() {
  Look();
  return shown + lead;
}

std::int64_t Timekeeper::Today() {
  Look();
  return day;
}

void Timekeeper::Keep() {
  const std::int64_t now = Now();
  if (now - kept < Minute) return;
  kept = now;
  memory.Keep(Nobody, TimeTopic,
              {{"shown", shown},
               {"setBackFrom", setBackFrom},
               {"setBackAt", setBackAt},
               {"lead", lead},
               {"day", day},
               {"date", date}});
}

void Timekeeper::Look() {
  const std::int64_t before = std::exchange(shown, computer());
  if (shown < before) {
    setBackFrom = before;
    setBackAt = before + lead;
    lead += before - shown;
    // The next start must know at once, or it would go on from up to a minute ago.
    kept = 0;
  } else if (before < setBackFrom && shown >= setBackFrom) {
    lead = std::max<std::int64_t>(before + lead - shown, 0);
  }

  const std::int64_t midnights = shown / Day - before / Day;
  // The clock was set back over a midnight, and has soon come to it again.
  const bool isSameDate = shown / Day == date && shown + lead - setBackAt < Day / 2;
  if (midnights <= 0 || isSameDate) return;
  day += midnights;
  date = shown / Day;
}

}  // namespace Pelzo::Sandbox
