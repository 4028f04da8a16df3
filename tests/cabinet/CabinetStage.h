#pragma once

#include "cabinet/CabinetManager.h"
#include "tests/support/FakeGameLayer.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Gestures.h"
#include "tests/support/Stage.h"

namespace Pelzo {

/// The real cabinet with its real content, shown, around a game of five bets of which level 7 unlocks three.
class CabinetStage : public Stage {
 protected:
  using Texts = std::vector<std::string>;

  void SetUp() override {
    LoadBundle("cabinet_content");
    Author(
        "Lobby: { components: [Canvas], children: { Window: { rect: { anchor: stretch } }, "
        "Below: { rect: { anchor: stretch } } } }");
    lobby = Place("Lobby");
    cabinet.Init(*lobby->FindChild("Below")->GetRect(), *lobby->FindChild("Window")->GetRect());
    cabinet.StartSpinEvent += [this] { events.push_back("spin"); };
    cabinet.SlamSpinEvent += [this] { events.push_back("slam"); };
    cabinet.ShowGameInfoEvent += [this] { events.push_back("info"); };
    cabinet.GameControlInvokedEvent += [this](DashButtonType type) { events.push_back(DashButtonId(type).name); };
    cabinet.WinRollupCompleteEvent += [this](bool cut) { events.push_back(cut ? "cut" : "counted"); };
    OpenMachine();
    ShowCabinet();
  }

  /// `more` stands at the end of "data", and `moreInfo` at the end of "machineInfo".
  void OpenMachine(const std::string& more = "", const std::string& moreInfo = "") {
    server.Deliver(R"({"command":"machine/info","data":{"machineId":"Dice","player":{"level":7},"machineInfo":{
      "BaseGame":{"Paylines":{"Count":20}},"BetStops":[
        {"perLine":1,"level":1,"totalWager":20},{"perLine":2,"level":1,"totalWager":40},
        {"perLine":50,"level":5,"totalWager":1003},{"perLine":100,"level":10,"totalWager":2000},
        {"perLine":300000000,"level":20,"totalWager":6000000000}])" +
                   moreInfo + "}" + more + "}}");
  }
  void ShowCabinet() {
    cabinet.ShowCabinet();
    Advance(0.5);
  }

  /// The one object of the cabinet that has this name, or its component.
  template <class T>
  T& Part(std::string_view name) {
    for (T* part : lobby->FindAllInChildren<T>()) {
      if (part->Owner().Name() == name) return *part;
    }
    throw std::logic_error(fmt::format("The cabinet has no \"{}\".", name));
  }
  void Tap(std::string_view button) { Pelzo::Tap(Part<DashButton>(button)); }
  void HoldSpin() {
    Press(Part<DashButton>("Spin"));
    Advance(2.1);
    Release();
  }
  std::string Face(std::string_view button = "Spin") { return Part<Image>(button).sprite->Name(); }
  std::string EnabledButtons() {
    std::string names;
    for (const DashButton* button : lobby->FindAllInChildren<DashButton>()) {
      if (button->EnabledState()) names += (names.empty() ? "" : " ") + button->Name();
    }
    return names;
  }
  Texts TakeEvents() { return std::exchange(events, {}); }

  /// The reply to a spin comes, and the game has read it.
  void Answer() {
    server.Deliver(R"({"command":"machine/spin"})");
    cabinet.AllDataReceived();
  }
  /// What a game does when the reply comes and its reels have stopped.
  float Win(std::int64_t coins, int tier = 1) {
    cabinet.SetSpinResult({.TotalWinnings = coins, .SpinWinnings = coins, .WinThreshold = tier});
    Answer();
    return cabinet.PlayWinRollupAnimation();
  }

  FakeServerProxy& server = FakeServerProxy::Install();
  FakeGameLayer& games = App().Provide<IGameLayer, FakeGameLayer>();
  ICabinetManager& cabinet = App().Provide<ICabinetManager, CabinetManager>();
  Ref<Object> lobby;
  Texts events;
};

}  // namespace Pelzo
