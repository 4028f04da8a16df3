#include "sandbox/machines/maths/Wish.h"

namespace Pelzo::Sandbox {

Wish Wish::TakeFrom(Round& round) {
  for (auto step = round.script.begin(); step != round.script.end(); ++step) {
    if (step->value("at", round.at.scene) != round.at.scene) continue;
    const Wish wish{WordsOf(step->value("line", "")), WordsOf(step->value("is", ""))};
    const int times = step->value("times", 1);
    (*step)["times"] = times - 1;
    if (times <= 1) round.script.erase(step);
    return wish;
  }
  return {};
}

bool Wish::IsGrantedBy(const Spin& spin) const {
  return std::ranges::all_of(marks, [&](const std::string& mark) {
    return mark.starts_with('!') ? !spin.marks.contains(mark.substr(1)) : spin.marks.contains(mark);
  });
}

}  // namespace Pelzo::Sandbox
