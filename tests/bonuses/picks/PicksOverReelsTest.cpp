#include "bonuses/picks/requested/PickBonusPresentation.h"
#include "engine/flow/forwarders/SymbolWindowForwarder.h"
#include "engine/slot/features/IFeature.h"
#include "tests/bonuses/nudge/NudgeStage.h"
#include "tests/support/Gestures.h"

namespace Pelzo::Games {
namespace {

/// Four items for the symbol "E", each of which is a request.
class PicksOverReels : public NudgeStage {
 protected:
  PicksOverReels() {
    Open("", R"(
      Camera: { components: [Camera] },
      Item$i: { repeat: 4, components: [BoxCollider, PickButton: $i] },
      Items: { components: [PickButtonContainer: Item*] },
      Data: { components: [PickBonusDataForwarder, SymbolWindowForwarder] },
      Bonus: { components: [
        PickBonusPresentation: { pickDataForwarder: Data, pickButtonContainer: Items },
        BonusSymbolPickFeatureController: { featureName: ReelPick, bonusSymbol: E, pickPresentation: .,
          symbolWindowForwarder: Data, reelContainer: Window }] })");
    Feature().onFeatureComplete += {this, [this](const std::string& name) { completed += name; }};
  }

  IFeature& Feature() { return At<IFeature>("Machine/Bonus"); }
  Object& Item(int index) { return At(fmt::format("Machine/Item{}", index)); }
  /// Lands the reels, and begins the feature.
  void Begin(const std::vector<int>& stops) {
    Land(stops, stops);
    SymbolWindow window(5);
    for (int reel = 0; reel < 5; ++reel) {
      for (const char letter : Seen(reel)) window[reel].emplace_back(1, letter);
    }
    At<SymbolWindowForwarder>("Machine/Data").SymbolWindowChanged(window, false);
    Feature().TransitionToFeature();
  }
  void Pick(int item, int remaining) {
    Tap(Item(item));
    At<IDataForwarder>("Machine/Data").ForwardData(Received(fmt::format(R"({{"PicksRemaining":{}}})", remaining)));
    link.Deliver(R"({"command":"machine/spin"})");
  }

  std::string completed;
};

TEST_F(PicksOverReels, TheItemsLieOverTheBonusSymbolsAndTheServerForgetsTheBonusAtItsEnd) {
  Begin({4, 0, 3, 2, 0});
  const SymbolLocation cells[] = {{0, 0}, {2, 1}, {3, 2}};
  for (int i = 0; i < 3; ++i) {
    const Vec3 symbol = Reels().SymbolAt(cells[i])->GetTransform().WorldPosition();
    EXPECT_LT(distance(Vec2(symbol), Vec2(Item(i).GetTransform().WorldPosition())), 1) << i;
  }
  EXPECT_FALSE(Item(3).IsActive());

  Pick(2, 1);
  EXPECT_EQ(completed, "");
  Pick(0, 0);
  EXPECT_EQ(completed, "ReelPick");
  EXPECT_EQ(link.sent.back().Command(), "machine/powerHitData/set");
}

}  // namespace
}  // namespace Pelzo::Games
