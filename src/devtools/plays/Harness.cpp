/*
 * Lets a play call an operation of `TestManager` by name, with arguments written as words. A table
 * maps each name to a wrapper that converts the words to the operation's parameter types. The
 * resulting message is caught in a `Mailbox` rather than going straight to the lobby, so that the
 * asset bundles it names can load first.
 */
#include "devtools/plays/Harness.h"

#include <boost/describe/enum_from_string.hpp>
#include <map>

#include "casino/lobby/CasinoController.h"
#include "devtools/plays/Actor.h"
#include "devtools/workbench/TestManager.h"
#include "host/content/AssetBundleManager.h"
#include "host/network/messages/NetworkUtils.h"
#include "runtime/base/Text.h"

namespace Pelzo::Plays {

namespace {

using Casino::TestManager;
using HarnessWords = std::vector<std::string>;

// Stays empty when an operation sends nothing, and keeps the last message when it sends several.
struct Mailbox : IDataUpdate {
  void UpdateData(const INetworkData& sent) override { message = sent; }
  INetworkData message;
};

/// A word that is left out is empty.
template <class T>
T ArgumentOf(const HarnessWords& words, std::size_t place) {
  const std::string word = place < words.size() ? words[place] : "";
  if constexpr (std::is_same_v<T, std::string>) return word;
  if constexpr (std::is_same_v<T, bool>) return word == "true";
  // A missing word, or one that does not start with a number, gives 0.
  if constexpr (std::is_same_v<T, std::int64_t>) return std::atoll(word.c_str());
  if constexpr (std::is_same_v<T, INetworkData>) {
    // Wraps the word in a spin's response as its total winnings, so "5000" becomes `"Total":
    // "5000"`. The doubled braces are how the format string writes single ones.
    return NetworkUtils::TransformResponseData(fmt::format(
        R"({{"command": "machine/spin", "data": {{"spinResult": {{"SpinResult": {{"Winnings": {{"Total": "{}"}}}}}}}}}})",
        word));
  }
  if constexpr (std::is_enum_v<T>) {
    // A missing word is empty and matches no member, so an enum argument cannot be left out.
    if (T member; boost::describe::enum_from_string(word.c_str(), member)) return member;
    throw PlayError("\"{}\" is none of the choices that TestManager.h lists for argument {}.", word, place);
  }
}

using HarnessOperation = std::function<void(IDataUpdate&, const HarnessWords&)>;

// Deduces the parameter types from the member function, so a new operation needs only its row in
// the table.
template <class... Parameters>
HarnessOperation Taking(void (TestManager::*operation)(IDataUpdate&, Parameters...)) {
  return [operation](IDataUpdate& to, [[maybe_unused]] const HarnessWords& words) {
    // Numbers the parameters from 0, and the `+ 1` skips the operation's name. For a call "Name
    // 250 true" to an operation that takes a number and a bool, words 1 and 2 become 250 and true.
    [&]<std::size_t... Place>(std::index_sequence<Place...>) {
      (TestManager::Instance().*operation)(to, ArgumentOf<std::decay_t<Parameters>>(words, Place + 1)...);
    }(std::index_sequence_for<Parameters...>());
  };
}

// Makes both the key and the member from one name: `BigWin` gives "BigWin" and `TestBigWin`.
#define OPERATION(Name) {#Name, Taking(&TestManager::Test##Name)}
const std::map<std::string, HarnessOperation> HarnessOperations{
    OPERATION(BigWin),
    OPERATION(BOGOPromo),
    OPERATION(Carousel),
    OPERATION(EmailVerified),
    OPERATION(FacebookLike),
    OPERATION(GiftReceived),
    OPERATION(LinkedProgressiveJackpotUpdate),
    OPERATION(Marketing),
    OPERATION(Onboarding),
    OPERATION(OpenToPublic),
    OPERATION(ProgressiveJackpotHit),
    OPERATION(PromoBonusRushPopup),
    OPERATION(PromoInviteFriendsPopup),
    OPERATION(PromoLinkClaimed),
    OPERATION(PromoLinkError),
    OPERATION(PromoPigsInSpacePopup),
    OPERATION(PromoSpinToWinPopup),
    OPERATION(PromoSpinToWinProgressUpdate),
    OPERATION(PromoSpinToWinReward),
    OPERATION(PromoStickerCard),
    OPERATION(PromoXPKapowBonanzaPopup),
    OPERATION(PurchaseAnimation),
    OPERATION(RewardsPopup),
    OPERATION(SalesPopup),
    OPERATION(StickerCardUpdate),
    OPERATION(TournamentComplete),
    OPERATION(VIPLevelUp),
    OPERATION(WelcomeOffers),
};
#undef OPERATION

void LoadBundlesNamedIn(Actor& actor, const INetworkData& node) {
  // Visits the children first, so ids are found at any depth of the message.
  for (const INetworkData& child : node) LoadBundlesNamedIn(actor, child);
  const std::string asset = node.Name() == "assetId" ? node.Text() : "";
  // The bundle is the part before the first slash: "a/b/c" names bundle "a". Other nodes have an
  // empty text here and end at this line too.
  if (asset.find('/') == asset.npos) return;
  const std::string bundle = asset.substr(0, asset.find('/'));
  AssetBundleManager::LoadAssetBundle(bundle);
  // Runs frames while the bundle loads, and fails the step once its patience is over.
  actor.Await([&] { return AssetBundleManager::FetchAssetBundle(bundle) ? Obstacle() : bundle + " has not loaded."; });
}

}  // namespace

void CallHarness(Actor& actor, const std::string& call) {
  const HarnessWords words = Split(call, ' ');
  auto& lobby = *App().GetWorld().FindFirst<Casino::CasinoController>();
  // Stands apart from the table, as this operation takes the dialog controller and returns
  // something for the lobby to run.
  if (call == "Dialog") {
    lobby.Run(TestManager::Instance().TestDialog(App().GetWorld().FindFirst<Casino::DialogController>()));
    return;
  }
  // An empty call looks up an empty name, which is not in the table, and so ends in the error
  // below.
  const auto operation = HarnessOperations.find(words.empty() ? "" : words[0]);
  if (operation == HarnessOperations.end())
    throw PlayError("Expected an operation of TestManager.h, without its \"Test\".");

  Mailbox mailbox;
  operation->second(mailbox, words);
  LoadBundlesNamedIn(actor, mailbox.message);
  if (mailbox.message) lobby.UpdateData(mailbox.message);
}

}  // namespace Pelzo::Plays
