#pragma once

#include "engine/flow/animation/DelayedAnimation.h"
#include "engine/flow/forwarders/WinMatch.h"
#include "engine/flow/forwarders/WinsForwarder.h"

namespace Pelzo::Games {

/// After a spin with the named win it plays its `animationClip`, the next time its `outroClip`, and then nothing.
class DelayedWinAnimation : public DelayedAnimation {
 public:
  static void Describe(Description<DelayedWinAnimation>& d);
  void Check(const Report& report) override;

 protected:
  void WakeStep() override;
  void Interrupt() override;
  virtual void ProcessWins(const WinList& winList);

 private:
  AssetRef<Clip> outroClip;
  Ref<WinsForwarder> winsForwarder;
  std::string winName;
  WinType winType = WinType::Unknown;
  bool introIsNext = false;
};

}  // namespace Pelzo::Games
