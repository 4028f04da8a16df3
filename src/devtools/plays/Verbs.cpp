#include <fmt/ranges.h>

#include <map>

#include "cabinet/GameLayer.h"
#include "devtools/cheats/Cheats.h"
#include "devtools/plays/Actor.h"
#include "devtools/plays/Hand.h"
#include "devtools/plays/Harness.h"
#include "devtools/plays/Sight.h"
#include "devtools/plays/Verb.h"
#include "devtools/plays/titles/Gambler.h"
#include "devtools/workbench/Workbench.h"
#include "host/services/desktop/DesktopServices.h"
#include "host/services/desktop/DesktopSocialNetwork.h"
#include "host/services/desktop/DesktopStore.h"
#include "runtime/net/HttpClient.h"

namespace Pelzo::Plays {
namespace {

void ExpectNo(Actor&, const Arguments& a) {
  if (const Obstacle shown = Sight().WhyNotGone(a[0])) throw PlayError("{}", *shown);
}

void ExpectTexts(Actor& actor, const Arguments& a) {
  actor.Await([&] { return Sight().WhyNotSaying(a[0], {a.begin() + 1, a.end()}); });
}

void ExpectNoSound(Actor& actor, const Arguments& a) {
  if (const Obstacle playing = actor.ear.WhyNotSilent(a[0])) throw PlayError("{}", *playing);
}

void DropLink(Actor& actor, const Arguments&) {
  actor.Server().script.admission = Sandbox::Admission::Refuse;
  actor.Server().DropLinks();
}

void AwaitLink(Actor& actor) {
  actor.Await([&] { return actor.Server().OpenLinkCount() ? Obstacle() : "The client has no link to the server."; });
}

void RestoreLink(Actor& actor, const Arguments&) { actor.Server().script.admission = Sandbox::Admission::Accept; }

void IgnoreCommand(Actor& actor, const Arguments& a) { actor.Server().script.Ignore(a[0], Sandbox::Script::Always); }

void DelayCommand(Actor& actor, const Arguments& a) {
  actor.Server().script.Delay(a[0], a.Number(1), Sandbox::Script::Always);
}

void AnswerAgain(Actor& actor, const Arguments&) { actor.Server().script.Clear(); }

void ForgetEveryone(Actor& actor, const Arguments&) {
  std::filesystem::remove(actor.theatre.StateFolder() / "players.db");
  actor.Server().Restart();
}

void ForbidNotifications(Actor&, const Arguments&) {
  dynamic_cast<DesktopPushService&>(Instance<IPushService>()).allowed = false;
}

void MoveClock(Actor& actor, const Arguments& a) {
  const std::map<std::string, double> units = {{"seconds", 1}, {"minutes", 60}, {"hours", 3600}, {"days", 86400}};
  const auto unit = units.find(a[1].ends_with('s') ? a[1] : a[1] + 's');
  if (unit == units.end()) throw PlayError("Expected seconds, minutes, hours or days.");
  if (a.Number(0) < 0) throw PlayError("The server's clock only goes forward.");
  actor.theatre.serverSeconds += a.Number(0) * unit->second;
}

void Push(Actor& actor, const std::string& sample, const std::string& patch) {
  AwaitLink(actor);
  actor.Server().PushToPlayers(sample, patch);
}

void Cheat(Actor&, const Arguments& a) {
  if (Cheats::Instance().Choose(a[0])) return;
  throw PlayError("Expected one of the open game's cheats: {}.", fmt::join(Cheats::Instance().Names(), ", "));
}

DesktopSocialNetwork& SocialNetwork() { return dynamic_cast<DesktopSocialNetwork&>(Instance<ISocialNetwork>()); }

void WithholdPermission(Actor&, const Arguments& a) { SocialNetwork().withheld = a[0]; }

void FollowMailedLink(Actor& actor, const Arguments&) {
  const std::string mail = actor.Server().NewestMail();
  const std::size_t start = mail.find("http");
  if (start == mail.npos) throw PlayError("The newest mail holds no link.");
  const auto visit = HttpClient::Instance().Start({.url = mail.substr(start, mail.find('\n', start) - start)});
  actor.Await([&] { return visit->IsDone() ? Obstacle() : "The link is not answered."; });
  if (visit->Status() != 200) throw PlayError("The link is not good.");
}

void SetStoreAnswer(Actor&, const Arguments& a) {
  using enum Outcome;
  const std::map<std::string, ScriptedAnswer> answers = {{"accepts", {Succeed}},    {"dawdles", {Succeed, 2}},
                                                         {"sleeps", {Succeed, 60}}, {"cancels", {Cancel}},
                                                         {"declines", {Fail}},      {"unreachable", {Fail}}};
  if (!answers.contains(a[0])) throw PlayError("Expected accepts, dawdles, sleeps, cancels, declines or unreachable.");
  auto& store = dynamic_cast<DesktopStore&>(Instance<IPlatformStore>());
  store.purchase = answers.at(a[0]);
  store.start.outcome = a[0] == "unreachable" ? Fail : Succeed;
}

void FinishRound(Actor& actor, const Arguments&) {
  if (!GameLayer::Instance().Loaded()) throw PlayError("No game is open.");
  Gambler gambler(actor, GameLayer::Instance().GameName());
  gambler.FinishRound();
  gambler.CheckBalance();
}

using A = const Arguments&;

/// A new verb is one more row, and one more in docs/plays.md. Of two that begin alike and fit a line, the first counts.
constexpr Verb Table[] = {
    {"scenario NAME", [](Actor& actor, A a) { actor.theatre.SetScenario(a[0]); }},

    {"tap OBJECT", [](Actor& actor, A a) { Hand(actor).Hold(a[0], 0); }},
    {"tap disabled OBJECT", [](Actor& actor, A a) { Hand(actor, Hand::Wanted::Disabled).Hold(a[0], 0); }},
    {"tap OBJECT until OBJECT", [](Actor& actor, A a) { Hand(actor).TapUntil(a[0], a[1]); }},
    {"dismiss OBJECT", [](Actor& actor, A a) { actor.Dismiss(a[0]); }},
    {"hold OBJECT NUMBER", [](Actor& actor, A a) { Hand(actor).Hold(a[0], a.Number(1)); }},
    {"press OBJECT", [](Actor& actor, A a) { Hand(actor).Rest(a[0]); }},
    {"lift OBJECT", [](Actor& actor, A a) { Hand(actor).Lift(a[0]); }},
    {"drag OBJECT to NAME", [](Actor& actor, A a) { Hand(actor).DragIntoView(a[0], a[1]); }},
    {"drag OBJECT NUMBER NUMBER", [](Actor& actor, A a) { Hand(actor).Drag(a[0], Vec2(a.Number(1), a.Number(2))); }},
    {"type OBJECT TEXT", [](Actor& actor, A a) { Hand(actor).Type(a[0], a[1]); }},

    {"wait NUMBER", [](Actor& actor, A a) { actor.Wait(a.Number(0)); }},
    {"wait OBJECT", [](Actor& actor, A a) { actor.Await([&] { return Sight().WhyNotShown(a[0]); }); }},
    {"wait gone OBJECT", [](Actor& actor, A a) { actor.Await([&] { return Sight().WhyNotGone(a[0]); }); }},
    {"wait ready OBJECT", [](Actor& actor, A a) { Hand(actor).AimAt(a[0]); }},
    {"expect sound NAME", [](Actor& actor, A a) { actor.Await([&] { return actor.ear.WhyNotHeard(a[0]); }); }},
    {"expect no sound NAME", ExpectNoSound},
    {"expect no OBJECT", ExpectNo},
    {"expect OBJECT TEXT...", ExpectTexts},
    {"picture NAME", [](Actor& actor, A a) { actor.TakePicture(a[0]); }},
    {"error TEXT", [](Actor& actor, A a) { actor.log.Announce(a[0]); }},

    {"restart", [](Actor& actor, A) { actor.theatre.Restart(); }},
    {"restart on NAME", [](Actor& actor, A a) { actor.theatre.RestartOn(a[0]); }},
    {"resize NUMBER NUMBER", [](Actor& actor, A a) { actor.theatre.Resize({a.Number(0), a.Number(1)}); }},

    {"developer", [](Actor&, A) { Casino::Workbench::Instance(); }},
    {"harness TEXT", [](Actor& actor, A a) { CallHarness(actor, a[0]); }},
    {"cheat NAME", Cheat},
    {"finish round", FinishRound},
    {"store ANSWER", SetStoreAnswer},
    {"notifications off", ForbidNotifications},
    {"drop link", DropLink},
    {"restore link", RestoreLink},
    {"server ignores COMMAND", IgnoreCommand},
    {"server delays COMMAND NUMBER", DelayCommand},
    {"server answers again", AnswerAgain},
    {"server forgets everyone", ForgetEveryone},
    {"network withholds NAME", WithholdPermission},
    {"network sleeps", [](Actor&, A) { SocialNetwork().login.delay = SocialNetwork().share.delay = 60; }},
    {"follow mailed link", FollowMailedLink},
    {"move clock NUMBER UNIT", MoveClock},
    {"push SAMPLE", [](Actor& actor, A a) { Push(actor, a[0], "{}"); }},
    {"push SAMPLE JSON", [](Actor& actor, A a) { Push(actor, a[0], a[1]); }},
    {"push JSON", [](Actor& actor, A a) { Push(actor, "", a[0]); }},
};

}  // namespace

std::span<const Verb> Verbs() { return Table; }

}  // namespace Pelzo::Plays
