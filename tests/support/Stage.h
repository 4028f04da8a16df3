#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <optional>

#include "runtime/Runtime.h"
#include "runtime/authoring/BuiltContent.h"

namespace Pelzo {

/// The fixture of every test that needs a running application. The test owns the clock, so nothing sleeps.
/// It fails when an error is logged that it did not take with `TookError`.
class Stage : public testing::Test, public Tracked {
 public:
  static constexpr double FrameLength = 1.0 / 60;

  Stage();
  ~Stage() override;

  void Step(int frames = 1);
  void Advance(double seconds);
  /// Steps until the condition holds, for at most so many seconds of the test's clock; says whether it came to hold.
  [[nodiscard]] bool AdvanceUntil(const std::function<bool()>& condition, double limit = 10);

  /// Ends the application and starts another on the same data folder, as a player's next start does.
  void Restart();
  /// Raised by `Restart`, before the new application's first frame.
  Event<> ApplicationStartedEvent;

  /// A new active object with one component.
  template <class T>
  T& Spawn(Object* parent = nullptr) {
    return Object::Create("Spawned", parent).Add<T>();
  }

  /// Compiles the text of a content file into a loaded bundle, until the next `Restart`. It may name assets that were
  /// authored before and those of content/. Mistakes throw, as a `ContentError` that tells them all.
  Bundle& Author(const std::string& yaml, std::string bundle = "");

  /// An asset by "Name" or "bundle/Name": an authored one, or one of content/, whose bundle is then loaded.
  template <class T>
  AssetRef<T> LoadAsset(const std::string& name) {
    const QualifiedName found = Resolve(name);
    return LoadBundle(found.bundle).Load<T>(found.name);
  }

  /// Instantiates a template that is named in the same way.
  template <class T = Object>
  T& Place(const std::string& name, Object* parent = nullptr) {
    return Template<T>(LoadAsset<TemplateAsset>(name)).Instantiate(parent);
  }

  /// Loads a bundle of content/ with its dependencies.
  Bundle& LoadBundle(const std::string& name) { return built.Load(name); }

  /// Takes every logged error whose text contains `text`, and says whether there was one.
  testing::AssertionResult TookError(std::string_view text);

  /// An empty folder that goes with the test. The application's data folder lies within it.
  const std::filesystem::path scratch;
  /// The errors logged and not yet taken.
  std::vector<LogMessage> errors;

 protected:
  /// Ends the application while the members of a derived fixture still stand.
  void TearDown() override;

 private:
  void LogHandler(const LogMessage& message);
  QualifiedName Resolve(const std::string& name);

  std::optional<Application> application;
  BuiltContent built;
  int authoredCount = 0;
};

}  // namespace Pelzo
