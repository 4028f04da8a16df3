#include "host/content/BundleDownloadHandler.h"

#include "runtime/base/Log.h"
#include "runtime/core/Workers.h"

namespace Pelzo {

bool BundleDownloadHandler::UseLocalCopy() {
  fromCache = std::ifstream(cacheFile).is_open();
  if (fromCache)
    cachedCopy = Workers::Instance().Do([file = cacheFile, hash = hash] { return BundleFile::Read(file, hash); });
  return fromCache;
}

void BundleDownloadHandler::Receive(std::string_view bytes) {
  receiver.Append(bytes);
  if (!cacheFile.empty()) Write(bytes);
}

void BundleDownloadHandler::BeginAnew() {
  DropDraft();
  receiver = BundleFile::Receiver(hash);
}

bool BundleDownloadHandler::Finish() {
  if (fromCache && !Workers::HasDone(cachedCopy)) return false;
  bundle = std::make_shared<Bundle>(fromCache ? cachedCopy.get() : receiver.Finish());
  if (!draftFile.empty()) KeepDraft();
  return true;
}

void BundleDownloadHandler::Write(std::string_view bytes) {
  if (draftFile.empty()) {
    std::error_code shownByTheWrite;
    create_directories(cacheFile.parent_path(), shownByTheWrite);
    draftFile = cacheFile.string() + ".draft";
    draft.open(draftFile, std::ios::out | std::ios::binary);
  }
  if (!(draft << bytes)) GiveUpCaching();
}

void BundleDownloadHandler::KeepDraft() {
  draft.close();
  std::error_code error;
  if (draft) rename(draftFile, cacheFile, error);
  if (!draft || error) GiveUpCaching();
  draftFile.clear();
}

// The bundle is whole in memory, so a full disk costs the player only another download at the next start.
void BundleDownloadHandler::GiveUpCaching() {
  Log::Warning("{} cannot be written, so the bundle is not cached. The disk may be full.", cacheFile.string());
  DropDraft();
  cacheFile.clear();
}

void BundleDownloadHandler::DropDraft() {
  draft.close();
  if (std::error_code ignored; !draftFile.empty()) remove(std::exchange(draftFile, {}), ignored);
}

}  // namespace Pelzo
