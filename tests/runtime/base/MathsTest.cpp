#include "runtime/core/Random.h"
#include "tests/support/Stage.h"

namespace Pelzo {
namespace {

TEST(Maths, SmoothDampFollowsTheSpringAndNeverPassesItsTarget) {
  float velocity = 0;
  EXPECT_NEAR(SmoothDamp(0, 1, velocity, 2, 1), 1 - 2 / 2.715f, 1e-6);
  EXPECT_NEAR(velocity, 1 / 2.715f, 1e-6);
  EXPECT_EQ(SmoothDamp(0.5f, 1, velocity, 2, 0), 0.5f);
  velocity = 100;
  EXPECT_EQ(SmoothDamp(0.9f, 1, velocity, 1, 0.1f), 1);
  EXPECT_EQ(velocity, 0);
}

TEST(Maths, ColoursAreReadOnlyFromWholeHexTexts) {
  EXPECT_EQ(Color::Parse("#ff8000"), Color::FromBytes(255, 128, 0));
  EXPECT_EQ(Color::Parse("#0000FF40"), Color::FromBytes(0, 0, 255, 64));
  for (const char* text : {"", "ff8000", "#ff80", "#ff80zz"}) EXPECT_EQ(Color::Parse(text), std::nullopt) << text;
}

TEST_F(Stage, ASeededRandomSourceRepeatsAndLeavesItsEndOut) {
  const auto draw = [] {
    Random::Instance().Seed(7);
    std::vector<int> drawn(100);
    std::ranges::generate(drawn, [] { return Random::Instance().Integer(2, 5); });
    return drawn;
  };
  const auto drawn = draw();
  EXPECT_EQ(drawn, draw());
  EXPECT_EQ(std::set(drawn.begin(), drawn.end()), (std::set{2, 3, 4}));
}

}  // namespace
}  // namespace Pelzo
