/*
 * Builds clips from YAML text and checks what they write to a small rig of objects, and which
 * mistakes the build refuses. A test hands the body of one clip to Rig, which gives it to a
 * player, then poses or plays it and reads the targets. The paths of tracks and the syntax of keys
 * are thus tested along with the playing.
 */
#include "runtime/animation/ClipPlayer.h"
#include "tests/runtime/animation/Puppet.h"

namespace Pelzo {

// The clip player tests use Puppet too without registering it, so this one registration serves
// both.
PELZO_REGISTER(Puppet);

namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

class Clips : public Stage {
 protected:
  /// A rig whose player has the one clip "Test".
  ClipPlayer& Rig(const std::string& clip) {
    // The first line of the clip gets its indent of 2 here; further lines must bring their own.
    Author("Test: !Clip\n  " + clip + R"(
Rig:
  components: [Puppet, ClipPlayer: { clips: [Test] }]
  children:
    Arm:
      at: [1, 2, 3]
      components: [Puppet, Puppet]
      children: { Hand: ~ }
)");
    return Place<ClipPlayer>("Rig");
  }
};

TEST_F(Clips, TracksWriteWhatTheyNameAndNothingElse) {
  ClipPlayer& player = Rig(R"(tracks:
    scale: { 0: 1, 1: [3, 5] }
    level: { 0: 0, 1: 10 }
    Arm.position: { 0: [0, 0], 1: [10, 20] }
    Arm.rotation: { 0: 0, 1: 90 }
    Arm.color.a: { 0: 1, 1: 0 }
    Arm.index: { 0: 0, 1: 5 }
    Arm:Puppet#2.color: { 0: "#000000", 1: "#FF0000" }
    Arm:Puppet#2.enabled: false
    Arm/Hand.scale: 2
    Arm/Hand.position.y: { 0: 0, end: 8 }
    (Missing.level): 1)");
  player.Pose("Test", 0.5f);

  Object& arm = *player.Owner().FindChild("Arm");
  const auto puppets = arm.FindAll<Puppet>();
  // A scale of 1 means (1, 1, 1). Halfway to [3, 5] it is (2, 3), and z, which the second key
  // leaves out, stays 1.
  EXPECT_EQ(player.GetTransform().scale, Vec3(2, 3, 1));
  EXPECT_EQ(player.Owner().Find<Puppet>()->level, 5);
  EXPECT_EQ(arm.GetTransform().position, Vec3(5, 10, 3));
  EXPECT_EQ(arm.GetTransform().rotation, Vec3(0, 0, 45));
  EXPECT_EQ(puppets[0]->color, (Color{1, 1, 1, 0.5f}));
  // Halfway to 5 is 2.5, which the int field takes as 2.
  EXPECT_EQ(puppets[0]->index, 2);
  EXPECT_TRUE(puppets[0]->IsEnabled());
  EXPECT_EQ(puppets[1]->color, (Color{0.5f, 0, 0, 1}));
  EXPECT_FALSE(puppets[1]->IsEnabled());
  EXPECT_EQ(arm.Child(0).GetTransform().scale, Vec3(2));
  EXPECT_EQ(arm.Child(0).GetTransform().position, Vec3(0, 4, 0));
}

TEST_F(Clips, AnEasingShapesTheMoveThatEndsAtItsKeyAndFlagsSwitchAtTheirs) {
  // An easing stands at the key that ends its move. Halfway to key 2, easeIn gives 8 * 0.5^3 = 1;
  // halfway to key 3, easeOut gives 16 - 8 * 0.5^3 = 15. The step holds 16 until key 4.
  ClipPlayer& player = Rig(R"(tracks:
    level: { 1: 0, 2 easeIn: 8, 3 easeOut: 16, 4 step: 0 }
    Arm.active: { 0: true, 2: false, 3: true })");
  const struct {
    float time, level;
    bool active;
  } cases[] = {{0, 0, true}, {1.5, 1, true}, {2, 8, false}, {2.5, 15, false}, {3.9, 16, true}, {-1, 0, true}};
  for (const auto& [time, level, active] : cases) {
    player.Pose("Test", time);
    EXPECT_FLOAT_EQ(player.Owner().Find<Puppet>()->level, level) << time;
    EXPECT_EQ(player.Owner().Child(0).IsActive(), active) << time;
  }
}

TEST_F(Clips, PlayOnWhenATargetIsDestroyed) {
  ClipPlayer& player = Rig("tracks: { Arm.level: { 0: 0, 1: 1 }, Arm/Hand.active: true, level: { 0: 0, 1: 1 } }");
  player.Play();
  Step();
  // Arm takes its child Hand with it, so two of the three tracks lose their targets at once.
  player.Owner().Child(0).Destroy();
  Advance(1);
  EXPECT_EQ(player.Owner().Find<Puppet>()->level, 1);
}

TEST_F(Clips, EventsComeInOrderWithTheirAsset) {
  Author("Gift: !Clip {}");
  // Nothing stands later than 0.2 s, so that is also the end. Finish and Middle then fall together
  // and keep the order in which they are written. (Unheard) is optional and makes no error.
  ClipPlayer& player = Rig("events: { end: [Finish, (Unheard)], 0: Begin, 0.1: { Take: Gift }, 0.2: Middle }");
  player.Play();
  player.Advance(5);
  EXPECT_EQ(player.Owner().Find<Puppet>()->calls, "Begin Gift Finish Middle ");
}

TEST_F(Clips, TheBuildReportsMistakes) {
  const std::pair<const char*, const char*> cases[] = {
      {"tracks: { Amr.scale: 1 }", R"(Did you mean "Arm"?)"},
      {"tracks: { Arm.levle: 1 }", "Puppet.level"},
      {"tracks: { title: 1 }", "no such value"},
      {"tracks: { Arm:Puppet#3.level: 1 }", "no such value"},
      {"tracks: { position: 1 }", "do not fit"},
      {"tracks: { level: [1, 2] }", "do not fit"},
      {"tracks: { position.w: 1 }", "do not fit"},
      {"tracks: { level: { 0: 0, 1 eseOut: 1 } }", "easeOut"},
      {"tracks: { level: { 1: 0, 0.5: 1 } }", "later than"},
      {"tracks: { level: { soon: 0 } }", "Expected seconds"},
      {"tracks: { level: high }", "Expected a number"},
      {"tracks: { position: { 0: [0, 0], 1: [1, 1, 1] } }", "Expected 2 numbers"},
      {"events: { 0: Finsh }", R"(Did you mean "Finish"?)"},
      {"events: { 0: { Begin: !Clip {} } }", "does not take the asset"},
      {"{ length: 1, events: { 2: Begin } }", "key or event at 2 s"},
      {"wrap: Loop", "needs a length"},
  };
  for (const auto& [clip, message] : cases) {
    const auto build = [&, text = clip] { Rig(text); };
    EXPECT_THAT(build, ThrowsMessage<ContentError>(HasSubstr(message))) << clip;
  }
}

}  // namespace
}  // namespace Pelzo
