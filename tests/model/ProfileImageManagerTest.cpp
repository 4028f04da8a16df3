/*
 * Runs the profile picture manager against the sandbox server and checks when it loads, remembers
 * and forgets a picture. LoadProfileImage returns nothing while a picture is still to come, and
 * ImageLoadedEvent then adds its address to the list the tests wait on. ClearImageCache is the
 * step that makes the manager forget what it has loaded, failed at or started.
 */
#include "model/utils/ProfileImageManager.h"

#include "tests/support/sandbox/SandboxStage.h"

namespace Pelzo::Casino {
namespace {

class ProfileImageManagerTest : public SandboxStage {
 public:
  ProfileImageManagerTest() {
    manager.ImageLoadedEvent += {this, [this](const std::string& address, const auto&) { loaded.push_back(address); }};
  }
  bool AdvanceUntilLoaded() {
    return AdvanceUntil([&] { return !loaded.empty(); });
  }

  ProfileImageManager& manager = Spawn<ProfileImageManager>();
  const std::string url = server.HttpUrl() + "/pictures/profile1.png";
  std::vector<std::string> loaded;
};

// Two requests before the load ends must lead to one event. The further Advance gives a duplicate
// time to show up, and the held picture must outlive the clearing of the cache.
TEST_F(ProfileImageManagerTest, LoadsAPictureOnceAndLeavesItToThoseWhoStillShowIt) {
  EXPECT_FALSE(manager.LoadProfileImage(url));
  EXPECT_FALSE(manager.LoadProfileImage(url));
  ASSERT_TRUE(AdvanceUntilLoaded());
  const AssetRef<Sprite> picture = manager.LoadProfileImage(url);
  Advance(1);
  EXPECT_THAT(loaded, testing::ElementsAre(url));

  manager.ClearImageCache();
  ASSERT_TRUE(picture);
  EXPECT_GT(picture->Size().x, 0);
  EXPECT_FALSE(manager.LoadProfileImage(url));
}

// The last load succeeds with the server script unchanged, so a repeated request inside the loop
// would have filled the list. That is what makes the empty list proof that the failure was
// remembered.
TEST_F(ProfileImageManagerTest, AFailedPictureIsNotAskedForAgainUntilTheCacheIsCleared) {
  server.script.Miss("profile1.png");
  const std::string localFile = "file://" + (Sandbox::SamplesFolder() / "pictures/profile1.png").string();
  for (int i = 0; i < 2; ++i) {
    EXPECT_FALSE(manager.LoadProfileImage(url) || manager.LoadProfileImage(localFile));
    Advance(2);
  }
  EXPECT_THAT(loaded, testing::IsEmpty());

  manager.ClearImageCache();
  manager.LoadProfileImage(url);
  EXPECT_TRUE(AdvanceUntilLoaded());
}

// Both loads are cancelled while under way, but one is asked for again, so exactly that address
// may arrive.
TEST_F(ProfileImageManagerTest, ACancelledPictureStaysAwayUnlessItIsAskedForAgain) {
  const std::string other = server.HttpUrl() + "/pictures/profile2.png";
  manager.LoadProfileImage(other);
  manager.LoadProfileImage(url);
  manager.ClearImageCache();
  manager.LoadProfileImage(url);

  ASSERT_TRUE(AdvanceUntilLoaded());
  Advance(1);
  EXPECT_THAT(loaded, testing::ElementsAre(url));
}

TEST_F(ProfileImageManagerTest, ASecondManagerIsReportedAndTakesOver) {
  auto& second = Spawn<ProfileImageManager>();

  EXPECT_TRUE(TookError("ProfileImageManager already exists."));
  EXPECT_EQ(ProfileImageManager::Instance(), &second);
}

}  // namespace
}  // namespace Pelzo::Casino
