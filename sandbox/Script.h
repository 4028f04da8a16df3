#pragma once

#include <functional>
#include <limits>
#include <string>
#include <vector>

#include "sandbox/Json.h"
#include "sandbox/house/PlayerId.h"

namespace Pelzo::Sandbox {

/// What becomes of a new connection to the game port.
enum class Admission {
  Accept,
  Refuse,  ///< It is cut at once.
  Hang,    ///< It stays, and hears nothing.
};

/// How a test makes the server misbehave. Each rule holds for the next `times` matches; the oldest rule counts.
///
///     server.script.DropLinkInsteadOf("machine/spin");
///     server.script.Corrupt("casino_footer", 2);
class Script {
 public:
  static constexpr int Always = std::numeric_limits<int>::max();
  /// Stands for every command or file.
  static constexpr auto Any = "*";

  Admission admission = Admission::Accept;
  /// Whether a client that has yet to log in gets the loading texts, the preload list and the splash.
  bool greets = true;
  /// While this holds the server does nothing at all, and what is sent to it waits in its order, as on a slow link.
  bool stalls = false;
  /// The seconds by which every request is played late, unless a rule says otherwise. It outlasts `Clear`.
  double lateness = 0;
  /// Reads every reply and push that the game makes, and may change it. Without an open link, it is for nobody. It
  /// outlasts `Clear`.
  std::function<void(PlayerId, Json& message, bool linkIsOpen)> censor;
  /// Writes each message that is sent, perhaps in another way than the game does. It outlasts `Clear`.
  std::function<void(Json& message)> handwriting;

  // A request, by its command, before it is played.

  /// It is played after so many seconds of the server's clock.
  void Delay(std::string command, double seconds, int times = 1) {
    Add({Subject::Request, Action::Delay, command, times, "", seconds});
  }
  void Ignore(std::string command, int times = 1) { Add({Subject::Request, Action::Skip, command, times}); }
  void Refuse(std::string command, int times = 1) { Add({Subject::Request, Action::Refuse, command, times}); }
  /// The link is cut and the request is not played.
  void DropLinkOn(std::string command, int times = 1) { Add({Subject::Request, Action::DropLink, command, times}); }

  // A reply or push, by its command, after the request was played.

  void Withhold(std::string command, int times = 1) { Add({Subject::Message, Action::Skip, command, times}); }
  void DropLinkInsteadOf(std::string command, int times = 1) {
    Add({Subject::Message, Action::DropLink, command, times});
  }
  void AnswerTwice(std::string command, int times = 1) { Add({Subject::Message, Action::Repeat, command, times}); }
  /// Lays a JSON merge patch over it: members replace the message's, and null removes one.
  void Amend(std::string command, std::string patch, int times = 1) {
    Add({Subject::Message, Action::Amend, command, times, patch});
  }
  /// Keeps only its "command" and "requestId", and adds the members of this JSON object.
  void Replace(std::string command, std::string members, int times = 1) {
    Add({Subject::Message, Action::Replace, command, times, members});
  }

  // An HTTP request, by the last part of its path: a bundle, "manifest", a picture, or "notices".

  void Miss(std::string file, int times = 1) { Add({Subject::File, Action::Refuse, file, times}); }
  /// The full length is announced, and the connection ends after half of it.
  void CutShort(std::string file, int times = 1) { Add({Subject::File, Action::CutShort, file, times}); }
  void Corrupt(std::string file, int times = 1) { Add({Subject::File, Action::Corrupt, file, times}); }
  /// No answer until `Server::ReleaseHeldFiles`.
  void Hold(std::string file, int times = 1) { Add({Subject::File, Action::Hold, file, times}); }

  /// From now on the server behaves.
  void Clear() {
    Script clean;
    clean.censor = std::move(censor);
    clean.handwriting = std::move(handwriting);
    clean.lateness = lateness;
    *this = std::move(clean);
  }

  // For the server.

  enum class Subject { Request, Message, File };
  enum class Action { None, Delay, Skip, Refuse, DropLink, Repeat, Amend, Replace, CutShort, Corrupt, Hold };

  struct Rule {
    Subject subject;
    Action action = Action::None;
    std::string name;
    int times = 0;
    std::string json;
    double seconds = 0;
  };

  /// Uses the rule for this name once. Without one, the action is `None`.
  Rule Take(Subject subject, const std::string& name);

 private:
  void Add(Rule rule) { rules.push_back(std::move(rule)); }

  std::vector<Rule> rules;
};

}  // namespace Pelzo::Sandbox
