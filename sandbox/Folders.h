#pragma once

#include <filesystem>

namespace Pelzo::Sandbox {

/// The server's own folder in the checkout, which holds its data files.
std::filesystem::path SourceFolder();
/// Where the build puts the profile pictures.
std::filesystem::path PicturesFolder();

}  // namespace Pelzo::Sandbox
