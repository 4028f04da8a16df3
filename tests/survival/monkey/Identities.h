#pragma once

#include "tests/survival/monkey/Outing.h"

/// Whom a player can be on one device: its guest, the owner of an e-mail account, and the social network's user.
namespace Pelzo::Plays::Identities {

/// As if made on another device, before the outing. When the network's user has no account yet, they will become one
/// with the guest.
void MakeEmailAccount(Outing& outing, const std::string& scenario);
void MakeSocialAccount(Outing& outing, const std::string& scenario);

// What players do to become somebody else. A popup or a round may be in the way, and then they give up.

void LogInByEmail(Outing& outing);
void LogInToSocialNetwork(Outing& outing);
/// The server has forgotten the session, so the next start asks who is playing.
void ComeBackAsGuest(Outing& outing);

}  // namespace Pelzo::Plays::Identities
