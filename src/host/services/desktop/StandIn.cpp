/*
 * Waits out the script's delay, then passes on its outcome, or nothing for `NeverAnswer`. Scripts
 * are copied, so later changes leave waiting answers alone.
 */
#include "host/services/desktop/StandIn.h"

namespace Pelzo {

void StandIn::AnswerIfSuccessful(ScriptedAnswer script, Callback<> answer) {
  if (script.outcome == Outcome::Succeed) Answer(script, [answer] { answer(); });
}

Routine StandIn::AnswerLater(ScriptedAnswer script, Callback<Outcome> answer) {
  co_await RealSeconds(script.delay);
  if (script.outcome != Outcome::NeverAnswer) answer(script.outcome);
}

}  // namespace Pelzo
