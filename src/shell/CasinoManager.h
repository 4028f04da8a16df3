#pragma once

#include <memory>

#include "integration/ICasinoController.h"
#include "integration/ICasinoLoader.h"
#include "integration/ICasinoManager.h"
#include "runtime/Runtime.h"

namespace Pelzo::Casino {

class CasinoMediator;
class LobbyMessages;
class StartUp;

/// The host. It starts the application once the load screen and the lobby are there, and hands the work on:
/// `StartUp` leads to a built lobby, `LobbyMessages` brings it the server's messages, and `CasinoMediator` connects it
/// with everything else from then on.
class CasinoManager : public Component, public ICasinoManager, public Singleton<CasinoManager, ICasinoManager> {
 public:
  static constexpr auto ObjectName = "CasinoManager";

  CasinoManager();
  ~CasinoManager() override;

  void RegisterController(ICasinoController& controller) override;
  void RegisterController(ICasinoLoader& controller) override;

  void ResumeSpin() override { lobby->SpinSequenceResumed(); }
  void AllowPopups(bool allow) override;
  void EnableCasinoHud(bool enable) override;
  void WithholdCoinsFromPlayerBalance(std::int64_t coins) override;

 private:
  void Init();
  void NetworkDataReceivedHandler(const INetworkData& message);
  void InitializeCasinoController();

  Ref<ICasinoController> lobby;
  Ref<ICasinoLoader> loadScreen;
  Ref<LobbyMessages> messages;
  Ref<StartUp> startUp;
  std::unique_ptr<CasinoMediator> mediator;
};

}  // namespace Pelzo::Casino
