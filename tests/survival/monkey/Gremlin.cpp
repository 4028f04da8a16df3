#include "tests/survival/monkey/Gremlin.h"

#include <set>

#include "host/network/messages/ServerCommands.h"
#include "host/services/desktop/DesktopSocialNetwork.h"
#include "host/services/desktop/DesktopStore.h"

namespace Pelzo::Plays {
namespace {

DesktopStore& PlatformStore() { return dynamic_cast<DesktopStore&>(Instance<IPlatformStore>()); }
DesktopSocialNetwork& SocialNetwork() { return dynamic_cast<DesktopSocialNetwork&>(Instance<ISocialNetwork>()); }

}  // namespace

const Gremlin::Prank Gremlin::Pranks[] = {
    {3, "the link is cut", [](Gremlin& g) { g.outing.actor.Server().DropLinks(); }},
    {2, "the server is out of reach", [](Gremlin& g) { g.CutOff(); }},
    {4, "the link is slow", [](Gremlin& g) { g.Stall(); }},
    {6, "answers will come late", [](Gremlin& g) { g.Delay(); }},
    {2, "every answer comes late", [](Gremlin& g) { g.SlowDown(); }},
    {3, "logins will come late", [](Gremlin& g) { g.DelayLogins(); }},
    {2, "the social network takes its time", [](Gremlin& g) { g.OccupySocialNetwork(); }},
    {3, "the link will be cut at a request", [](Gremlin& g) { g.script.DropLinkOn(g.AnyCommand()); }},
    {3, "the link will be cut at a reply", [](Gremlin& g) { g.script.DropLinkInsteadOf(g.AnyCommand()); }},
    {3, "a reply will come twice", [](Gremlin& g) { g.script.AnswerTwice(g.AnyCommand()); }},
    {2, "the next messages will come twice", [](Gremlin& g) { g.script.AnswerTwice(Sandbox::Script::Any, 12); }},
    {3, "a request will be lost", [](Gremlin& g) { g.script.Ignore(g.AnyCommand()); }},
    {3, "a reply will be lost", [](Gremlin& g) { g.script.Withhold(g.AnyCommand()); }},
    {4, "a request will be refused", [](Gremlin& g) { g.script.Refuse(g.AnyCommand()); }},
    {4, "free games will be refused", [](Gremlin& g) { g.RefuseFreeGames(); }},
    {6, "the lobby's messages wait for new content", [](Gremlin& g) { g.HoldMessages(); }},
    {2, "the server's clock jumps", [](Gremlin& g) { g.MoveClock(); }},
    {1, "the store changes its answer", [](Gremlin& g) { g.UpsetStore(); }},
    {3, "the server sends the player home",
     [](Gremlin& g) { g.outing.actor.Server().PushToPlayers("", R"({"command": "machine/exit", "data": {}})"); }},
    {2, "the program starts again", [](Gremlin& g) { g.outing.actor.theatre.Restart(); }},
};

Gremlin::Gremlin(Outing& outing) : outing(outing) {
  outing.actor.theatre.FrameEndedEvent += {this, &Gremlin::EndWhatIsOver};
}

void Gremlin::Strike() {
  const Prank& prank = outing.dice.ByWeight(Pranks);
  outing.Note(fmt::format("FAULT: {}", prank.name));
  prank.play(*this);
}

void Gremlin::Rest() {
  outing.Note("The faults stop.");
  script.Clear();
  script.lateness = 0;
  PlatformStore().purchase = {Outcome::Succeed};
  SetSocialDelay(0);
}

std::string Gremlin::AnyCommand() {
  using namespace ServerCommands;
  constexpr std::string_view Weighty[] = {
      GetSpinResult,         GetCheatSpinResult, GetMachineInfo,    ReturnToLobby,    ValidateReceipt,
      CollectGifts,          HourlyBonusCollect, DailyBonusCollect, AcknowledgeEvent, AuthenticateUser,
      PromoGoodieBagCollect, LoginEmail,         LoginFacebook,     LoginAuto};
  const std::vector<std::string> sent = outing.actor.Server().received.Commands();
  const std::set<std::string> kinds(sent.begin(), sent.end());
  const std::string command = kinds.empty() || !outing.dice.OneIn(3)
                                  ? std::string(outing.dice.OneOf(Weighty))
                                  : *std::next(kinds.begin(), outing.dice.Below(kinds.size()));
  outing.Note("  " + command);
  return command;
}

void Gremlin::CutOff() {
  script.admission = outing.dice.OneIn(3) ? Sandbox::Admission::Hang : Sandbox::Admission::Refuse;
  outing.actor.Server().DropLinks();
  outageEnd = outing.Seconds() + outing.dice.Between(1, 12);
}

// Most paid spins ask for an outcome, which is another command. Refusals in a row meet a client that mends the first.
void Gremlin::RefuseFreeGames() { script.Refuse(std::string(ServerCommands::GetSpinResult), 1 + outing.dice.Below(3)); }

void Gremlin::HoldMessages() {
  const int tries = outing.dice.Between(1, 4);
  const bool isSilent = outing.dice.OneIn(2);
  outing.Note(fmt::format("  until {} tries have {}", tries, isSilent ? "had no answer" : "failed"));
  outing.HoldMessages(tries, isSilent);
}

// The longest stalls outlast the client's patience.
void Gremlin::Stall() {
  script.stalls = true;
  stallEnd = outing.Seconds() + outing.dice.Between(0.3, outing.dice.OneIn(5) ? 25 : 5);
  outing.Note(fmt::format("  until {:.2f}", stallEnd));
}

double Gremlin::AnyDelay() { return outing.dice.Between(0.3, outing.dice.OneIn(3) ? 30 : 4); }

void Gremlin::Delay() {
  const std::string command = AnyCommand();
  const double seconds = AnyDelay();
  outing.Note(fmt::format("  by {:.1f} seconds", seconds));
  script.Delay(command, seconds, 1 + outing.dice.Below(3));
}

// By then the player may have chosen another way in, and may be anywhere.
void Gremlin::DelayLogins() {
  const double seconds = AnyDelay();
  outing.Note(fmt::format("  by {:.1f} seconds", seconds));
  for (const std::string_view login : ServerCommands::Logins) script.Delay(std::string(login), seconds);
}

void Gremlin::SlowDown() {
  script.lateness = outing.dice.Between(0.3, 4);
  slownessEnd = outing.Seconds() + outing.dice.Between(10, 60);
  outing.Note(fmt::format("  by {:.1f} seconds, until {:.2f}", script.lateness, slownessEnd));
}

void Gremlin::OccupySocialNetwork() {
  const double seconds = AnyDelay();
  outing.Note(fmt::format("  {:.1f} seconds", seconds));
  SetSocialDelay(seconds);
}

void Gremlin::SetSocialDelay(double seconds) {
  DesktopSocialNetwork& network = SocialNetwork();
  network.login.delay = network.share.delay = network.appRequest.delay = seconds;
}

void Gremlin::MoveClock() {
  constexpr int Minutes[] = {1, 5, 20, 61, 25 * 60, 8 * 24 * 60};
  const int minutes = outing.dice.OneOf(Minutes);
  outing.Note(fmt::format("  by {} minutes", minutes));
  outing.actor.theatre.serverSeconds += 60 * minutes;
}

void Gremlin::UpsetStore() {
  using enum Outcome;
  const ScriptedAnswer answers[] = {{Succeed}, {Succeed, 4}, {Cancel}, {Fail}, {Fail, 4}};
  PlatformStore().purchase = outing.dice.OneOf(answers);
}

void Gremlin::EndWhatIsOver() {
  if (outing.Seconds() >= outageEnd) script.admission = Sandbox::Admission::Accept;
  if (outing.Seconds() >= stallEnd) script.stalls = false;
  if (outing.Seconds() >= slownessEnd) script.lateness = 0;
}

}  // namespace Pelzo::Plays
