/*
 * Reads and writes bundles: a fixed header, then a JSON index, then the entries back to back.
 * `Read` and `FromBytes` both feed a `Receiver`, which takes the bytes in pieces of any size. Its
 * `Finish` checks length, checksum and digest before the constructor parses the index and cuts the
 * entries out. `Pack` writes the same layout, so a change to one side needs the same change to the
 * other.
 */
#include "runtime/content/BundleFile.h"

#include <zlib.h>

#include <boost/endian/arithmetic.hpp>
#include <cstring>
#include <fstream>

#include "runtime/base/Text.h"
#include "runtime/content/ContentError.h"
#include "runtime/content/ContentNode.h"

namespace Pelzo {
namespace {

// Copied to and from the file byte for byte. The fields have a fixed byte order and leave no gaps,
// so it takes 8 + 3 * 4 = 20 bytes on every platform.
struct Header {
  std::array<char, 8> signature{'P', 'E', 'L', 'Z', 'O', 'B', 'N', '1'};
  boost::endian::little_uint32_t fileLength;
  boost::endian::little_uint32_t indexLength;
  boost::endian::little_uint32_t checksum;  ///< Of all that follows the header.
};

Header HeaderOf(std::string_view bytes) {
  if (bytes.size() < sizeof(Header)) throw ContentError("The bundle is cut short within its header.");
  Header header;
  std::memcpy(&header, bytes.data(), sizeof header);
  if (header.signature != Header().signature) throw ContentError("The file is no bundle of this client's format.");
  // Checked before `Append` reserves that many bytes on the header's word.
  if (header.fileLength > BundleFile::Longest) throw ContentError("The bundle claims more bytes than any may have.");
  return header;
}

std::uint32_t Checksum(std::uint32_t soFar, std::string_view more) {
  // Given a null pointer, as an empty view may hold, zlib returns its starting value, and the
  // checksum so far would be lost.
  return more.empty() ? soFar : crc32_z(soFar, reinterpret_cast<const Bytef*>(more.data()), more.size());
}

/// Cuts the front off `rest`.
std::string_view Take(std::string_view& rest, std::size_t length) {
  if (length > rest.size()) throw ContentError("The bundle is corrupt: its index leads past its end.");
  // Taking 3 from "abcdef" returns "abc" and leaves "def" in `rest`.
  return std::exchange(rest, rest.substr(length)).substr(0, length);
}

ContentNode& Section(ContentNode& index, std::string_view key) {
  if (ContentNode* section = index.Find(key)) return *section;
  throw ContentError("The bundle is corrupt: its index lacks \"{}\".", key);
}

}  // namespace

void BundleFile::Receiver::Append(std::string_view piece) {
  // The digest covers the header too, so this must come before `Take` shortens the piece.
  if (expected) digest.Append(piece);
  // The header may come in several pieces: after a first one of 12 bytes, 8 of the 20 are still to
  // come.
  if (bytes.size() < sizeof(Header)) bytes += Take(piece, std::min(piece.size(), sizeof(Header) - bytes.size()));
  // With nothing left over, the header may still be incomplete, and `HeaderOf` would throw.
  if (piece.empty()) return;

  const std::size_t length = HeaderOf(bytes).fileLength;
  if (bytes.size() + piece.size() > length) throw ContentError("The bundle is longer than its header says.");
  // All the room at once, as moving a large buffer would hold up a frame.
  bytes.reserve(length);
  bytes += piece;
  // `piece` has lost its header bytes by now, which the checksum leaves out.
  checksum = Checksum(checksum, piece);
}

BundleFile BundleFile::Receiver::Finish() {
  const Header header = HeaderOf(bytes);
  // Comes before the checksum, so that a download that broke off is reported as cut short and not
  // as corrupt.
  if (bytes.size() != header.fileLength) {
    throw ContentError("The bundle is cut short: it has {} of {} bytes.", bytes.size(), header.fileLength.value());
  }
  if (checksum != header.checksum) throw ContentError("The bundle is corrupt: its checksum does not match.");
  if (const Digest found = digest.Finish(); expected && found != *expected) {
    throw ContentError("The bundle is not the expected one: its digest is {}, and not {}.", found.Text(),
                       expected->Text());
  }
  return BundleFile(std::move(bytes), header.indexLength);
}

// Expects bytes that `Finish` has checked, with a whole header in front. The text is held by a
// shared pointer, so it stays in place when a `BundleFile` is moved, and views into it hold.
BundleFile::BundleFile(std::string whole, std::size_t indexLength)
    : bytes(std::make_shared<const std::string>(std::move(whole))) {
  std::string_view rest = std::string_view(*bytes).substr(sizeof(Header));
  ContentNode index = ContentNode::FromJson(Take(rest, indexLength));
  name = Section(index, "name").text;
  for (const ContentNode& dependency : Section(index, "dependencies").children) dependencies.push_back(dependency.text);
  for (const ContentNode& entry : Section(index, "lengths").children) {
    // The index gives lengths but no offsets, so the order of "lengths" must be that of the
    // entries: lengths of 5 and 3 mean bytes 0 to 4 and 5 to 7 after the index. A length that is
    // no number becomes `npos`, which `Take` refuses.
    entries.emplace(entry.key, Take(rest, ParseNumber<std::size_t>(entry.text).value_or(std::string::npos)));
  }
}

BundleFile BundleFile::FromBytes(std::string_view bytes, std::optional<Digest> expected) {
  Receiver receiver(expected);
  receiver.Append(bytes);
  return receiver.Finish();
}

// Any `ContentError` from within is thrown anew with the file's path in front.
BundleFile BundleFile::Read(const std::filesystem::path& file, std::optional<Digest> expected) try {
  std::ifstream stream(file, std::ios::binary);
  if (!stream) throw ContentError("The bundle cannot be opened.");
  Receiver receiver(expected);
  std::array<char, 64 * 1024> piece;
  // The last piece is mostly a short one, for which `read` fails but `gcount` still counts its
  // bytes. The read after it gets none and ends the loop.
  while (stream.read(piece.data(), piece.size()).gcount())
    receiver.Append({piece.data(), std::size_t(stream.gcount())});
  return receiver.Finish();
} catch (const ContentError& error) {
  throw ContentError("{}: {}", file.string(), error.what());
}

std::string BundleFile::Pack(const std::string& name, const std::vector<std::string>& dependencies,
                             const std::map<std::string, std::string>& entries) {
  ContentNode needs = ContentNode::List("dependencies"), lengths = ContentNode::Map("lengths");
  for (const std::string& dependency : dependencies) needs.children.push_back(ContentNode::Scalar("", dependency));
  // This loop and the one that appends the entries walk the same sorted map, which keeps lengths
  // and contents in step.
  for (const auto& [key, entry] : entries)
    lengths.children.push_back(ContentNode::Scalar(key, std::to_string(entry.size())));
  std::string body = ContentNode::Map("", {ContentNode::Scalar("name", name), needs, lengths}).ToJson();

  Header header;
  // Must be taken while `body` holds the index alone.
  header.indexLength = body.size();
  for (const auto& [key, entry] : entries) body += entry;
  if (sizeof header + body.size() > Longest) {
    throw ContentError("The bundle \"{}\" is larger than the {} MB that clients take. Split it.", name, Longest >> 20);
  }
  // An index of 100 bytes with entries of 5 and 3 gives 20 + 108 = 128.
  header.fileLength = sizeof header + body.size();
  header.checksum = Checksum(0, body);
  return std::string(reinterpret_cast<const char*>(&header), sizeof header) + body;
}

}  // namespace Pelzo
