#pragma once

#include "tests/survival/monkey/Outing.h"

namespace Pelzo::Plays {

/// Something that makes the server send messages, as often as one likes. It begins in an idle lobby.
struct Occasion {
  std::function<void(Outing&)> prepare = [](Outing&) {};
  std::function<void(Outing&)> provoke;
  /// Which kinds of message, among all that come meanwhile.
  std::function<bool(const std::string& kind)> isAbout;
};

/// "Login", "Pushes", or the name of a title. The pushes are the samples of events and pushes, or the files of the
/// folder PELZO_MESSAGES.
std::vector<Occasion> OccasionsOf(const std::string& group, Outing& outing);

/// Performs every play, and keeps the first message of each kind in a folder. Samples stand in for those that never
/// come.
void CollectRealMessages(const std::filesystem::path& folder);

/// Its command, and for a spin also the way that it goes.
std::string KindOf(const Sandbox::Json& message);
/// Whether messages of this kind lead from the base game's reels into a bonus.
bool OpensBonus(const std::string& kind);

}  // namespace Pelzo::Plays
