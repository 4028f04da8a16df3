#include "runtime/device/Wastebasket.h"

#include "runtime/authoring/Files.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

class WastebasketTest : public Stage {
 protected:
  /// Discards a folder with a file in it, and says whether it left its place.
  bool DiscardAFolder() {
    MustWrite(scratch / "data/old/file", "bytes");
    Wastebasket::Instance().Discard(scratch / "data/old");
    return !exists(scratch / "data/old");
  }

  const std::filesystem::path basket = scratch / "data/wastebasket";
};

TEST_F(WastebasketTest, WhatIsDiscardedLeavesItsPlaceAtOnceAndTheDiskByTheEnd) {
  EXPECT_TRUE(DiscardAFolder());
  Step();
  EXPECT_TRUE(DiscardAFolder());
  Restart();
  EXPECT_TRUE(is_empty(basket));
}

TEST_F(WastebasketTest, WhatCannotBeMovedIsDeletedOnTheSpot) {
  MustWrite(basket, "A file is in the way.");
  EXPECT_TRUE(DiscardAFolder());
}

}  // namespace
}  // namespace Pelzo
