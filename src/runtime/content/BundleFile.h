#pragma once

#include <filesystem>
#include <map>
#include <vector>

#include "runtime/content/Digest.h"
#include "runtime/describe/Asset.h"

namespace Pelzo {

/// The bytes of a bundle, found sound: a short header, a JSON index, then the entries one behind the other. An entry is
/// the JSON of an asset or, under a name that begins with "#", a blob.
class BundleFile {
 public:
  /// A header cannot make the client set more memory aside than this.
  static constexpr std::uint32_t Longest = 64 << 20;

  /// Takes a file piece by piece and checks it on the way, so that no single call takes long.
  class Receiver {
   public:
    /// Without a digest only the file's own length and checksum vouch for it.
    explicit Receiver(std::optional<Digest> expected = {}) : expected(expected) {}

    /// Both throw a `ContentError` as soon as it is plain that this is not the bundle.
    void Append(std::string_view piece);
    BundleFile Finish();

   private:
    std::optional<Digest> expected;
    Digest::Builder digest;
    std::string bytes;
    std::uint32_t checksum = 0;
  };

  /// These two throw a `ContentError` for a file that is missing, cut short, corrupt or not the expected one.
  static BundleFile FromBytes(std::string_view bytes, std::optional<Digest> expected = {});
  static BundleFile Read(const std::filesystem::path& file, std::optional<Digest> expected = {});
  /// The bytes of a file with this content. The same content always gives the same bytes.
  static std::string Pack(const std::string& name, const std::vector<std::string>& dependencies,
                          const std::map<std::string, std::string>& entries);

  /// An entry as a blob, which keeps the file's bytes alive.
  Blob BlobOf(std::string_view entry) const { return {std::as_bytes(std::span(entry)), bytes}; }

  std::string_view Bytes() const { return *bytes; }

  std::string name;
  std::vector<std::string> dependencies;  ///< The bundles whose assets it names.
  std::map<std::string, std::string_view, std::less<>> entries;

 private:
  BundleFile(std::string whole, std::size_t indexLength);

  std::shared_ptr<const std::string> bytes;
};

}  // namespace Pelzo
