#include <sys/resource.h>

#include <csignal>

#include "runtime/device/Device.h"
#include "runtime/device/SecureStore.h"
#include "runtime/device/SettingsStore.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

namespace fs = std::filesystem;

/// While it stands, no file of this process can grow beyond a few bytes.
class FullDisk {
 public:
  FullDisk() {
    getrlimit(RLIMIT_FSIZE, &before);
    const rlimit tiny{4, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &tiny);
  }
  ~FullDisk() {
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);
  }

 private:
  rlimit before;
  void (*handler)(int) = std::signal(SIGXFSZ, SIG_IGN);
};

class Stores : public Stage {
 protected:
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
  EXPECT_EQ(Settings().GetInt("name", 7), 7);
  EXPECT_TRUE(Settings().Has("volume"));
  EXPECT_FALSE(Settings().Has("gone"));
}

TEST_F(Stores, AChangeInTheBackgroundIsKeptAndOvertakesNoLaterOne) {
  Settings().SetTextInBackground("long", std::string(4 << 20, 'x'));
  Settings().Delete("long");
  Restart();
  EXPECT_FALSE(Settings().Has("long"));

  Settings().SetTextInBackground("stamp", "7");
  Restart();
  EXPECT_EQ(Settings().GetText("stamp"), "7");
}

TEST_F(Stores, ADamagedFileStartsAfresh) {
  for (const char* damaged : {"", "{\"count\": 1", "[1]", "{\"count\": {\"deep\": null}}", "\xff\xfe"}) {
    ASSERT_FALSE(WriteFileAtomically(data / "settings.json", damaged));
    Restart();
    EXPECT_FALSE(Settings().Has("count")) << damaged;
    Settings().SetInt("count", 2);
    Restart();
    EXPECT_EQ(Settings().GetInt("count"), 2) << damaged;
  }
}

TEST_F(Stores, AFullDiskKeepsTheOldFileAndTheChangeIsWrittenLater) {
  Settings().SetInt("count", 1);
  const auto before = ReadFile(data / "settings.json");
  {
    const FullDisk full;
    Settings().SetInt("count", 2);
  }
  EXPECT_EQ(Settings().GetInt("count"), 2);
  EXPECT_EQ(ReadFile(data / "settings.json"), before);
  EXPECT_EQ(std::distance(fs::directory_iterator(data), {}), 1);

  Restart();
  EXPECT_EQ(Settings().GetInt("count"), 2);
}

TEST_F(Stores, NoOtherUserCanReachASecret) {
  fs::create_directory(data / "secure");
  fs::permissions(data / "secure", fs::perms::all);
  SecureStore::Instance().Set("token", "open sesame");
  Restart();

  EXPECT_EQ(SecureStore::Instance().Get("token"), "open sesame");
  for (const auto& entry : fs::recursive_directory_iterator(data)) {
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
  EXPECT_EQ(Device::UtcOffsetMilliseconds(), 19'800'000);
  setenv("TZ", "WEST8", 1);
  EXPECT_EQ(Device::UtcOffsetMilliseconds(), -28'800'000);
  unsetenv("TZ");
}

}  // namespace
}  // namespace Pelzo
