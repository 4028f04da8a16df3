#pragma once

#include "bonuses/respins/RespinForwarder.h"
#include "bonuses/respins/RespinSymbol.h"
#include "engine/slot/game/ReelController.h"
#include "engine/slot/wins/IWinCycleController.h"

namespace Pelzo::Games {

enum class RespinState { Triggered, Active, Inactive };

/// Follows what the server says of respins: it holds the lobby's popups back for one, has the cabinet start it without
/// a press, and knows the symbols that are held meanwhile.
class RespinController : public Component {
 public:
  static void Describe(Description<RespinController>& d);

  /// The next spin is a respin.
  bool RespinTriggered() const { return newState == RespinState::Triggered; }
  /// The present spin is one.
  bool CheckForIsPlaying() const { return isPlaying; }
  /// Makes the spin that begins a respin if one was triggered, and says so. Its flow must do that before a reply can
  /// come.
  bool CheckForRespinTriggered();
  bool IsLocked(int reelIndex) const;

  void PlayRespinSymbolReposition() const { Reposition({topFront, midFront, bottomFront}); }
  void ResetRespinSymbolReposition() const { Reposition({topBack, midBack, bottomBack}); }
  // Outside a respin these two do nothing.
  void PlayRespinAnimation(std::string_view animationName) const;
  void StopRespinAnimation(std::string_view animationName) const;

 protected:
  void WakeStep() override;
  virtual void RespinForwarder_ForwardRespinData(const RespinData& data);

 private:
  void SetReelsToRespin(const RespinData& data);
  void SetRespinSymbols();
  void PlayOnIfTriggered();
  void Reposition(const std::array<AssetRef<Clip>, 3>& clips) const;

  Ref<RespinForwarder> respinForwarder;
  Ref<ReelController> reelController;
  Ref<IWinCycleController> winCycleController;
  /// The reels whose symbols become the respin symbols.
  std::vector<int> applicableReels;
  /// For the first three respin symbols. Any further one stays where it is.
  AssetRef<Clip> topFront, midFront, bottomFront, topBack, midBack, bottomBack;

  RespinState newState = RespinState::Inactive;
  bool isPlaying = false;
  /// Without any, all spin.
  std::vector<int> reelsToRespin;
  std::vector<Ref<RespinSymbol>> currentRespinSymbols;
};

}  // namespace Pelzo::Games
