#pragma once

#include "sandbox/social/Gifts.h"

namespace Pelzo::Sandbox {

/// The made-up friends of a player who has connected to the social network. They send gifts each day, and after a while
/// answer every gift, ask and invitation.
class Friends {
 public:
  Friends(House& house, const WebHost& web, Thanks& thanks);

  int CountOf(PlayerId player) { return static_cast<int>(Of(player).size()); }
  /// How many people would still accept the player's invitation today.
  int NewcomersFor(PlayerId player);

 private:
  /// The people of the rules, or none before the player has connected.
  Json Of(PlayerId player);
  void RewardConnecting(Call& call);
  void Welcome(Call& call);
  void PromiseInviteBonus(Call& call);
  void Tick(Call& call);

  void SendGifts(Call& call) { Approach(call, "gifted", "Gift"); }
  void AskForHelp(Call& call) { Approach(call, "asked", "HelpGift"); }
  /// Each friend can be approached in each way once a day, and answers with a gift of that type.
  void Approach(Call& call, const char* way, const char* answerType);
  bool CanApproach(PlayerId player, const char* way, const std::string& friendId);
  /// Only the day's first few are accepted. The network makes up a new id for each, so it is the newcomers who join
  /// once.
  void Invite(Call& call);

  bool IsNewDay(PlayerId player);
  // Both give the records of the new gifts.
  std::vector<Json> StartDay(PlayerId player);
  std::vector<Json> LeaveDailyGifts(PlayerId player);

  void AnswerLater(PlayerId player, const char* type, const Json& sender);
  void PushAnswers(Call& call);
  Json Leave(PlayerId player, const std::string& type, const Json& sender);
  void PushGift(Call& call, Json gift);
  Json GiftingOf(PlayerId player);
  Json AnswersFor(PlayerId player);
  std::int64_t InviteBonusOf(PlayerId player);

  House& house;
  const WebHost& web;
  Gifts gifts;
  const Json& rules = house.rules.at("friends");
};

}  // namespace Pelzo::Sandbox
