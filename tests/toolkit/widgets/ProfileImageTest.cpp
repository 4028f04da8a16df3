/*
 * Checks a profile picture widget against a sandbox server and the image manager that caches
 * downloads. The widget shows its default sprite until the picture it last asked for is there, and
 * takes a cached one within the call. The tests ask the same manager for a picture to learn when
 * it is cached, then compare that with what the widget shows.
 */
#include "toolkit/widgets/ProfileImage.h"

#include "model/utils/ProfileImageManager.h"
#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo {
namespace {

class ProfileImageTest : public SandboxStage {
 protected:
  ProfileImageTest() {
    profile.OnImageLoaded += {this, [this] { ++arrivals; }};
  }

  std::string Url(const std::string& file) { return server.HttpUrl() + "/pictures/" + file; }
  Object& Part(std::string_view path) { return *profile.Owner().FindChild(path); }
  AssetRef<Sprite> SpriteOf(std::string_view path) { return Part(path).Find<PictureSink>()->sprite; }
  bool ShowsDefault() { return SpriteOf("Picture")->Name() == "Profile_Default"; }
  bool AdvanceUntilCached(const std::string& file) {
    // Polling goes through the manager's own load call, so it can also start the download. The
    // last test relies on this, since nothing has asked for profile1.png before it waits.
    return AdvanceUntil([&] { return manager.LoadProfileImage(Url(file)) != nullptr; });
  }

  Casino::ProfileImageManager& manager = Spawn<Casino::ProfileImageManager>();
  ProfileImage& profile = Place<ProfileImage>("Profile_Picture");
  int arrivals = 0;
};

TEST_F(ProfileImageTest, ShowsTheDefaultUntilItsOwnPictureHasComeAndACachedOneAtOnce) {
  server.script.Miss("profile2.png");
  profile.LoadProfileImage(Url("profile1.png"));
  profile.LoadProfileImage(Url("profile2.png"));
  ASSERT_TRUE(AdvanceUntilCached("profile1.png"));
  // The first picture has arrived, but the widget has since asked for profile2.png, so the late
  // arrival must not replace the default.
  EXPECT_TRUE(ShowsDefault());

  profile.LoadProfileImage(Url("profile1.png"));
  EXPECT_EQ(SpriteOf("Picture"), manager.LoadProfileImage(Url("profile1.png")));
  // A picture from the cache raises no OnImageLoaded; only one that had to be awaited does.
  EXPECT_EQ(arrivals, 0);

  profile.LoadProfileImage(Url("profile3.png"));
  // Asking twice for the same picture while it is loading still gives a single arrival.
  profile.LoadProfileImage(Url("profile3.png"));
  EXPECT_TRUE(ShowsDefault());
  ASSERT_TRUE(AdvanceUntilCached("profile3.png"));
  EXPECT_FALSE(ShowsDefault());
  EXPECT_EQ(arrivals, 1);
}

TEST_F(ProfileImageTest, AsksForNoGifAndForNothingUntilItIsActive) {
  // The query after the extension must not hide that this is a gif.
  profile.LoadProfileImage(Url("silhouette.gif?size=large"));
  profile.Owner().SetActive(false);
  profile.LoadProfileImage(Url("profile2.png"));
  profile.LoadProfileImage(Url("profile1.png"));
  profile.Owner().SetActive(true);
  ASSERT_TRUE(AdvanceUntil([&] { return !ShowsDefault(); }));
  // One request for three addresses: the gif is skipped, and of the two asked for while inactive
  // only one is fetched.
  EXPECT_EQ(server.received.gets.size(), 1);
}

TEST_F(ProfileImageTest, WearsLevelAndTierUntilItIsReset) {
  ASSERT_TRUE(AdvanceUntilCached("profile1.png"));
  profile.LoadProfileImage(Url("profile1.png"));
  profile.SetPlayerLevel(1234);
  profile.SetPlayerVIPTier("BlackDiamond");
  EXPECT_TRUE(Part("Level").IsActive());
  EXPECT_EQ(Part("Level/Number").Find<Label>()->Text(), "1234");
  profile.SetPlayerVIPTier(static_cast<Casino::VIPTier::Tiers>(9));
  // Tier number 9 leaves the earlier badge in place, whereas an empty tier, as next, hides it.
  EXPECT_EQ(SpriteOf("Vip")->Name(), "Vip_BlackDiamond");
  profile.SetPlayerVIPTier(std::nullopt);
  EXPECT_FALSE(Part("Vip").IsActive());

  profile.ResetImage();
  // A reset does not hide the tier badge: it comes back as bronze, even after being hidden, while
  // the level disappears.
  EXPECT_TRUE(ShowsDefault() && Part("Vip").IsActive() && !Part("Level").IsActive());
  EXPECT_EQ(SpriteOf("Vip")->Name(), "Vip_Bronze");
}

}  // namespace
}  // namespace Pelzo
