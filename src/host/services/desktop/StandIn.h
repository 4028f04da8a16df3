#pragma once

#include "runtime/core/Component.h"

namespace Pelzo {

enum class Outcome { Succeed, Fail, Cancel, NeverAnswer };

/// How a stand-in answers one kind of call, from now on: `store.purchase = {Outcome::Cancel, 3}`.
struct ScriptedAnswer {
  Outcome outcome = Outcome::Succeed;
  /// Real seconds. Even without any the answer comes in the next frame, as no SDK answers inside the call.
  double delay = 0;
};

/// The base of the desktop's stand-ins for outside services.
class StandIn : public Component {
 protected:
  void Answer(ScriptedAnswer script, Callback<Outcome> answer) { Run(AnswerLater(script, std::move(answer))); }
  /// For calls whose failure is silence.
  void AnswerIfSuccessful(ScriptedAnswer script, Callback<> answer);

 private:
  Routine AnswerLater(ScriptedAnswer script, Callback<Outcome> answer);
};

}  // namespace Pelzo
