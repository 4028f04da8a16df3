#pragma once

#include "runtime/base/Subscriptions.h"

/// Puts off work that needs the whole game: its components come to life while its scenes are still loading.
namespace Pelzo::Games::GameLoadUtility {

bool GameLoaded();

/// Calls back now if the game has loaded, and otherwise when it has, unless the callback's owner is gone by then.
/// Callbacks that do not require the main thread run on it too, ahead of the others.
void RunAfterGameLoaded(const Callback<>& callback, bool requireMainThread = true);

/// The same, unless the group has ended by then. This is the form for an enable step:
///
///     GameLoadUtility::RunAfterGameLoaded(whileEnabled, {this, &Music::AfterGameLoaded});
void RunAfterGameLoaded(Subscriptions& scope, const Callback<>& callback);

}  // namespace Pelzo::Games::GameLoadUtility
