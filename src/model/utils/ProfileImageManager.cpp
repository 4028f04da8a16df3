#include "model/utils/ProfileImageManager.h"

#include "host/errors/ErrorLogger.h"
#include "host/network/downloads/TextureDownloadHandler.h"
#include "host/network/link/NetworkManager.h"

namespace Pelzo::Casino {
namespace {

struct Current : Singleton<Current> {
  Ref<ProfileImageManager> manager;
};

FileDownloadServerProxy& Downloader() { return NetworkManager::SelectProxy(ServerProxy::ExternalServer); }

}  // namespace

PELZO_REGISTER(ProfileImageManager);

ProfileImageManager* ProfileImageManager::Instance() {
  const Current* current = Current::Existing();
  return current ? current->manager.Get() : nullptr;
}

void ProfileImageManager::WakeStep() {
  if (Instance()) ErrorLogger::Log("An instance of Pelzo.Casino.Utils.ProfileImageManager already exists.");
  Current::Instance().manager = this;
  Downloader().ServerMessageEvent += {this, &ProfileImageManager::ImageDownloadedHandler};
  Downloader().ServerErrorEvent += {this, [this](const FileDownload& failed) { downloading.erase(failed.Url()); }};
}

AssetRef<Sprite> ProfileImageManager::LoadProfileImage(const std::string& url) {
  const auto [entry, isNew] = cachedImages.try_emplace(url);
  if (isNew) {
    downloading.insert(url);
    Downloader().CallServer(
        {.url = url, .filename = "profileImage", .downloadHandler = std::make_shared<TextureDownloadHandler>()});
  }
  return entry->second;
}

void ProfileImageManager::ClearImageCache() {
  // Panels call this as they hide, which they also do while the application ends.
  if (NetworkManager::Existing()) {
    for (const auto& [url, picture] : cachedImages) Downloader().CancelServerRequest(url);
  }
  cachedImages.clear();
  downloading.clear();
}

void ProfileImageManager::ImageDownloadedHandler(const FileDownload& download) {
  const auto* handler = download.Handler<TextureDownloadHandler>();
  if (download.Status() != DownloadStatus::Complete || !handler || !handler->GetTexture()) return;
  downloading.erase(download.Url());
  const auto entry = cachedImages.find(download.Url());
  if (entry == cachedImages.end()) return;

  // Listeners get a copy, as one of them may clear the cache.
  const AssetRef<Sprite> picture = entry->second = std::make_shared<Sprite>(handler->GetTexture());
  ImageLoadedEvent(download.Url(), picture);
}

}  // namespace Pelzo::Casino
