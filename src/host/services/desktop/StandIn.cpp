#include "host/services/desktop/StandIn.h"

#include "runtime/core/Random.h"
#include "runtime/device/SecureStore.h"

namespace Pelzo {

void StandIn::AnswerIfSuccessful(ScriptedAnswer script, Callback<> answer) {
  if (script.outcome == Outcome::Succeed) Answer(script, [answer] { answer(); });
}

std::string StandIn::LastingId(const std::string& key) {
  SecureStore& secrets = SecureStore::Instance();
  if (!secrets.Get(key)) secrets.Set(key, NewGuid());
  return *secrets.Get(key);
}

Routine StandIn::AnswerLater(ScriptedAnswer script, Callback<Outcome> answer) {
  co_await RealSeconds(script.delay);
  if (script.outcome != Outcome::NeverAnswer) answer(script.outcome);
}

}  // namespace Pelzo
