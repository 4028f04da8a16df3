#include "devtools/workbench/CheatMenu.h"
#include "devtools/workbench/DebugInfo.h"
#include "runtime/device/LinkOpener.h"
#include "runtime/text/Label.h"
#include "tests/support/Gestures.h"
#include "tests/support/Messages.h"
#include "tests/support/Stage.h"

namespace Pelzo::Casino {

namespace {

struct WorkbenchTest : Stage {
  WorkbenchTest() {
    Author("Tools: { template: casino_debug/Workbench }");
    tools = &Place("Tools");
    cheats = tools->FindInChildren<CheatMenu>();
    overlay = tools->FindInChildren<DebugInfo>();
    cheats->CheatSelectedEvent +=
        {this, [this](int code, bool always) { chosen += fmt::format("{}{} ", code, always ? "!" : ""); }};
    Step(2);
  }

  std::vector<DebugButton*> Buttons(const Component& menu) {
    auto buttons = menu.Owner().FindChild("Menu")->FindAllInChildren<DebugButton>();
    std::erase_if(buttons, [](auto* button) { return !button->IsActiveAndEnabled(); });
    return buttons;
  }
  std::string Page(const Component& menu) {
    std::string labels;
    for (auto* button : Buttons(menu)) labels += button->Id + " ";
    return labels;
  }
  std::string Reading(const std::string& name) {
    return tools->FindChild("Overlay/Readings/" + name)->Find<Label>()->Text();
  }
  void Press(std::string_view path) { Tap(*tools->FindChild(path)), Step(2); }
  void Choose(const Component& menu, int place) { Tap(Buttons(menu).at(place)->Owner()), Step(2); }

  Object* tools;
  CheatMenu* cheats;
  DebugInfo* overlay;
  std::string chosen;
};

TEST_F(WorkbenchTest, CheatsAreFoundWordByWordAndHideDuringAFeature) {
  cheats->UpdateData(
      Received(R"({"command": "machine/info", "data": {"machineInfo": {"CheatCodes": [{"displayString": "A"},
    {"displayString": "A.B.C"}, {"displayString": "A.B.D"}, {"displayString": "A.E"}, {"displayString": "F"}]}}})"));
  Step(2);
  Press("Cheats/Open");
  EXPECT_EQ(Page(*cheats), "A F ");
  Choose(*cheats, 0);
  EXPECT_EQ(Page(*cheats), "B E ");
  Press("Cheats/Menu/Options/Always");
  Choose(*cheats, 0);
  Choose(*cheats, 1);
  EXPECT_EQ(chosen, "2! ");
  EXPECT_FALSE(cheats->IsOpen());

  cheats->SuppressMenuInteraction(true);
  Press("Cheats/Open");
  EXPECT_FALSE(cheats->IsOpen());
  for (const bool inFeature : {true, false}) {
    cheats->UpdateData(Received(fmt::format(
        R"({{"command": "machine/spin", "data": {{"spinResult": {{"NextLocation": {{"UseSameBet": {}}}}}}}}})",
        inFeature)));
    EXPECT_EQ(cheats->Owner().IsActive(), !inFeature);
  }
}

TEST_F(WorkbenchTest, TheLastFiveIdsOfACommandLeadToTheServersPagesAndNothingElseDoes) {
  std::string opened;
  LinkOpener::Instance().OpenedEvent += {this, [&](const std::string& link) { opened += link; }};
  const auto send = [&](const char* command, const std::string& id) {
    overlay->UpdateData(Received(fmt::format(R"({{"command": "{}", "data": {{"debugId": "{}"}}}})", command, id)));
  };
  send("https://elsewhere", "0");
  for (const char* id : {"1", "2", "3", "4", "5", "../6"}) send("spin", id);

  Press("Overlay/Messages");
  EXPECT_EQ(Page(*overlay), "https://elsewhere spin ");
  Choose(*overlay, 1);
  EXPECT_EQ(Page(*overlay), "../6 5 4 3 2 ");
  Choose(*overlay, 0);
  EXPECT_TRUE(opened.starts_with("https://") && opened.ends_with("/debug/event/..%2F6")) << opened;
  EXPECT_TRUE(overlay->IsOpen());
  Press("Overlay/Readings");
  EXPECT_FALSE(overlay->IsOpen());

  Advance(1.1);
  EXPECT_EQ(Reading("Fps"), "60 fps");
}

TEST_F(WorkbenchTest, AnUnreachableHostHasASpeedToo) {
  overlay->Run(overlay->GetNetworkSpeed("http://127.0.0.1:1/"));
  EXPECT_TRUE(AdvanceUntil([this] { return Reading("Network").ends_with("0KB/s"); })) << Reading("Network");
}

}  // namespace

}  // namespace Pelzo::Casino
