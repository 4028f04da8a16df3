#include "app/Client.h"

#include "cabinet/CabinetManager.h"
#include "host/services/desktop/DesktopServices.h"
#include "progressives/control/ProgressiveManager.h"
#include "runtime/content/Bundles.h"
#include "runtime/content/Scenes.h"
#include "shell/CasinoManager.h"

namespace Pelzo {
namespace {

void OpenShippedScene(const std::filesystem::path& folder, const std::string& bundle, const std::string& scene) {
  Bundles::Instance().LoadFrom(folder, bundle);
  Scenes::Instance().Load(scene, {bundle});
}

}  // namespace

void StartClient(const std::filesystem::path& shippedContent) {
  ProvideDesktopServices();
  App().Provide<ICabinetManager, CabinetManager>();
  App().Provide<IProgressiveManager, ProgressiveManager>();
  // The lobby stands below the host, and finds it by its interface.
  Casino::CasinoManager::Instance();
  OpenShippedScene(shippedContent, "application_lobby", "Lobby");
}

void StartShowcase(const std::filesystem::path& shippedContent) {
  OpenShippedScene(shippedContent, "application_showcase", "Showcase");
}

}  // namespace Pelzo
