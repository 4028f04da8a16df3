#pragma once

#include "runtime/authoring/ContentBuild.h"

namespace Pelzo {

/// YAML texts by the name of the bundle that each becomes.
using BundleTexts = std::map<std::string, std::string>;

/// Where the content build put the bundles of content/ and their manifest.
std::filesystem::path BuiltContentFolder();

/// Compiles small bundles and their manifest. With `built` they may name its assets. Throws when they have mistakes.
ContentFiles CompileBundles(const BundleTexts& texts, BuiltContent* built = nullptr);

/// The same into a folder for a content host to serve, in place of what it held. Gives the manifest's digest.
Digest WriteBundles(const std::filesystem::path& folder, const BundleTexts& texts);

/// Writes the bundles of content/ together with these, for a test of the whole client.
void WriteBundlesBesideBuilt(const std::filesystem::path& folder, const BundleTexts& texts);

}  // namespace Pelzo
