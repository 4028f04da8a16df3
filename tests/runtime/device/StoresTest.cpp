/*
 * Tests that settings, secrets and the device id survive restarts, damaged files and a full disk.
 * Most tests change a store, restart the stage and read the value back, so what they see has come
 * from the disk. Some damage the files between two runs, or take the folder's lock as a second
 * game would. The secure store keeps a file and a copy, and either one must be enough to bring
 * back its contents.
 */
#include "runtime/device/Device.h"
#include "runtime/device/SecureStore.h"
#include "runtime/device/SettingsStore.h"
#include "tests/support/FullDisk.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

namespace fs = std::filesystem;

class Stores : public Stage {
 protected:
  // Asks for the instance on each call, so no test holds a reference across a restart.
  static SettingsStore& Settings() { return SettingsStore::Instance(); }

  const fs::path data = App().GetOptions().dataFolder;
};

TEST_F(Stores, SettingsKeepTheirValuesAndKindsOverARestart) {
  Settings().SetText("name", "Zoë \"\\\n");
  Settings().SetInt("count", -3);
  Settings().SetFloat("volume", 1);
  Settings().SetInt("gone", 1);
  Settings().Delete("gone");
  Restart();

  EXPECT_EQ(Settings().GetText("name"), "Zoë \"\\\n");
  EXPECT_EQ(Settings().GetInt("count"), -3);
  EXPECT_EQ(Settings().GetFloat("volume"), 1);
  // The value under this name is a text, so asking for a number gives the fallback.
  EXPECT_EQ(Settings().GetInt("name", 7), 7);
  EXPECT_TRUE(Settings().Has("volume"));
  EXPECT_FALSE(Settings().Has("gone"));
}

TEST_F(Stores, AChangeInTheBackgroundIsKeptAndOvertakesNoLaterOne) {
  // Four mebibytes take a while to write. The deletion that follows at once must still win.
  Settings().SetTextInBackground("long", std::string(4 << 20, 'x'));
  Settings().Delete("long");
  Restart();
  EXPECT_FALSE(Settings().Has("long"));

  Settings().SetTextInBackground("stamp", "7");
  Restart();
  EXPECT_EQ(Settings().GetText("stamp"), "7");
}

TEST_F(Stores, ADamagedFileStartsAfreshWhenItHasNoGoodCopy) {
  for (const char* damaged : {"", "{\"count\": 1", "[1]", "{\"count\": {\"deep\": null}}", "\xff\xfe"}) {
    // A false result means that the write succeeded.
    ASSERT_FALSE(WriteFileAtomically(data / "settings.json", damaged));
    // Without this the settings could be restored from the copy, and the test would not see a
    // fresh start.
    fs::remove(data / "settings.json.copy");
    Restart();
    EXPECT_FALSE(Settings().Has("count")) << damaged;
    Settings().SetInt("count", 2);
    Restart();
    EXPECT_EQ(Settings().GetInt("count"), 2) << damaged;
  }
}

TEST_F(Stores, TheDeviceIdOutlastsDamageToItsFileOrToTheCopy) {
  const std::string id = Device::Id();
  // Set twice, so that reading from an outdated copy would show up as the old value.
  SecureStore::Instance().Set("token", "old");
  SecureStore::Instance().Set("token", "new");
  for (const char* name : {"secrets.json", "secrets.json.copy"}) {
    for (const char* damaged :
         {"", "{\"DeviceId\": \"", "[]", "{\"DeviceId\": 7}", "{\"DeviceId\": null}", "missing"}) {
      fs::remove(data / "secure" / name);
      // This word is a marker and not content: the file just stays removed.
      if (damaged != std::string("missing")) {
        ASSERT_FALSE(WriteFileAtomically(data / "secure" / name, damaged));
      }
      Restart();
      EXPECT_EQ(Device::Id(), id) << name << " " << damaged;
      EXPECT_EQ(SecureStore::Instance().Get("token"), "new") << name << " " << damaged;
      // The first frame makes both good again, so the next damage may strike the other.
      Step();
      EXPECT_EQ(ReadFile(data / "secure/secrets.json"), ReadFile(data / "secure/secrets.json.copy"));
    }
  }
}

