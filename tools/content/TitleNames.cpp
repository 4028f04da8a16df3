/*
 * Checks the names that tie game titles to content. It reads the game catalogue, looks up the
 * assets whose paths are built from each title's working name, then searches all assets for GameId
 * values that match no title. Findings are added to the mistakes carried by the sources, so one
 * run can report many.
 */
#include "tools/content/TitleNames.h"

#include "host/content/AvailableGames.h"
#include "host/content/CasinoAssetBundles.h"

namespace Pelzo {
namespace {

void CheckAssetsOf(const ContentNode& title, Sources& sources) {
  using namespace CasinoAssetBundles;
  const std::string& name = title.text;
  for (const auto& asset : {GetGameLobbyBundleId(name) + "/ToastItem_Game_" + name,
                            GetGameLobbyBundleId(name) + "/LevelUpItem_GameBadge_" + name,
                            GetGameUnlockPopupBundleId(name) + "/Popup_SlotUnlock_" + name}) {
    // Catching inside the loop lets one title report each of its three assets, at the place where
    // its name is written.
    try {
      sources.Resolve(asset, "");
    } catch (const ContentError& missing) {
      sources.mistakes.Add(*title.origin, name, missing.what());
    }
  }
}

/// Those of the cabinet's trim.
void CheckGameIds(const ContentNode& node, const std::vector<std::string>& titles, Mistakes& mistakes) {
  // The comparison is exact, so a difference in case counts as an unknown title.
  if (node.key == "GameId" && std::ranges::count(titles, node.text) == 0) {
    mistakes.Add(*node.origin, node.key,
                 fmt::format("There is no title \"{}\".{}", node.text, DidYouMean(node.text, titles)));
  }
  for (const ContentNode& child : node.children) CheckGameIds(child, titles, mistakes);
}

}  // namespace

void CheckTitleNames(Sources& sources) {
  const std::string catalogue = fmt::format("{}/{}", AvailableGames::BundleName, AvailableGames::AssetName);
  const ContentNode* games = sources.Find(sources.Resolve(catalogue, ""))->Find("games");
  if (!games) return;
  std::vector<std::string> titles;
  for (ContentNode game : games->children) {
    const ContentNode* title = game.Find("workingName");
    if (!title) continue;  // The build itself reports a required field that is missing.
    // The text is copied because game is itself a copy that lasts for one iteration.
    titles.push_back(title->text);
    CheckAssetsOf(*title, sources);
  }
  // This pass waits until the list of titles is complete; earlier, valid ids would be reported as
  // unknown.
  for (const ContentNode* asset : sources.AllAssets()) CheckGameIds(*asset, titles, sources.mistakes);
}

}  // namespace Pelzo
