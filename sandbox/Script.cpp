#include "sandbox/Script.h"

namespace Pelzo::Sandbox {

Script::Rule Script::Take(Subject subject, const std::string& name) {
  for (Rule& rule : rules) {
    if (rule.subject != subject || rule.times == 0 || (rule.name != name && rule.name != Any)) continue;
    if (rule.times != Always) --rule.times;
    return rule;
  }
  if (subject == Subject::Request && lateness > 0) return {subject, Action::Delay, name, 1, "", lateness};
  return {subject};
}

}  // namespace Pelzo::Sandbox
