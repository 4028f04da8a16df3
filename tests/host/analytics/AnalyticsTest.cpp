#include "host/analytics/ClientAnalytics.h"
#include "tests/support/FakeGameLayer.h"
#include "tests/support/FakeServerProxy.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

using namespace AnalyticsManager;

class AnalyticsTest : public Stage {
 protected:
  /// The type, name and parameters of the one event sent since the last call.
  std::string Sent() {
    EXPECT_EQ(server.sent.size(), 1u);
    const INetworkData request = std::exchange(server.sent, {}).at(0);
    EXPECT_EQ(request.Command(), "analytics/event");
    return fmt::format("{} {} {}", request.Text("params.event_type"), request.Text("params.event_name"),
                       Written(request.At("params.event_params")));
  }

  FakeServerProxy& server = FakeServerProxy::Install();
};

TEST_F(AnalyticsTest, AClickNamesItsElementAndTheSceneOfItsMoment) {
  Author("Buy: { components: [ClickAnalytic: { uniqueId: buy }] }");
  auto& click = Place<ClickAnalytic>("Buy");
  click.Send();
  EXPECT_EQ(Sent(), R"(user_interface ui_clicked {"ui_id":"buy","scene":"lobby","value":null,"description":null})");

  App().Provide<IGameLayer, FakeGameLayer>().Load("Dice");
  click.UniqueId = "own";
  click.Value = "v";
  click.Description = "d";
  click.Send();
  EXPECT_EQ(Sent(), R"(user_interface ui_clicked {"ui_id":"own","scene":"slot_game","value":"v","description":"d"})");
}

TEST_F(AnalyticsTest, APanelTellsHowItOpenedAndOnceHowItClosed) {
  // Neither has an id, so they go by their objects' names.
  Author("Sale: { components: [OpenAnalytic, CloseAnalytic] }");
  auto& open = Place<OpenAnalytic>("Sale");
  open.Auto = true;
  open.Send();
  EXPECT_EQ(
      Sent(),
      R"(user_interface ui_opened {"ui_id":"sale","scene":"lobby","auto_open":true,"description":null,"value":null})");

  auto& close = *open.Owner().Find<CloseAnalytic>();
  const std::pair<std::optional<UIExitCondition>, const char*> cases[] = {
      {UIExitCondition::Auto, R"("auto")"},
      {UIExitCondition::CloseButton, R"("closed")"},
      {UIExitCondition::CTA, R"("cta")"},
      {std::nullopt, "null"},
  };
  for (const auto& [condition, text] : cases) {
    if (condition) close.ExitCondition = condition;
    close.Send();
    EXPECT_EQ(Sent(), fmt::format(R"(user_interface ui_closed {{"ui_id":"sale","scene":"lobby","exit_condition":{},)"
                                  R"("description":null,"value":null}})",
                                  text));
  }
}

TEST_F(AnalyticsTest, LoadingEventsHaveTheirForms) {
  SendLobbyLoadedEvent();
  EXPECT_EQ(Sent(), R"(loading scene_loaded {"scene":"lobby"})");
  SendGameLoadedEvent("Dice");
  EXPECT_EQ(Sent(), R"(loading scene_loaded {"scene":"slot_game","content_id":"Dice"})");
  SendLoadIntervalEvent("assets", 2);
  EXPECT_EQ(Sent(), R"(loading load_interval {"type":"assets","percent":2})");
  SendLoadProgressEvent(LoadProgress::Application, 5);
  EXPECT_EQ(Sent(), R"(loading load_progress {"type":"application","percent":5})");
  SendLoadProgressEvent(LoadProgress::Slot, 5, "Dice");
  EXPECT_EQ(Sent(), R"(loading load_progress {"type":"slot_game","content_id":"Dice","percent":5})");
}

TEST(FormatNameStringTest, BreaksBeforeACapitalThatFollowsASmallLetterOrADigit) {
  const std::pair<const char*, const char*> cases[] = {
      {"InviteFriends", "invite_friends"}, {"Top10List", "top10_list"},
      {"VIPLevelUp", "viplevel_up"},       {"as_it_is", "as_it_is"},
      {"Two Words", "two words"},          {"", ""},
  };
  for (const auto& [name, expected] : cases) EXPECT_EQ(FormatNameString(name), expected);
}

}  // namespace
}  // namespace Pelzo
