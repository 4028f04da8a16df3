#include "devtools/plays/LocalSandbox.h"

#include "host/settings/AppSettings.h"
#include "sandbox/Whereabouts.h"

namespace Pelzo::Plays {

void LocalSandbox::Use() const {
  const auto server = Sandbox::Whereabouts::ReadFrom(stateFolder);
  AppSettings& settings = AppSettings::Instance();
  settings.ServerHost = server.gameAddress;
  settings.CaFile = server.certificateFile;
  settings.ErrorServiceUrl = server.httpUrl;
}

}  // namespace Pelzo::Plays
