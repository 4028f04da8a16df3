#include "engine/flow/forwarders/PaylinesForwarder.h"
#include "engine/slot/wins/paylines/PaylineContainer.h"
#include "tests/engine/slot/wins/WinStage.h"

namespace Pelzo::Games {
namespace {

TEST_F(WinStage, NumbersOfLinesThatShowTogetherDoNotCoverEachOther) {
  Build(R"(Source: { components: [PaylinesForwarder] }
Line: { active: false, components: [LineRenderer, Payline], children: { Marker: {} } }
Box: { active: false, components: [LineRenderer] }
Lines:
  rect: { size: [300, 300] }
  components:
    - PaylineContainer: { reelHeight: 3 }
    - PaylineLayout: { paylineContainer: ., paylinesForwarder: Source, reelCount: 3, line: Line, box: Box, markerHeight: 40 })");
  At<PaylinesForwarder>("Source").PaylinesChanged({{0, 0, 0}, {0, 1, 2}, {0, 1, 0}, {1, 1, 1}, {0, 0, 1}});
  auto& lines = At<PaylineContainer>("Lines");
  const auto height = [&](int line) {
    return lines.paylines[line]->Owner().FindChild("Marker")->GetTransform().position.y;
  };

  lines.ShowPayline(2, {});
  const float alone = height(2);
  lines.HideAllPaylines(true);
  lines.ShowAllPaylines();
  std::vector<float> heights;
  for (int line = 0; line < 5; ++line) heights.push_back(height(line));
  std::ranges::sort(heights);
  EXPECT_LE(heights.back(), 130);
  for (int i = 1; i < 5; ++i) EXPECT_GE(heights[i] - heights[i - 1], 39.8f);

  lines.HideAllPaylines(true);
  lines.ShowPayline(2, {});
  EXPECT_EQ(height(2), alone);
}

}  // namespace
}  // namespace Pelzo::Games
