/*
 * Times stepped frames of a world in which 5000 instances of one template play the same looping
 * clip, from content that is built and bundled in memory.
 */
#include "benchmarks/Bench.h"
#include "runtime/animation/ClipPlayer.h"
#include "runtime/authoring/ContentBuild.h"
#include "runtime/content/Bundle.h"

namespace Pelzo {
namespace {

constexpr auto Drifter = R"(
Drifter:
  components:
    - ClipPlayer:
        autoPlay: true
        clips:
          Drift:
            wrap: Loop
            tracks:
              position: { 0: [0, 0], 0.5 easeInOut: [100, 40], 1 easeInOut: [0, 0] }
              rotation: { 0: 0, 1: 360 }
)";

const bool clips = AddLine("clips_5000_ms", [](benchmark::State& state) {
  Bench bench;
  Sources sources;
  sources.AddText("bench", Drifter, "bench.yaml");
  Bundle bundle(BundleFile::FromBytes(BuildContent(std::move(sources), {}).at("bench")));
  const auto drifter = bundle.LoadTemplate<ClipPlayer>("Drifter");
  // Spreads the copies evenly over the clip, from 0 to 0.9998, so that a frame samples 5000
  // different times.
  for (int i = 0; i < 5'000; ++i) drifter.Instantiate(nullptr).Find("Drift")->SetNormalizedTime(i / 5'000.0);
  bench.TimeFrames(state);
});

}  // namespace
}  // namespace Pelzo
