#pragma once

#include <map>

#include "runtime/content/Digest.h"
#include "runtime/describe/Description.h"

namespace Pelzo {

template <>
struct FieldCodec<Digest> {
  static void Read(Digest& field, ValueReader& reader);
};

/// The list of the bundle files of one content build. It is the one asset of a bundle of its own.
class Manifest : public Asset {
 public:
  static constexpr auto FileName = "manifest";
  static constexpr auto AssetName = "AssetBundleManifest";
  /// Of one bundle, direct and indirect. The work of loading it grows with their square.
  static constexpr std::size_t MostDependencies = 200;

  struct Entry {
    static void Describe(Description<Entry>& d);

    std::string name;
    Digest hash;
    std::vector<std::string> dependencies;  ///< The direct ones, each of them listed too.
  };

  static void Describe(Description<Manifest>& d);
  /// The bytes of a manifest file that lists these bundles.
  static std::string Pack(const std::vector<Entry>& bundles);

  std::vector<Entry> bundles;

  const Entry* Find(std::string_view name) const;
  /// Direct and indirect ones, each once. Empty for a name that is not listed. Throws a `ContentError` for too many.
  std::vector<std::string> AllDependencies(std::string_view name) const;

  void Loaded() override;

 private:
  std::map<std::string, std::size_t, std::less<>> places;
};

}  // namespace Pelzo
