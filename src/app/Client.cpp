#include "app/Client.h"

#include "cabinet/CabinetManager.h"
#include "host/services/desktop/DesktopServices.h"
#include "progressives/control/ProgressiveManager.h"
#include "runtime/content/Bundles.h"
#include "runtime/content/Scenes.h"
#include "runtime/device/Device.h"
#include "runtime/device/SecureStore.h"
#include "runtime/device/SettingsStore.h"
#include "runtime/sound/SoundOutput.h"
#include "shell/CasinoManager.h"

namespace Pelzo {

void OpenPlayerFiles() {
  SecureStore::Instance();
  SettingsStore::Instance();
  // It is stored before the first downloads can fill the disk, as a guest is known by nothing else.
  Device::Id();
}

void StartClient(const std::filesystem::path& shippedContent) {
  ProvideDesktopServices();
  // To open the sound card takes longer than a frame has.
  SoundOutput::Instance();
  App().Provide<ICabinetManager, CabinetManager>();
  App().Provide<IProgressiveManager, ProgressiveManager>();
  // The lobby stands below the host, and finds it by its interface.
  Casino::CasinoManager::Instance();
  Bundles::Instance().LoadFrom(shippedContent, ShippedBundle);
  Scenes::Instance().Load("Lobby", {ShippedBundle});
}

}  // namespace Pelzo
