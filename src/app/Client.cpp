#include "app/Client.h"

#include "app/standins/StandIns.h"
#include "host/services/desktop/DesktopServices.h"
#include "runtime/content/Bundles.h"
#include "runtime/content/Scenes.h"

namespace Pelzo {
namespace {

void OpenShippedScene(const std::filesystem::path& folder, const std::string& bundle, const std::string& scene) {
  Bundles::Instance().LoadFrom(folder, bundle);
  Scenes::Instance().Load(scene, {bundle});
}

}  // namespace

void StartClient(const std::filesystem::path& shippedContent) {
  ProvideDesktopServices();
  App().Provide<ICabinetManager, StandInCabinet>();
  App().Provide<IProgressiveManager, StandInProgressives>();
  OpenShippedScene(shippedContent, "application_lobby", "Lobby");
}

void StartShowcase(const std::filesystem::path& shippedContent) {
  OpenShippedScene(shippedContent, "application_showcase", "Showcase");
}

}  // namespace Pelzo
