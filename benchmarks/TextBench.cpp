/*
 * Measures what 200 labels cost when all their texts change in each frame. One line draws them in
 * a window and takes off the median of an empty frame; the other hands their quads to a sink that
 * drops them.
 */
#include "benchmarks/DrawnFrames.h"
#include "runtime/content/Bundles.h"
#include "runtime/text/Label.h"

namespace Pelzo {
namespace {

/// A screen full of small ten-digit numbers.
class Counters {
 public:
  explicit Counters(int count) {
    const auto bundle = Bundles::Instance().LoadFrom(BUILT_CONTENT_FOLDER, "casino_shared_fonts");
    for (int i = 0; i < count; ++i) {
      auto& label = Object::Create("Label").Add<Label>();
      label.font = bundle->Load<Font>("Lato-Heavy");
      label.size = 16;
      // Ten columns 120 apart, in rows 34 apart, around the middle. Label 23 is in column 3 and
      // row 2, at (-180, -255).
      label.GetTransform().position = {i % 10 * 120 - 540, i / 10 * 34 - 323, 0};
      labels.push_back(&label);
    }
  }

  void Count() {
    // The number runs on through all labels and frames, so no label is given the same text twice.
    for (Label* label : labels) label->SetText(std::to_string(number += 137));
  }

  std::vector<Label*> labels;

 private:
  std::int64_t number = 1'000'000'000;
};

struct IgnoringSink : IGeometrySink {
  void AddQuad(const Texture*, const Rect&, const Rect&, const Color&) override {}
  void AddTriangles(const Texture*, std::span<const Vertex>, std::span<const int>) override {}
  float PixelsPerUnit() const override { return 1; }
};

const bool added = AddSelfTimedLine("labels_200_ms", [] {
  DrawnFrames frames;
  // Taken before the labels exist, in the same window, so that the subtraction leaves only their
  // share.
  const double empty = MedianOfFrames([&](int) { return frames.Time([&] { frames.Step(); }); });
  Counters counters(200);
  const auto countAndDraw = [&] {
    counters.Count();
    frames.Step();
  };
  return MedianOfFrames([&](int) { return frames.Time(countAndDraw); }) - empty;
});

// From the new text to its quads. The rest of the line above is the painting of those quads.
const bool unpainted = AddLine("labels_200_unpainted_ms", [](benchmark::State& state) {
  Bench bench;
  Counters counters(200);
  IgnoringSink sink;
  for (auto _ : state) {
    counters.Count();
    for (Label* label : counters.labels) label->Draw(sink);
  }
});

}  // namespace
}  // namespace Pelzo
