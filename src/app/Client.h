#pragma once

#include <filesystem>

namespace Pelzo {

constexpr auto ProgramTitle = "Tumbo Slots";
/// With the bundles that it depends on, this is all that comes with the program.
constexpr auto ShippedBundle = "application_lobby";

/// Call this before a window opens. It throws a sentence for the player when the game is already running, or when the
/// player's files cannot be read or written and a start would make a new player.
void OpenPlayerFiles();

/// Puts the client together in the running application, with the outside services, and opens the lobby scene. That
/// scene starts everything else.
///
/// `shippedContent` holds the bundles that come with the program. All others come from the content host.
void StartClient(const std::filesystem::path& shippedContent);

}  // namespace Pelzo
