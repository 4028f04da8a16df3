#include "host/content/BundleCache.h"

#include <algorithm>
#include <vector>

#include "runtime/base/Text.h"
#include "runtime/device/Wastebasket.h"

namespace Pelzo {
namespace {

namespace fs = std::filesystem;

void RemoveFrom(const fs::path& folder, const std::function<bool(const std::string&)>& isKept) {
  std::error_code error;
  std::vector<fs::path> doomed;
  for (fs::directory_iterator entry(folder, error), end; entry != end; entry.increment(error)) {
    if (!isKept(entry->path().filename())) doomed.push_back(*entry);
  }
  for (const fs::path& path : doomed) Wastebasket::Instance().Discard(path);
}

}  // namespace

bool BundleCache::IsPlainName(std::string_view name) {
  const auto isSpecial = [](unsigned char c) { return c < ' ' || c == '/' || c == '\\' || c == '*'; };
  return !name.empty() && name != "." && !Contains(name, "..") && std::ranges::none_of(name, isSpecial);
}

BundleCache::BundleCache(fs::path path) : folder(std::move(path)) {
  std::error_code ignored;
  create_directories(folder, ignored);
}

fs::path BundleCache::FileOf(const std::string& name, const Digest& hash) const {
  return IsPlainName(name) ? folder / name / hash.Text() : fs::path();
}

bool BundleCache::IsVersionCached(const std::string& name, const Digest& hash) const {
  std::error_code ignored;
  return is_regular_file(FileOf(name, hash), ignored);
}

void BundleCache::Clear() const {
  ClearAllBut([](const std::string&) { return false; });
}

void BundleCache::ClearAllBut(const std::function<bool(const std::string&)>& isKept) const {
  RemoveFrom(folder, isKept);
}

void BundleCache::ClearAllVersions(const std::string& name) const {
  if (IsPlainName(name)) Wastebasket::Instance().Discard(folder / name);
}

void BundleCache::ClearOtherVersions(const std::string& name, const Digest& kept) const {
  if (IsPlainName(name)) RemoveFrom(folder / name, [&](const std::string& file) { return file == kept.Text(); });
}

}  // namespace Pelzo
