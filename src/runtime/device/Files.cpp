#include "runtime/device/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <fstream>

#include "runtime/core/Random.h"

namespace Pelzo {
namespace {

namespace fs = std::filesystem;

std::error_code LastError() { return {errno, std::generic_category()}; }

std::error_code PrepareFolder(const fs::path& folder, bool ownerOnly) {
  std::error_code error;
  if (folder.empty()) return error;
  fs::create_directories(folder, error);
  if (!error && ownerOnly) fs::permissions(folder, fs::perms::owner_all, error);
  return error;
}

std::error_code WriteAll(int descriptor, std::string_view bytes) {
  while (!bytes.empty()) {
    const ssize_t written = write(descriptor, bytes.data(), bytes.size());
    if (written < 0 && errno != EINTR) return LastError();
    if (written > 0) bytes.remove_prefix(written);
  }
  return {};
}

std::error_code WriteNewFile(const fs::path& file, std::string_view bytes, WriteOptions options) {
  const int descriptor = open(file.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, options.ownerOnly ? 0600 : 0666);
  if (descriptor < 0) return LastError();
  std::error_code error = WriteAll(descriptor, bytes);
  if (!error && options.durable && fsync(descriptor) != 0) error = LastError();
  if (close(descriptor) != 0 && !error) error = LastError();
  return error;
}

}  // namespace

std::error_code WriteFileAtomically(const fs::path& file, std::string_view bytes, WriteOptions options) {
  const fs::path draft = file.string() + "." + NewGuid() + ".draft";
  std::error_code error = PrepareFolder(file.parent_path(), options.ownerOnly);
  if (!error) error = WriteNewFile(draft, bytes, options);
  if (!error) fs::rename(draft, file, error);
  if (std::error_code ignored; error) fs::remove(draft, ignored);
  return error;
}

std::optional<std::string> ReadFile(const fs::path& file) {
  std::ifstream stream(file, std::ios::binary);
  std::string bytes;
  std::array<char, 16384> piece;
  while (stream.read(piece.data(), piece.size()) || stream.gcount() > 0) bytes.append(piece.data(), stream.gcount());
  if (!stream.eof()) return std::nullopt;
  return bytes;
}

}  // namespace Pelzo
