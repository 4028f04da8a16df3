/*
 * Steers a game's respins: which reels stay locked, which symbols are held and animated, and when
 * the next spin starts by itself. Forwarded data sets the state and the reels to spin, the stop of
 * all reels collects the held symbols, and the end of the win cycle turns on auto-play.
 * CheckForRespinTriggered stores in `isPlaying` whether a respin is being played, and the locks
 * and the respin animations go by that, not by the newest data.
 */
#include "bonuses/respins/RespinController.h"

#include "engine/flow/animation/Playable.h"
#include "engine/flow/contract/GameLoadUtility.h"
#include "integration/ICabinetManager.h"
#include "integration/ICasinoManager.h"

namespace Pelzo::Games {

PELZO_REGISTER(RespinSymbol);
PELZO_REGISTER(RespinController);

void RespinController::Describe(Description<RespinController>& d) {
  d.Field("respinForwarder", &RespinController::respinForwarder, Required)
      .Field("reelController", &RespinController::reelController, Required)
      .Field("winCycleController", &RespinController::winCycleController, Required)
      .Field("applicableReels", &RespinController::applicableReels)
      .Field("topFront", &RespinController::topFront)
      .Field("midFront", &RespinController::midFront)
      .Field("bottomFront", &RespinController::bottomFront)
      .Field("topBack", &RespinController::topBack)
      .Field("midBack", &RespinController::midBack)
      .Field("bottomBack", &RespinController::bottomBack);
}

void RespinController::WakeStep() {
  respinForwarder->ForwardRespinData += {this, &RespinController::RespinForwarder_ForwardRespinData};
  reelController->Reels().AllReelsStopped += {this, &RespinController::SetRespinSymbols};
  winCycleController->WinCycleFinished += {this, &RespinController::PlayOnIfTriggered};
}

void RespinController::RespinForwarder_ForwardRespinData(const RespinData& data) {
  using enum RespinState;
  // Triggered goes before Active, so data with both flags set counts as Triggered. Active needs
  // RespinActive alone, and Inactive means that neither is set.
  newState = data.RespinTriggered ? Triggered : data.RespinActive ? Active : Inactive;
  if (newState == Inactive) currentRespinSymbols.clear();
  SetReelsToRespin(data);
  Instance<ICasinoManager>().AllowPopups(!data.RespinTriggered);
  // Auto-play is given up with each new data, until PlayOnIfTriggered decides on it again after
  // the win cycle.
  Instance<ICabinetManager>().SetGameControlledAutoPlay(std::nullopt);
  // What follows restores a respin that was pending when the game loaded, without waiting for
  // reels to stop or a win cycle to finish.
  if (!data.LastSpin || !data.RespinTriggered) return;
  // Showing the first scene hands auto-play to the player, so this must come after that.
  GameLoadUtility::RunAfterGameLoaded({this, [this] {
                                         SetRespinSymbols();
                                         // The win meter's updater tells of it only later, and the bet must be dark
                                         // from the start.
                                         Instance<ICabinetManager>().SetFreePlay(true);
                                         PlayOnIfTriggered();
                                       }});
}

/// The reply to a respin may come before its reels have started, and need not name them again.
void RespinController::SetReelsToRespin(const RespinData& data) {
  if (!data.RespinTriggered) return;
  reelsToRespin = data.EligibleReels;
  // Numbers without a reel are dropped. If there is no reel 9, a list of 1, 2 and 9 becomes 1 and
  // 2.
  std::erase_if(reelsToRespin, [this](int reel) { return !reelController->Reels().Item(reel); });
  if (reelsToRespin.empty())
    Log::Error("Expected the reels of a respin under \"RespinReels\". All of them spin again.");
}

// This assigns and returns the value in one step. Data that arrives later leaves `isPlaying` as it
// is until the next call.
bool RespinController::CheckForRespinTriggered() { return isPlaying = RespinTriggered(); }

bool RespinController::IsLocked(int reelIndex) const {
  // While reels 1 and 3 respin, reel 2 is locked and reel 1 is not. An empty list locks none, as
  // otherwise no reel could spin.
  return isPlaying && !reelsToRespin.empty() && std::ranges::count(reelsToRespin, reelIndex) == 0;
}

void RespinController::SetRespinSymbols() {
  // Without a trigger the list stays as it was, so symbols collected earlier can still be
  // animated.
  if (!RespinTriggered()) return;
  currentRespinSymbols.clear();
  // The symbols are listed reel by reel in the order of applicableReels, and Reposition relies on
  // that order to match its clips. Symbols of other types are left out.
  for (const int reelIndex : applicableReels) {
    for (const auto& symbol : Ref(reelController->Reels().Item(reelIndex))->DisplayingSymbols()) {
      if (auto* held = dynamic_cast<RespinSymbol*>(symbol.Get())) currentRespinSymbols.push_back(held);
    }
  }
}

void RespinController::PlayOnIfTriggered() {
  // Without a trigger the game passes no value, which is not the same as false: it leaves the
  // choice open and does not switch auto-play off.
  Instance<ICabinetManager>().SetGameControlledAutoPlay(RespinTriggered() ? std::optional(true) : std::nullopt);
}

void RespinController::Reposition(const std::array<AssetRef<Clip>, 3>& clips) const {
  // The first clip goes to the first held symbol, and so on. With two symbols the third clip is
  // unused, and with four the last symbol gets none.
  for (std::size_t i = 0; i < std::min(clips.size(), currentRespinSymbols.size()); ++i) {
    if (const auto& symbol = currentRespinSymbols[i]) Playable(symbol->DefaultAnimationComponent(), clips[i]).Play();
  }
}

void RespinController::PlayRespinAnimation(std::string_view animationName) const {
  for (const auto& symbol : currentRespinSymbols) {
    // The check for null passes over entries that no longer refer to a symbol.
    if (isPlaying && symbol) Playable(symbol->RespinAnimationComponent(), animationName).Play();
  }
}

void RespinController::StopRespinAnimation(std::string_view animationName) const {
  for (const auto& symbol : currentRespinSymbols) {
    if (!isPlaying || !symbol) continue;
    // Only a symbol that is playing this very clip is set to its last frame. Posing the others
    // would make them jump to an animation they were not showing.
    if (const Playable clip(symbol->RespinAnimationComponent(), animationName); clip.IsPlaying()) clip.PoseLastFrame();
  }
}

}  // namespace Pelzo::Games
