#include "host/content/BundleDownloadHandler.h"

#include "runtime/base/Log.h"
#include "runtime/core/Singleton.h"

namespace Pelzo {
namespace {

constexpr std::size_t PieceLength = 32 << 10;
constexpr int StepsToOpenABundle = 3;

/// The work that all handlers together may do in one frame, in steps. Reading and checking a piece is one step.
class FrameAllowance : public Singleton<FrameAllowance> {
 public:
  bool Take(int steps) {
    if (std::exchange(frame, Time().Frame()) != Time().Frame()) taken = 0;
    taken += steps;
    return taken <= StepsPerFrame;
  }

 private:
  static constexpr int StepsPerFrame = 16;

  std::uint64_t frame = 0;
  int taken = 0;
};

}  // namespace

bool BundleDownloadHandler::UseLocalCopy() {
  stream.open(cacheFile, std::ios::in | std::ios::binary);
  return fromCache = stream.is_open();
}

void BundleDownloadHandler::Receive(std::string_view bytes) {
  receiver.Append(bytes);
  if (!cacheFile.empty()) Write(bytes);
}

bool BundleDownloadHandler::Finish() {
  if (fromCache && !ReadMoreOfCopy()) return false;
  if (!FrameAllowance::Instance().Take(StepsToOpenABundle)) return false;
  bundle = std::make_shared<Bundle>(receiver.Finish());
  if (!draftFile.empty()) KeepDraft();
  return true;
}

bool BundleDownloadHandler::ReadMoreOfCopy() {
  std::array<char, PieceLength> piece;
  while (stream && FrameAllowance::Instance().Take(1)) {
    stream.read(piece.data(), piece.size());
    receiver.Append({piece.data(), static_cast<std::size_t>(stream.gcount())});
  }
  return !stream;
}

void BundleDownloadHandler::Write(std::string_view bytes) {
  if (draftFile.empty()) {
    std::error_code shownByTheWrite;
    create_directories(cacheFile.parent_path(), shownByTheWrite);
    draftFile = cacheFile.string() + ".draft";
    stream.open(draftFile, std::ios::out | std::ios::binary);
  }
  if (!(stream << bytes)) GiveUpCaching();
}

void BundleDownloadHandler::KeepDraft() {
  stream.close();
  std::error_code error;
  if (stream) rename(draftFile, cacheFile, error);
  if (!stream || error) GiveUpCaching();
  draftFile.clear();
}

// The bundle is whole in memory, so a full disk costs the player only another download at the next start.
void BundleDownloadHandler::GiveUpCaching() {
  Log::Warning("{} cannot be written, so the bundle is not cached. The disk may be full.", cacheFile.string());
  DropDraft();
  cacheFile.clear();
}

void BundleDownloadHandler::DropDraft() {
  stream.close();
  if (std::error_code ignored; !draftFile.empty()) remove(std::exchange(draftFile, {}), ignored);
}

}  // namespace Pelzo
