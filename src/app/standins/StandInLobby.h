/*
 * Holds the model, and the switch that lets its queued events through. Init creates the model and
 * must come before the calls that use it, such as UpdateExperience. AllowEventQueueExecution and
 * SuppressEventQueueExecution work on the same routine handle, so that the later call wins.
 */
#pragma once

#include "app/standins/GamelessLobby.h"
#include "app/standins/StandInLobbyView.h"
#include "app/standins/StandInNotice.h"
#include "model/CasinoModel.h"
#include "runtime/core/UiRect.h"
#include "shell/screen/AppUpdateRequiredPopup.h"
#include "toolkit/audio/MusicLoop.h"

namespace Pelzo::Casino {

/// Keeps the casino model as the lobby will: it passes the messages on, and takes and acknowledges the queued events.
/// In place of their popups, its view lists them.
class StandInLobby : public Component, public GamelessLobby {
 public:
  static void Describe(Description<StandInLobby>& d);

  /// Null until `Init`.
  CasinoModel* GetCasinoModel() const { return model.get(); }

  UiRect& DashContainer() override { return *dashContainer; }
  UiRect& GameWindowContainer() override { return *gameWindowContainer; }
  void Init() override;
  bool IsInitialized() const override { return model != nullptr; }
  void StartLobbyMusic() override;

  void UpdateData(const INetworkData& message) override;
  void HandleServerError(const INetworkData& errorData) override;
  void ShowConnectingDialog() override;
  void HandleTransactionFailure(const std::string& productId, const std::string& error) override;

  // The queue doesn't open within this call but two frames later, and the handle lets it be
  // stopped until then.
  void AllowEventQueueExecution() override { Run(release, ReleaseQueue()); }
  void SuppressEventQueueExecution() override;

  void UpdateCoinBalance(float duration) override;
  void UpdateExperience() override { view->ShowPlayer(*model); }
  // Replaces the sum withheld before and doesn't add to it. The display follows with the next
  // UpdateCoinBalance; 0 withholds nothing.
  void WitholdCoinsFromPlayerBalance(std::int64_t coins) override { model->CoinsWitheldByGame = coins; }

 protected:
  void StartStep() override;

 private:
  void LoginHandler();
  void UpdateRequiredHandler(const INetworkData& message);
  Routine ReleaseQueue();
  void ExecuteEventQueue();

  Ref<StandInLobbyView> view;
  Ref<StandInNotice> notice;
  Ref<AppUpdateRequiredPopup> updateRequired;
  Ref<UiRect> dashContainer;
  Ref<UiRect> gameWindowContainer;
  MusicLoop music;

  // Made once by Init and kept until the lobby goes. IsInitialized tells by it.
  std::unique_ptr<CasinoModel> model;
  RoutineHandle release;
  // Set by ReleaseQueue alone. It stays true after a run, so later messages empty the queue too,
  // until it is suppressed.
  bool queueMayRun = false;
};

}  // namespace Pelzo::Casino
