#pragma once

#include <fmt/ranges.h>

#include "host/network/link/NetworkManager.h"
#include "host/network/messages/ServerCommands.h"
#include "host/services/ExternalServicesManager.h"
#include "host/services/desktop/DesktopServices.h"
#include "runtime/device/LinkOpener.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo {

/// The hub with its stand-ins and the real link. A test scripts `outside`, then calls `Start` or `StartAsGuest`.
class ServicesStage : public SandboxStage {
 protected:
  ServicesStage() {
    ApplicationStartedEvent += {this, &ServicesStage::Prepare};
    Prepare();
  }

  static ExternalServicesManager& Hub() { return ExternalServicesManager::Instance(); }
  static IServerProxy& Link() { return NetworkManager::SelectProxy(ServerProxy::RGS); }

  void Start() {
    Link().Connect();
    Hub().Init();
    ASSERT_TRUE(AdvanceUntil([] { return Link().Is(ServerProxyState::Ready); }));
  }

  /// Goes on until the store and Facebook have started too.
  void StartAsGuest() {
    Start();
    Hub().GuestLogin(false);
    ASSERT_TRUE(AdvanceUntilHeard(ServerCommands::LoginGuest));
    Advance(ExternalServicesManager::FacebookStartDelay + 0.1);
  }

  /// Keeps the link down until `RestoreLink`.
  void LoseLink() {
    server.script.admission = Sandbox::Admission::Refuse;
    server.DropLinks();
    ASSERT_TRUE(AdvanceUntil([] { return Link().Is(ServerProxyState::Disconnected); }));
  }
  void RestoreLink() { server.script.admission = Sandbox::Admission::Accept; }

  int Heard(std::string_view command) const { return std::ranges::count(messages, command, &INetworkData::Command); }
  [[nodiscard]] bool AdvanceUntilHeard(std::string_view command, int count = 1) {
    return AdvanceUntil([&] { return Heard(command) >= count; }, 15);
  }

  std::optional<DesktopServices> outside;
  /// All that the link has passed on, across restarts.
  std::vector<INetworkData> messages;
  /// What the hub has raised and the links that were opened, in order.
  std::vector<std::string> told;

 private:
  void Prepare() {
    outside.emplace(ProvideDesktopServices());
    Link().ServerMessageEvent += [this](const INetworkData& message) { messages.push_back(message); };
    LinkOpener::Instance().OpenedEvent += [this](const std::string& link) { told.push_back(link); };
    Hub().AutoLoginAttemptedEvent += [this](bool sent) { told.push_back(fmt::format("auto login {}", sent)); };
    Hub().FacebookLoginFailedEvent += [this] { told.push_back("facebook failed"); };
    Hub().FacebookPermissionsUpdatedEvent += [this](const std::vector<std::string>& permissions) {
      told.push_back(fmt::format("permissions {}", fmt::join(permissions, " ")));
    };
    Hub().PurchaseNotProcessedEvent +=
        [this](const std::string& id, const std::string& error) { told.push_back(id + " " + error); };
  }
};

}  // namespace Pelzo
