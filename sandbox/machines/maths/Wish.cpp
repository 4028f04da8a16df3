/*
 * Steps of a round's script are used up request by request, and a drawn spin is then held against
 * the marks its step asks for.
 */
#include "sandbox/machines/maths/Wish.h"

#include "sandbox/machines/maths/Entry.h"

namespace Pelzo::Sandbox {

Wish Wish::TakeFrom(Round& round) {
  for (auto step = round.script.begin(); step != round.script.end(); ++step) {
    const Entry entry(*step);
    if (entry.value("at", round.at.scene) != round.at.scene) continue;
    const Wish wish{WordsOf(entry.value("line", std::string())), WordsOf(entry.value("is", std::string()))};
    const int times = entry.value("times", 1);
    entry.RefuseUnknownKeys();
    (*step)["times"] = times - 1;
    // With "times" 2, the first request writes back 1 and the second erases the step.
    if (times <= 1) round.script.erase(step);
    return wish;
  }
  return {};
}

// An empty list of marks accepts any spin.
bool Wish::IsGrantedBy(const Spin& spin) const {
  return std::ranges::all_of(marks, [&](const std::string& mark) {
    return mark.starts_with('!') ? !spin.marks.contains(mark.substr(1)) : spin.marks.contains(mark);
  });
}

}  // namespace Pelzo::Sandbox
