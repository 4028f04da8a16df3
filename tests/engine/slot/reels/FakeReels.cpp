#include "tests/engine/slot/reels/FakeReels.h"

namespace Pelzo::Games {

PELZO_REGISTER(FakeReels);

namespace {

class FakeReel : public Component, public IReel {
 public:
  ReelState State() const override { return state; }
  int ReelHeight() const override { return static_cast<int>(Owner().ChildCount()); }

  std::vector<std::string> ReelStopStrip() const override {
    std::vector<std::string> names;
    for (const Ref<Symbol>& symbol : DisplayingSymbols()) names.push_back(symbol ? symbol->SymbolName() : "");
    return names;
  }

  Symbol* GetSymbol(int row) const override {
    return row >= 0 && row < ReelHeight() ? Owner().Child(row).Find<Symbol>() : nullptr;
  }

  ReelState state = ReelState::Stopped;
};

}  // namespace

IReel* FakeReels::Item(int reelIndex) const {
  if (reelIndex < 0 || reelIndex >= ReelCount()) return nullptr;
  Object& reel = Owner().Child(reelIndex);
  return reel.Find<FakeReel>() ? reel.Find<FakeReel>() : &reel.Add<FakeReel>();
}

void FakeReels::Show(const std::vector<std::vector<std::string>>& window) {
  for (Object* reel : Owner().Children()) reel->Destroy();
  for (const auto& names : window) {
    Object& reel = Object::Create("Reel", &Owner());
    for (const std::string& name : names) Object::Create(name, &reel).Add<Symbol>();
  }
}

void FakeReels::Start() {
  for (int i = 0; i < ReelCount(); ++i) {
    SetState(i, ReelState::Spinning);
    if (i == 0) FirstReelStarted();
    ReelStarted(i);
  }
  AllReelsStarted();
}

void FakeReels::Bounce(int reelIndex) {
  SetState(reelIndex, ReelState::Bouncing);
  ReelBounced(reelIndex);
}

void FakeReels::Stop(int reelIndex) {
  SetState(reelIndex, ReelState::Stopped);
  ReelStopped(reelIndex);
  if (State() == ReelState::Stopped) AllReelsStopped();
}

void FakeReels::Land() {
  for (int i = 0; i < ReelCount(); ++i) {
    if (Item(i)->State() == ReelState::Spinning) Bounce(i);
    if (Item(i)->State() == ReelState::Bouncing) Stop(i);
  }
}

void FakeReels::SetState(int reelIndex, ReelState state) { static_cast<FakeReel*>(Item(reelIndex))->state = state; }

}  // namespace Pelzo::Games
