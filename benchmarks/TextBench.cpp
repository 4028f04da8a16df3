#include "benchmarks/DrawnFrames.h"
#include "runtime/content/Bundles.h"
#include "runtime/drawing/Camera.h"
#include "runtime/text/Label.h"

namespace Pelzo {
namespace {

void Labels(benchmark::State& state, int count) {
  Bench bench;
  SDL_Renderer* renderer = OpenWindow(true);
  Object::Create("Camera").Add<Camera>();
  const auto font = Bundles::Instance().LoadFrom(BUILT_CONTENT_FOLDER, "casino_shared_fonts")->Load<Font>("Lato-Heavy");
  std::vector<Label*> labels;
  for (int i = 0; i < count; ++i) {
    auto& label = Object::Create("Label").Add<Label>();
    label.font = font;
    label.size = 16;
    label.GetTransform().position = {i % 10 * 120 - 540, i / 10 * 34 - 323, 0};
    labels.push_back(&label);
  }

  std::int64_t number = 1'000'000'000;
  TimeDrawnFrames(state, renderer, [&](int) {
    for (Label* label : labels) label->SetText(std::to_string(number += 137));
    bench.Step();
  });
}

// Both are whole frames, so what the labels add is the difference.
const bool none = AddLine("labels_0_ms", [](benchmark::State& state) { Labels(state, 0); });
const bool many = AddLine("labels_200_ms", [](benchmark::State& state) { Labels(state, 200); });

}  // namespace
}  // namespace Pelzo
