#pragma once

#include "host/network/messages/INetworkData.h"
#include "integration/ICasinoController.h"
#include "integration/IMediaContainer.h"
#include "model/CasinoModel.h"
#include "runtime/core/Object.h"
#include "runtime/core/UiRect.h"
#include "tests/support/FakeCabinet.h"

namespace Pelzo {

/// Notes every call that the host makes, as text, in one list for the lobby and the cabinet.
class Calls : public std::vector<std::string> {
 public:
  template <class... Args>
  void Note(std::string_view operation, const Args&... arguments) {
    std::string call(operation);
    ((call += fmt::format(" {}", arguments)), ...);
    push_back(call);
  }
  std::vector<std::string> Take() { return std::exchange(*this, {}); }
};

class RecordingLobby : public ICasinoController, public Tracked {
 public:
  explicit RecordingLobby(Calls& calls) : calls(calls) {}

  bool allowsSpin = true;
  bool hasQueuedEvents = false;
  /// The commands of the messages, and a doubt about them, go into `calls` with this, and otherwise into `heard`.
  bool notesMessages = false;
  std::vector<std::string> heard;

  UiRect& DashContainer() override { return container; }
  UiRect& GameWindowContainer() override { return container; }
  void Init() override { initialized = true, calls.Note("Init"); }
  bool IsInitialized() const override { return initialized; }
  void UpdateData(const INetworkData& message) override {
    (notesMessages ? calls : heard).push_back(message.Command());
    // As the real lobby's model does.
    if (const auto time = message.Try<std::int64_t>("data.serverTime")) Casino::CasinoModel::SetServerTime(*time);
    if (message.Bool("data.breaksTheLobby")) throw std::runtime_error("The lobby broke.");
  }
  bool GameTransitionComplete() override { return calls.Note("GameTransitionComplete"), hasQueuedEvents; }
  bool CheckSpinCanBePerformed(std::int64_t wager, bool free) override {
    return calls.Note("CheckSpin", wager, free), allowsSpin;
  }

  void StartLobbyMusic() override { calls.Note("StartLobbyMusic"); }
  void DoubtNews() override { (notesMessages ? calls : heard).push_back("DoubtNews"); }
  void HandleServerError(const INetworkData& error) override { calls.Note("HandleServerError", error.Command()); }
  void ShowConnectingDialog() override { calls.Note("ShowConnectingDialog"); }
  void FacebookLoginFailed() override { calls.Note("FacebookLoginFailed"); }
  void UpdateFacebookPermissions(const std::vector<std::string>& all) override {
    calls.Note("Permissions", all.size());
  }
  void HandleTransactionFailure(const std::string& id, const std::string& error) override {
    calls.Note("Failure", id, error);
  }
  void AllowEventQueueExecution() override { calls.Note("AllowQueue"); }
  void SuppressEventQueueExecution() override { calls.Note("SuppressQueue"); }
  void GameLoaded(const std::string& id) override { calls.Note("GameLoaded", id); }
  void GameUnloaded(const std::string& id) override { calls.Note("GameUnloaded", id); }
  void HandleGameLoadError(const std::string& id) override { calls.Note("HandleGameLoadError", id); }
  void HandleGameDeadEnd() override { calls.Note("HandleGameDeadEnd"); }
  void HandleGameLeftBehind() override { calls.Note("HandleGameLeftBehind"); }
  void SpinSequenceStarted(std::int64_t wager, bool free) override { calls.Note("SpinSequenceStarted", wager, free); }
  void SpinSequenceResumed() override { calls.Note("SpinSequenceResumed"); }
  void SpinSequenceComplete(bool enable) override { calls.Note("SpinSequenceComplete", enable); }
  void UpdateBetIndex(int index, bool maxBet) override { calls.Note("UpdateBetIndex", index, maxBet); }
  void UpdateCoinBalance(float duration) override { calls.Note("UpdateCoinBalance", duration); }
  void UpdateExperience() override { calls.Note("UpdateExperience"); }
  void UpdateTournamentScore() override { calls.Note("UpdateTournamentScore"); }
  void WitholdCoinsFromPlayerBalance(std::int64_t coins) override { calls.Note("Withhold", coins); }
  void EnableTopHud() override { calls.Note("EnableTopHud"); }
  void DisableTopHud() override { calls.Note("DisableTopHud"); }
  void EnableWidgetPanel() override { calls.Note("EnableWidgetPanel"); }
  void DisableWidgetPanel() override { calls.Note("DisableWidgetPanel"); }
  void ShowInGameInterface() override { calls.Note("ShowInGameInterface"); }
  void HideInGameInterface() override { calls.Note("HideInGameInterface"); }

 private:
  Calls& calls;
  UiRect& container = Object::Create("Container").Add<UiRect>();
  bool initialized = false;
};

class RecordingCabinet : public FakeCabinet {
 public:
  explicit RecordingCabinet(Calls& calls) : allCalls(calls) {}

  /// So many times it finds its content damaged.
  int damagedInits = 0;
  /// The names of the assets that each field was given.
  std::map<DashTextField, std::vector<std::string>> fonts;

  void Init(UiRect& dashContainer, UiRect& windowContainer) override {
    if (damagedInits-- > 0) throw std::runtime_error("The cabinet broke.");
    FakeCabinet::Init(dashContainer, windowContainer);
  }
  void SetDashFont(DashTextField field, const IMediaContainer& media) override {
    fonts[field].push_back(media.MediaAsset()->Name());
  }
  void SetDashJackpotConfigData(const INetworkData& data) override { Note("JackpotConfig", data.Int("stop")); }

 private:
  void Record(std::string call) override { allCalls.push_back(std::move(call)); }

  Calls& allCalls;
};

}  // namespace Pelzo