TEST_F(Stores, WhatCannotBeReadIsNeverTakenForEmpty) {
  // Not even the superuser can read a folder as a file.
  fs::create_directories(data / "secure/secrets.json/inner");
  // The file's place is now taken by a folder, so reading fails although something is there. The
  // store must refuse to start rather than write an empty one over it.
  Restart();
  EXPECT_THROW(SecureStore::Instance(), std::runtime_error);
  EXPECT_TRUE(fs::exists(data / "secure/secrets.json/inner"));
}

TEST_F(Stores, AFullDiskKeepsTheOldFileAndTheChangeIsWrittenOnceThereIsRoom) {
  SecureStore::Instance().Set("token", "old");
  const fs::path file = data / "secure/secrets.json";
  const auto before = ReadFile(file);
  {
    const FullDisk full;
    SecureStore::Instance().Set("token", "new");
    Advance(10);
  }
  EXPECT_EQ(SecureStore::Instance().Get("token"), "new");
  EXPECT_FALSE(SecureStore::Instance().IsSaved());
  EXPECT_EQ(ReadFile(file), before);
  // Two entries, so the failed attempts left no further file behind.
  EXPECT_EQ(std::distance(fs::directory_iterator(file.parent_path()), {}), 2);

  // Nobody waits for the next change or for a clean end, as a crash may come first.
  Advance(5);
  EXPECT_TRUE(SecureStore::Instance().IsSaved());
  EXPECT_THAT(ReadFile(file).value(), testing::HasSubstr("new"));
}

TEST_F(Stores, ANewDeviceIdMustBeKeptAndAKnownOneIsGoodOnAFullDisk) {
  {
    const FullDisk full;
    // An id that could not be saved would be another one in the next run, so none is given out.
    EXPECT_THROW(Device::Id(), std::runtime_error);
  }
  Restart();
  const std::string id = Device::Id();
  // With the copy gone and the disk full the copy cannot be made again, yet the id can still be
  // read.
  fs::remove(data / "secure/secrets.json.copy");
  Restart();
  const FullDisk full;
  EXPECT_EQ(Device::Id(), id);
}

TEST_F(Stores, OneRunningGameAtATimeHasThePlayersData) {
  SecureStore::Instance();
  EXPECT_THROW(FolderLock{data}, std::runtime_error);
  // The restart gives up the lock, and it stays free until the store is next asked for.
  Restart();
  {
    const FolderLock otherGame(data);
    EXPECT_THROW(SecureStore::Instance(), std::runtime_error);
  }
  EXPECT_NO_THROW(SecureStore::Instance());
}

TEST_F(Stores, NoOtherUserCanReachASecret) {
  fs::create_directory(data / "secure");
  // Starts with a folder open to everyone, so the store has to narrow the rights of one that
  // already exists.
  fs::permissions(data / "secure", fs::perms::all);
  SecureStore::Instance().Set("token", "open sesame");
  Restart();

  EXPECT_EQ(SecureStore::Instance().Get("token"), "open sesame");
  for (const auto& entry : fs::recursive_directory_iterator(data)) {
    // Masking out the owner's rights leaves those of the group and of others, and none may remain.
    EXPECT_EQ(entry.status().permissions() & ~fs::perms::owner_all, fs::perms::none) << entry.path();
  }
  SecureStore::Instance().Delete("token");
  Restart();
  EXPECT_EQ(SecureStore::Instance().Get("token"), std::nullopt);
}

TEST_F(Stores, TheDeviceIdBelongsToTheInstallation) {
  const std::string id = Device::Id();
  Restart();
  EXPECT_EQ(Device::Id(), id);

  fs::remove_all(data);
  Restart();
  EXPECT_NE(Device::Id(), id);
}

TEST(Device, TheUtcOffsetIsPositiveInTheEast) {
  setenv("TZ", "EAST-5:30", 1);
  // The sign in a POSIX TZ value is reversed: -5:30 lies east, 5.5 hours ahead, or 5.5 × 3,600,000
  // milliseconds.
  EXPECT_EQ(Device::UtcOffsetMilliseconds(), 19'800'000);
  setenv("TZ", "WEST8", 1);
  EXPECT_EQ(Device::UtcOffsetMilliseconds(), -28'800'000);
  unsetenv("TZ");
}

}  // namespace
}  // namespace Pelzo
