#include "tests/support/Stage.h"

#include <cmath>

#include "runtime/base/Text.h"
#include "runtime/core/Random.h"
#include "tests/support/TestContent.h"

#ifdef __SANITIZE_ADDRESS__
/// The graphics driver keeps some memory for good, which would count as leaked once the driver is unloaded.
extern "C" int dlclose(void*) { return 0; }
#endif

namespace Pelzo {

Stage::Stage()
    : scratch(std::filesystem::temp_directory_path() / ("pelzo-test-" + NewGuid())), built(BuiltContentFolder()) {
  std::filesystem::create_directories(scratch / "data");
  Log::SetPrinting(false);
  Log::MessageEvent() += {this, &Stage::LogHandler};
  Restart();
}

Stage::~Stage() {
  application.reset();
  std::filesystem::remove_all(scratch);
}

void Stage::TearDown() {
  application.reset();
  for (const LogMessage& error : errors) ADD_FAILURE() << "An error was logged: " << error.text << "\n" << error.stack;
}

void Stage::Step(int frames) {
  for (int i = 0; i < frames; ++i) App().RunFrame(FrameLength);
}

void Stage::Advance(double seconds) { Step(static_cast<int>(std::round(seconds / FrameLength))); }

bool Stage::AdvanceUntil(const std::function<bool()>& condition, double limit) {
  for (double passed = 0; !condition(); passed += FrameLength) {
    if (passed >= limit) return false;
    Step();
  }
  return true;
}

void Stage::Restart() {
  application.reset();
  application.emplace(Application::Options{.dataFolder = scratch / "data", .stepped = true});
  Random::Instance().Seed(1);
  ApplicationStartedEvent();
}

Bundle& Stage::Author(const std::string& yaml, std::string bundle) {
  if (bundle.empty()) bundle = fmt::format("authored{}", ++authoredCount);
  const ContentFiles files = CompileBundles({{bundle, yaml}}, &built);
  Bundles::Instance().Add(std::make_shared<Bundle>(BundleFile::FromBytes(files.at(bundle))));
  return LoadBundle(bundle);
}

QualifiedName Stage::Resolve(const std::string& name) { return Sources(&built).Resolve(name, ""); }

testing::AssertionResult Stage::TookError(std::string_view text) {
  if (std::erase_if(errors, [&](const LogMessage& error) { return Contains(error.text, text); })) {
    return testing::AssertionSuccess();
  }
  return testing::AssertionFailure() << "No logged error contains \"" << text << "\".";
}

void Stage::LogHandler(const LogMessage& message) {
  if (message.level >= LogLevel::Error) errors.push_back(message);
}

}  // namespace Pelzo
